/** What a release lacks, in the words with which the build stops. */
function missing(): string[] {
  try {
    jest.isolateModules(() => void require('../app.config'))
    return []
  } catch (error) {
    return String(error).split(': ').at(-1)!.split(', ')
  }
}

it('stops a release that would have made-up settings or addresses of the local back end', () => {
  const files = ['config/google-services.json', 'config/GoogleService-Info.plist']
  expect(missing()).toEqual([])

  process.env.EXPO_PUBLIC_APP_ENV = 'production'
  for (const name of missing().filter((name) => !files.includes(name))) {
    process.env[name] = `real ${name}`
  }
  expect(missing()).toEqual(files)

  const { API_CONFIG, ...settings } = jest.requireActual('../src/core/config')
  // The app does not use these.
  for (const name of ['API_ENDPOINT_NEXT', 'API_OMS_BFF_ENDPOINT']) delete settings[name]
  const { bff_service: _, ...services } = API_CONFIG
  expect(JSON.stringify({ ...settings, services })).not.toMatch(
    /back-end\.test|example|000-|general_/,
  )
})
