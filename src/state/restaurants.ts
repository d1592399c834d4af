import type { SignInPayload, UserRecord } from './auths'
import { initialState } from './initialState'
import { operations, post, type Unspecified } from './operation'

export const restaurants = operations(
  {
    updateRestaurant: {
      type: 'RESTAURANTS_UPDATERESTAURANT',
      send: post<Unspecified, unknown>,
    },
    addAccount: { type: 'RESTAURANTS_ADDACCOUNT', send: post<SignInPayload, UserRecord> },
  },
  initialState.restaurants,
)

export const { updateRestaurantAction } = restaurants.actions
export const { addAccountAction, resetAddAccountAction: resetAccountAction } = restaurants.actions
export const { updateRestaurantSaga, watchUpdateRestaurantSaga } = restaurants.sagas
export const { addAccountSaga, watchAddAccountSaga } = restaurants.sagas

export const restaurantSagas = restaurants.watchers()
