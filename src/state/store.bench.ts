import { row } from '../../scripts/bench/row'
import { resetSearchAction } from './marketPlace'
import { setNavigation } from './nav'
import { store } from './store'

const dispatches = 10_000

function millisecondsFor(dispatch: (round: number) => void) {
  const start = performance.now()
  for (let round = 0; round < dispatches; round++) dispatch(round)
  return Math.round(performance.now() - start)
}

const changeRoute = (round: number) =>
  store.dispatch(setNavigation({ routeName: round % 2 ? 'Cart' : 'Market' }))

it(`takes ${dispatches} dispatches with an empty and with a full store`, () => {
  millisecondsFor(changeRoute)
  const empty = millisecondsFor(changeRoute)

  const items = Array.from({ length: 20_000 }, (_, id) => ({
    item_id: id,
    item_name: `Item ${id}`,
  }))
  store.dispatch(resetSearchAction({ data: { items, total: items.length } }))
  const full = millisecondsFor(changeRoute)

  const before = store.getState()
  const unknown = millisecondsFor(() => store.dispatch({ type: 'nobody knows this' }))
  expect(store.getState()).toBe(before)

  row(
    `${dispatches} changes of the store`,
    `${empty} ms when empty, ${full} ms when full, ${unknown} ms unknown`,
    'as when empty',
  )
})
