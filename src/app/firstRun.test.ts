import { recordedCalls } from '../platform/recorder'
import { getTrackingPermission } from '../platform/tracking'
import { appVersionCheck } from './appVersionCheck'
import { checkPermissionTracking, isTrackingAsked } from './trackingStatus'

jest.mock('../platform/tracking')

const reports = () =>
  recordedCalls('engagement').filter(({ call }) => call === 'setAppStatus').length

it('reports an installation and an update once each', async () => {
  await appVersionCheck()
  await appVersionCheck()
  expect(reports()).toBe(1)

  localStorage.setItem('plain.app-version', '0.9.0')
  await appVersionCheck()
  await appVersionCheck()
  expect(reports()).toBe(2)
})

it('starts the app when the tracking status cannot be read', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.mocked(getTrackingPermission).mockRejectedValue(new Error('No answer'))
  expect(isTrackingAsked()).toBe(false)
  expect(await checkPermissionTracking()).toBe('unavailable')
})
