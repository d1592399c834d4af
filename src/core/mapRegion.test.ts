import { isRegionValid } from './mapRegion'

it('tells a real region from what a map reports before it has found a place', () => {
  const region = { latitude: 13.7, longitude: 100.5, latitudeDelta: 0.01, longitudeDelta: 0.01 }
  expect(isRegionValid(region)).toBe(true)
  expect(isRegionValid({ ...region, latitude: 6.361109013662547e-15 })).toBe(false)
  expect(isRegionValid({ ...region, longitude: 0 })).toBe(false)
  expect(isRegionValid({})).toBe(false)
})
