const ReactNativeEnvironment = require(require('jest-expo/android/jest-preset').testEnvironment)

// A worker that is done gives its memory back piece by piece. On a busy machine that takes longer
// than Jest waits, which then kills it and blames the tests for something left open.
process.once('beforeExit', () => process.exit())

module.exports = ReactNativeEnvironment
