import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'

import type * as phone from './network'

jest.mock('@react-native-community/netinfo', () => ({
  addEventListener: jest.fn(),
  NetInfoStateType: { unknown: 'unknown' },
}))

const { onNetworkChange } = jest.requireActual<typeof phone>('./network.ts')

it.each([
  // Android's first answer at each start.
  ['unknown', false, null],
  ['none', false, false],
  ['wifi', true, true],
])('tells a lost connection from one that is not known yet: %s', (type, isConnected, told) => {
  const listener = jest.fn()
  onNetworkChange(listener)
  const [hear] = jest.mocked(NetInfo.addEventListener).mock.lastCall!
  hear({ type, isConnected } as NetInfoState)
  expect(listener).toHaveBeenCalledWith({ isConnected: told })
})
