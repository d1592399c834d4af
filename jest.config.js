/**
 * Components are drawn as on phones. Native modules don't load in Node, so `jestResolver.js`
 * replaces the files in src/platform by their versions for browsers.
 */
module.exports = {
  preset: 'jest-expo/android',
  testMatch: ['<rootDir>/{src,backend,scripts}/**/*.test.{ts,tsx}'],
  testEnvironment: '<rootDir>/scripts/jestEnvironment.js',
  resolver: '<rootDir>/scripts/jestResolver.js',
  // Node can't load the React Native build of react-redux, so tests take its main build.
  moduleNameMapper: { '^react-redux$': require.resolve('react-redux') },
  setupFiles: ['<rootDir>/scripts/jestGlobals.js', 'react-native-gesture-handler/jestSetup.js'],
  setupFilesAfterEnv: ['<rootDir>/scripts/jestQuiet.js'],
  testTimeout: 60000,
}
