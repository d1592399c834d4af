import { useDispatch, useSelector } from 'react-redux'
import { applyMiddleware, combineReducers, legacy_createStore } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { all, call } from 'redux-saga/effects'

import { connectHttp } from '../core/http'
import { logError } from '../core/log'
import { accountListReducer } from './accounts'
import { authSagas, authTokenAction, authsReducer } from './auths'
import { cartSagas, cartsReducer } from './carts'
import { drawer, fcm, loadedApi, nav, setLoadedApi } from './frame'
import { grading, gradingSagas } from './grading'
import { historiesReducer, historySagas } from './histories'
import { imageCache } from './imageCache'
import { mapRegisterReducer } from './mapRegister'
import { marketPlaceReducer, marketSagas } from './marketPlace'
import { masterSagas, masters } from './masters'
import { messagesReducer } from './messages'
import { morvellaPass, morvellaPassSagas } from './morvellaPass'
import { notification, notificationSagas } from './notification'
import { omisePayment, omiseSagas } from './omisePayment'
import { connectAsk } from './operation'
import { orderSagas, ordersReducer } from './orders'
import { page, pageSagas } from './page'
import { paymentSagas, payments } from './payments'
import { poesSagas, posReducer } from './pos'
import { privilegeReducer } from './privilege'
import { productSagas, products } from './products'
import { promotionSagas, promotionsReducer } from './promotions'
import { remote, remoteSagas } from './remote'
import { restaurantSagas, restaurants } from './restaurants'
import { settingSagas, settingsReducer } from './settings'
import { stringSagas, stringsReducer } from './strings'
import { userSagas, users } from './users'

export const rootReducer = combineReducers({
  auths: authsReducer,
  morvellaPass: morvellaPass.reducer,
  masters: masters.reducer,
  marketPlace: marketPlaceReducer,
  orders: ordersReducer,
  page: page.reducer,
  payments: payments.reducer,
  pos: posReducer,
  products: products.reducer,
  restaurants: restaurants.reducer,
  users: users.reducer,
  settings: settingsReducer,
  notification: notification.reducer,
  promotions: promotionsReducer,
  omisePayment: omisePayment.reducer,
  strings: stringsReducer,
  carts: cartsReducer,
  loadedApi,
  nav,
  drawer,
  fcm,
  histories: historiesReducer,
  imageCache,
  accountList: accountListReducer,
  messages: messagesReducer,
  grading: grading.reducer,
  privilege: privilegeReducer,
  mapRegister: mapRegisterReducer,
  remote: remote.reducer,
})

/** Everything that several features read. */
export type StoreState = ReturnType<typeof rootReducer>

const watchers = [
  ...authSagas,
  ...morvellaPassSagas,
  ...gradingSagas,
  ...marketSagas,
  ...notificationSagas,
  ...omiseSagas,
  ...masterSagas,
  ...orderSagas,
  ...pageSagas,
  ...paymentSagas,
  ...productSagas,
  ...poesSagas,
  ...restaurantSagas,
  ...userSagas,
  ...promotionSagas,
  ...remoteSagas,
  ...stringSagas,
  ...settingSagas,
  ...cartSagas,
  ...historySagas,
]

/** Starts every watcher at once; they go on for the whole run. */
export function* rootSaga() {
  yield all(watchers.map((watcher) => call(watcher)))
}

const tasks = createSagaMiddleware()

export const store = legacy_createStore(rootReducer, undefined, applyMiddleware(tasks))

connectAsk(store.dispatch)
connectHttp({
  getState: store.getState,
  dispatch: store.dispatch,
  setLoadedApi,
  authTokenAction,
})

try {
  tasks.run(rootSaga)
} catch (error) {
  logError('rootSaga', error)
}

export const useAppSelector = useSelector.withTypes<StoreState>()
export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>()
