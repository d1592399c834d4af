/**
 * Components run as React Native draws them; native modules do not load in Node, so the doors in
 * src/platform resolve to their browser twins.
 */
module.exports = {
  preset: 'jest-expo/android',
  testMatch: ['<rootDir>/{src,backend,scripts}/**/*.test.{ts,tsx}'],
  testEnvironment: '<rootDir>/scripts/jestEnvironment.js',
  resolver: '<rootDir>/scripts/jestResolver.js',
  // Its build for React Native is one that Node cannot load.
  moduleNameMapper: { '^react-redux$': require.resolve('react-redux') },
  setupFiles: ['<rootDir>/scripts/jestGlobals.js', 'react-native-gesture-handler/jestSetup.js'],
  setupFilesAfterEnv: ['<rootDir>/scripts/jestQuiet.js'],
  testTimeout: 60000,
}
