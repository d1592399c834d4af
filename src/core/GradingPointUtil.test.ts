import { GradingPointUtil } from './GradingPointUtil'

it.each([
  [undefined, undefined, 0],
  [0, 500, 0],
  [499, undefined, 0],
  [400, 100, 1],
  [1499, undefined, 2],
])('%s baht and %s more earn %s points', (amount, extra, points) => {
  expect(GradingPointUtil.calPoint(amount, extra)).toBe(points)
})
