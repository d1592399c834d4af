import { getAllRemoteValues, remoteConfig } from './remoteConfig'

const serve = (values: Record<string, string>) => {
  jest.spyOn(remoteConfig, 'fetch').mockResolvedValue()
  jest.spyOn(remoteConfig, 'fetchAndActivate').mockResolvedValue(true)
  jest.spyOn(remoteConfig, 'getAll').mockReturnValue(values)
}

it('reads flags as texts and everything else as JSON', async () => {
  serve({ a_feature_flag_b: '{}', omsApp: '{"status":"MAINTENANCE"}' })
  expect(await getAllRemoteValues()).toEqual({
    a_feature_flag_b: '{}',
    omsApp: { status: 'MAINTENANCE' },
  })
})

it('has no values at all when one is damaged, and shows none in the log', async () => {
  const log = jest.spyOn(console, 'warn').mockImplementation(() => {})
  serve({ confetti_feature_flag: 'enabled', omsApp: 'secret' })
  expect(await getAllRemoteValues()).toBeUndefined()
  expect(JSON.stringify(log.mock.calls)).not.toContain('secret')
})
