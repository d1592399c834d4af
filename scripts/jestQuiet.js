/** Hides what the app logs by `console.info`, so that test runs show names and results only. */
console.info = () => {}

beforeEach(() => {
  // Without React's warnings about `act`: the back end may answer at any time, and tests wait for
  // what they expect.
  globalThis.IS_REACT_ACT_ENVIRONMENT = false
})

// Hides React Native's warning that `InteractionManager` is deprecated. Can go once the drawer's
// package no longer uses it.
jest.mock('react-native/Libraries/Utilities/warnOnce', () => {
  const { default: warnOnce } = jest.requireActual('react-native/Libraries/Utilities/warnOnce')
  return {
    __esModule: true,
    default: (key, message) => key !== 'interaction-manager-deprecated' && warnOnce(key, message),
  }
})
