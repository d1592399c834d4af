/** @jest-environment node */
import { missionProgramOf } from './missions'
import { moveOrder, ordersOf } from './orders'
import { createBackEnd } from './server'

const { app, world } = createBackEnd()
const [restaurant, household, onCredit, newcomer] = world.customers
const stamps = (customer = restaurant) => missionProgramOf(world, customer).current?.missionStamp
const rewardsOf = async ({ record } = restaurant) => {
  await app.request('/remote-config')
  return world.promoCodes.filter(({ owner }) => owner === record.user_id)
}

it('gives one stamp and one reward for a delivery, however often it is reported', async () => {
  const [order] = ordersOf(world, restaurant)
  expect([stamps(), await rewardsOf()]).toEqual([4, []])
  for (let report = 0; report < 2; report += 1) {
    moveOrder(world, order, { deliveryStatus: 'DELIVERED' })
    expect(stamps()).toBe(5)
    expect(await rewardsOf()).toHaveLength(1)
  }
  // 10 % of the order's value above 500 baht.
  expect((await rewardsOf())[0].volume).toBe(29)
})

it('counts stamps, and bonus stamps for businesses; without a mission there are none', async () => {
  expect(stamps(household)).toBe(1)
  const { current } = missionProgramOf(world, onCredit)
  expect(current).toMatchObject({ missionStamp: 3, bonusStamp: 2 })
  expect(await rewardsOf(onCredit)).toHaveLength(3)
  expect(missionProgramOf(world, newcomer)).toEqual({})
})
