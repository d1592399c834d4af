/** A run of the tests shows names and a result; what the app tells its developers stays out of it. */
console.info = () => {}

beforeEach(() => {
  // Answers of the back end come in their own time, and tests wait for what they expect of them.
  globalThis.IS_REACT_ACT_ENVIRONMENT = false
})

// The drawer's package still touches what React Native is about to drop.
jest.mock('react-native/Libraries/Utilities/warnOnce', () => {
  const { default: warnOnce } = jest.requireActual('react-native/Libraries/Utilities/warnOnce')
  return {
    __esModule: true,
    default: (key, message) => key !== 'interaction-manager-deprecated' && warnOnce(key, message),
  }
})
