/** Hides what the app logs by `console.info`, so that test runs show names and results only. */
console.info = () => {}

beforeEach(() => {
  // Without React's warnings about `act`: the back end may answer at any time, and tests wait for
  // what they expect.
  globalThis.IS_REACT_ACT_ENVIRONMENT = false
})

// Hides this warning until the drawer's package does without React Native's InteractionManager.
jest.mock('react-native/Libraries/Utilities/warnOnce', () => {
  const { default: warnOnce } = jest.requireActual('react-native/Libraries/Utilities/warnOnce')
  return {
    __esModule: true,
    default: (key, message) => key !== 'interaction-manager-deprecated' && warnOnce(key, message),
  }
})
