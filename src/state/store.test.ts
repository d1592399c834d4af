import { connectBackEnd } from '../../backend/testing'
import {
  getAvailableProvincesAction,
  getAvailableSubDistrictsAction,
  getNoOfBranchAction,
  masters as masterOperations,
} from './masters'
import { setNavigation } from './nav'
import { ask } from './operation'
import { store } from './store'
import { updateStrings } from './strings'

const { world } = connectBackEnd()

const subDistrictPath = '/baseapi/Masters/GetAvailableSubDistricts'
const provincePath = '/baseapi/Masters/GetAvailableProvinces'

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation()
  world.disturbances.length = 0
})

it('changes only the slice that an action is for', () => {
  const before = store.getState()
  store.dispatch({ type: 'nobody knows this' })
  expect(store.getState()).toBe(before)

  store.dispatch(setNavigation({ routeName: 'Market' }))
  const after = store.getState()
  const slices = Object.keys(after) as (keyof typeof after)[]
  expect(slices).toHaveLength(29)
  expect(slices.filter((slice) => after[slice] !== before[slice])).toEqual(['nav'])
})

it('updates the screens before a request is sent', async () => {
  const events: string[] = []
  const { fetch } = globalThis
  globalThis.fetch = (...request) => {
    events.push('request')
    return fetch(...request)
  }
  const unsubscribe = store.subscribe(() => events.push('screens'))
  await ask(getAvailableProvincesAction({ country_id: 1 }))
  unsubscribe()
  globalThis.fetch = fetch

  expect(events[0]).toBe('screens')
  expect(events).toContain('request')
})

it('keeps only the sub-districts of the district chosen last', async () => {
  world.disturbances.push({ path: subDistrictPath, times: 1, delayMs: 50 })
  const replies = await Promise.all([
    ask(getAvailableSubDistrictsAction({ area_id: 1004 })),
    ask(getAvailableSubDistrictsAction({ area_id: 1007 })),
  ])
  await new Promise((resolve) => setTimeout(resolve, 80))

  expect(replies[0]).toBeUndefined()
  expect(replies[1]?.data).toContainEqual(expect.objectContaining({ sub_district_id: 100704 }))
  expect(store.getState().masters.getAvailableSubDistrictsModel).toBe(replies[1])
})

it('replies to every request of an operation that does not only take the latest', async () => {
  world.disturbances.push({ path: provincePath, times: 1, delayMs: 50 })
  const [slow, quick] = await Promise.all([
    ask(getAvailableProvincesAction({ country_id: 1 })),
    ask(getAvailableProvincesAction({ country_id: 1, disable_out_of_area: true })),
  ])

  expect(slow?.data?.length).toBeGreaterThan(quick?.data?.length ?? 0)
  expect(store.getState().masters.getAvailableProvincesModel).toBe(slow)
})

it('leaves a model without value when its request failed', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  world.disturbances.push({ path: provincePath, effect: 'fail' })
  expect(await ask(getAvailableProvincesAction({ country_id: 1 }))).toBeUndefined()
  expect(store.getState().masters.getAvailableProvincesModel).toBeUndefined()
})

it('goes on with all operations after a worker has failed', async () => {
  const log = jest.spyOn(console, 'warn').mockImplementation()
  store.dispatch({ type: 'UPDATE_STRINGS_REQUEST' })
  expect(log).toHaveBeenCalledWith('UPDATE_STRINGS_REQUEST ~ error', expect.anything())

  store.dispatch(updateStrings('en'))
  expect(store.getState().strings.code).toBe('en')
  expect(await ask(getAvailableProvincesAction({ country_id: 1 }))).toBeDefined()
})

it('knows the types of its models, payloads and creators', () => {
  const { masters } = store.getState()
  // @ts-expect-error A misspelt model
  expect(masters.getAvailableProvinceModel).toBeUndefined()
  // @ts-expect-error A payload without its district
  expect(getAvailableSubDistrictsAction({}).payload).toEqual({})
  // @ts-expect-error A payload where none is taken
  expect(getNoOfBranchAction({ id: 1 }).type).toBe('BASEAPI_MASTERS_GETNOOFBRANCH_REQUEST')
  // @ts-expect-error A creator that its row rules out
  expect(masterOperations.actions.resetGetAllAreasAction).toBeDefined()
})
