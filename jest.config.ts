import type { Config } from 'jest';
import './scripts/noon.ts';

const paths = { '^@/(.*)$': '<rootDir>/src/$1' };

// Node runs the server as it is written. Jest needs CommonJS, and nothing else changed.
const nodeModules = {
  configFile: false,
  presets: ['@babel/preset-typescript'],
  plugins: [
    '@babel/plugin-transform-export-namespace-from',
    '@babel/plugin-transform-modules-commonjs',
    'transform-import-meta',
  ],
};

/** The app as a phone runs it, but for the native code. */
const phone = (platform: 'android' | 'ios') => ({
  displayName: platform,
  preset: `jest-expo/${platform}`,
  testMatch: ['<rootDir>/phone/**/*.test.tsx'],
  setupFiles: ['<rootDir>/phone/setup.tsx'],
  transform: {
    '\\.m?[jt]sx?$': [
      'babel-jest',
      {
        plugins: ['./phone/lazyImport.cjs'],
        caller: { name: 'metro', bundler: 'jest', platform },
      },
    ] as [string, object],
  },
  transformIgnorePatterns: [
    '/node_modules/(?!(react-native|@react-native|expo|@expo|@react-navigation|react-redux|@reduxjs|redux|immer|reselect|d3-|internmap|standard-navigation))',
    '/node_modules/@react-native/babel-preset/',
  ],
  moduleNameMapper: paths,
});

const config: Config = {
  // Ends only tests that never would by themselves: the machine may be busy with other things.
  testTimeout: 600_000,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/web',
      testEnvironment: 'jest-fixed-jsdom',
      testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
      setupFiles: ['<rootDir>/jest.setup.ts'],
      moduleNameMapper: {
        ...paths,
        '^@react-native/assets-registry/registry$': 'react-native-web/dist/modules/AssetRegistry',
      },
    },
    {
      displayName: 'server',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/{server,scripts}/**/*.test.ts'],
      transform: { '\\.m?[jt]s$': ['babel-jest', nodeModules] },
      // Published as ECMAScript modules only.
      transformIgnorePatterns: ['/node_modules/(?!(content-disposition|cookie|typebox)/)'],
      moduleNameMapper: paths,
    },
    phone('android'),
    phone('ios'),
  ],
};

export default config;
