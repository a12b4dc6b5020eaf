import type { Config } from 'jest';

const paths = { '^@/(.*)$': '<rootDir>/src/$1' };

const config: Config = {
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
      transform: { '\\.ts$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
      moduleNameMapper: paths,
    },
  ],
};

export default config;
