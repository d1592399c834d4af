import { useDispatch, useSelector } from 'react-redux'
import { applyMiddleware, combineReducers, legacy_createStore, type Action } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { all, call } from 'redux-saga/effects'

import { connectHttp } from '../core/http'
import { logError } from '../core/log'
import { queryCache, queryClient } from '../core/requests'
import { connectSignedInCustomer } from '../core/signedInCustomer'
import { accountListReducer } from './accounts'
import { authSagas, authTokenAction, authsReducer } from './auths'
import { cartSagas, cartsReducer, clearCart } from './carts'
import { followCustomer, onCustomerChange } from './customerChange'
import { drawer } from './drawer'
import { fcm } from './fcm'
import { grading, gradingSagas } from './grading'
import { clearHistory, historiesReducer, historySagas } from './histories'
import { imageCache } from './imageCache'
import { loadedApi, setLoadedApi } from './loadedApi'
import { mapRegisterReducer } from './mapRegister'
import { marketPlaceReducer, marketSagas } from './marketPlace'
import { masterSagas, masters, resetCategoriesAction } from './masters'
import { messagesReducer } from './messages'
import { morvellaPass, morvellaPassSagas } from './morvellaPass'
import { nav } from './nav'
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

const FORGET_CUSTOMER = 'FORGET_CUSTOMER'

/** A slice in which the next customer finds nothing. */
const personal =
  <State, AnyAction extends Action>(
    reducer: (state: State | undefined, action: AnyAction) => State,
  ) =>
  (state: State | undefined, action: AnyAction) =>
    reducer(action.type === FORGET_CUSTOMER ? undefined : state, action)

export const rootReducer = combineReducers({
  auths: authsReducer,
  morvellaPass: personal(morvellaPass.reducer),
  masters: masters.reducer,
  marketPlace: personal(marketPlaceReducer),
  orders: personal(ordersReducer),
  page: page.reducer,
  payments: personal(payments.reducer),
  pos: personal(posReducer),
  products: personal(products.reducer),
  restaurants: personal(restaurants.reducer),
  users: personal(users.reducer),
  settings: settingsReducer,
  notification: notification.reducer,
  promotions: personal(promotionsReducer),
  omisePayment: personal(omisePayment.reducer),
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
  grading: personal(grading.reducer),
  privilege: personal(privilegeReducer),
  mapRegister: personal(mapRegisterReducer),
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

onCustomerChange((customerId) => {
  store.dispatch({ type: FORGET_CUSTOMER })
  store.dispatch(resetCategoriesAction({}))
  store.dispatch(clearCart())
  store.dispatch(clearHistory())
  // The refusal of a former session must not end this one.
  if (customerId) store.dispatch(authTokenAction({}))
})

/** Drops replies that are still on their way, too. A guest is asked for nothing. */
onCustomerChange((customerId, formerId) => {
  for (const query of queryCache.getAll()) query.reset()
  if (!customerId) return
  // The screens of a former customer close first: what they have read may be named after that customer,
  // or after an order that is no business of this one.
  if (formerId) setTimeout(askAgain)
  else askAgain()
})

/** Brings what is still on a screen and has not been asked for since. */
const askAgain = () =>
  void queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'pending' && state.fetchStatus === 'idle',
  })

/** Who is signed in now, for those who have to notice that it has changed meanwhile. */
export const signedInId = () => store.getState().auths.authModel.data.user_id

store.subscribe(() => followCustomer(signedInId()))

connectAsk(store.dispatch)
connectSignedInCustomer(signedInId)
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

export const useIsSignedIn = () =>
  useAppSelector(({ auths }) => auths.authModel.is_success === true)
