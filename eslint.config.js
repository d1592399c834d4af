const expo = require('eslint-config-expo/flat')
const boundaries = require('eslint-plugin-boundaries')

/** Top to bottom: a layer may import values from itself and from those below it. */
const layers = [
  ['app', 'src/app'],
  ['features', 'src/features'],
  // What a product is, costs and looks like: cart, catalogue and all others build on it.
  ['product', 'src/features/product'],
  ['dialogs', 'src/dialogs'],
  ['engagement', 'src/engagement'],
  ['shared', 'src/components/Shared'],
  ['state', 'src/state'],
  ['strings', 'src/strings'],
  ['core', 'src/core'],
  ['platform', 'src/platform'],
]
const names = layers.map(([type]) => type)

/**
 * Packages that talk to an outside service or a device facility. Only files in `src/platform`
 * import them.
 */
const sdks = [
  '@react-native-firebase/*',
  '@sentry/*',
  'react-native-moengage*',
  'react-native-fbsdk-next',
  'react-native-freshchat-sdk',
  'react-native-mmkv',
  'react-native-maps',
  'react-native-webview',
  '@react-native-community/netinfo',
  'expo-application',
  'expo-clipboard',
  'expo-device',
  'expo-document-picker',
  'expo-file-system',
  'expo-image-manipulator',
  'expo-image-picker',
  'expo-localization',
  'expo-location',
  'expo-media-library',
  'expo-notifications',
  'expo-secure-store',
  'expo-tracking-transparency',
]

module.exports = [
  { ignores: ['dist/**', 'android/**', 'ios/**', '.expo/**', 'coverage/**'] },
  ...expo,
  {
    settings: { 'import/resolver': { typescript: { alwaysTryTypes: true } } },
    rules: {
      'import/no-cycle': ['error', { ignoreExternal: true }],
      'import/no-duplicates': ['error', { 'prefer-inline': true }],
      'no-console': ['error', { allow: ['warn', 'error', 'info'] }],
    },
  },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      // Our enumerations are a constant and a type with the same name. The compiler reports real
      // repetitions.
      '@typescript-eslint/no-redeclare': 'off',
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/**/*.test.{ts,tsx}'],
    plugins: { boundaries },
    settings: {
      'boundaries/include': ['src/**/*'],
      // Of two folders that hold a file, the inner one has to come first.
      'boundaries/elements': layers
        .map(([type, pattern]) => ({ type, pattern }))
        .sort((a, b) => b.pattern.length - a.pattern.length),
    },
    rules: {
      'no-restricted-properties': [
        'error',
        { property: 'toSorted', message: 'Phones have no such method: copy the list, then sort.' },
      ],
      'boundaries/dependencies': [
        'error',
        {
          default: 'allow',
          policies: names.slice(1).map((type, index) => ({
            from: { element: { type } },
            disallow: {
              to: { element: { types: names.slice(0, index + 1) } },
              dependency: { kind: 'value' },
            },
            message:
              'Imports point down: {{ from.element.types.[0] }} lies below {{ to.element.types.[0] }}',
          })),
        },
      ],
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/platform/**'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            { group: sdks, allowTypeImports: true, message: 'Use its wrapper in src/platform.' },
          ],
        },
      ],
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/core/**', 'src/platform/**', 'src/**/*.test.{ts,tsx}'],
    rules: {
      'no-restricted-globals': [
        'error',
        {
          name: 'encodeURIComponent',
          message: 'Use inPath or withQuery of core/requestAddresses.',
        },
      ],
    },
  },
  {
    files: ['scripts/**', 'backend/**', 'e2e/**'],
    rules: { 'no-console': 'off' },
  },
  {
    // Some tests prepare the device first and then load the module by `require`.
    files: ['**/*.test.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-require-imports': 'off',
      // No file imports a test, so no cycle can lead through one.
      'import/no-cycle': 'off',
    },
  },
  {
    files: ['scripts/jest*.js'],
    languageOptions: { globals: { beforeEach: 'readonly', jest: 'readonly' } },
  },
]
