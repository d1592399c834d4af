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

/** Wraps the reducer of a slice with personal data, which is emptied for the next customer. */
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
  // The expired session of a former customer must not end the new one.
  if (customerId) store.dispatch(authTokenAction({}))
})

/**
 * Clears all cached replies, and drops those that are still on their way. For a guest, nothing is
 * loaded again.
 */
onCustomerChange((customerId, formerId) => {
  for (const query of queryCache.getAll()) query.reset()
  if (!customerId) return
  // The screens of the former customer close first. Their requests may contain the id of that
  // customer, or of an order that the next customer must not see.
  if (formerId) setTimeout(askAgain)
  else askAgain()
})

/** Loads the data of open screens that has not been requested since the reset. */
const askAgain = () =>
  void queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'pending' && state.fetchStatus === 'idle',
  })

/** The id of the customer who is signed in now. Compare it after a wait, to notice a change. */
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
