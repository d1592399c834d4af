import { isInView } from './sightings'

it.each([
  ['completely visible', 100, 200, true],
  ['cut off by a little', 500, 200, false],
  ['higher than the frame and filling most of it', -300, 2000, true],
  ['higher than the frame and just coming in', 400, 2000, false],
  ['without any height', 100, 0, false],
])('a post that is %s counts as seen: %s, %s, %s', (_, top, height, isSeen) => {
  expect(isInView(top, height, 600)).toBe(isSeen)
})
