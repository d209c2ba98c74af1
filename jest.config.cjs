const preset = require('jest-expo/jest-preset')

// These packages ship ES modules under the "react-native" export condition.
const esm = ['immer', 'react-redux', '@reduxjs', '@shopify', '@sentry'].join('|')

module.exports = {
  preset: 'jest-expo',
  transformIgnorePatterns: preset.transformIgnorePatterns.map(pattern =>
    pattern.replace('(?!(', `(?!(${esm}|`),
  ),
  resolver: 'react-native-reanimated/jest/resolver',
  setupFiles: [
    'react-native-gesture-handler/jestSetup',
    '@shopify/flash-list/jestSetup',
    '<rootDir>/jest.setup.cjs',
  ],
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
}
