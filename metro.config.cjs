const { getDefaultConfig } = require('expo/metro-config');
const { showErrorsOnPage } = require('./scripts/dev/errorsOnPage.cjs');
const { shareScripts } = require('./scripts/shareScripts.cjs');

const config = getDefaultConfig(__dirname);
// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});
config.serializer.experimentalSerializerHook = shareScripts;

const TOOLKIT = require.resolve('@reduxjs/toolkit/package.json');
// `import` and `require` find different builds of these packages. All are looked up in one way, or the app would hold them
// twice.
config.resolver.resolveRequest = (context, name, platform) => {
  const isOfStore = /^(@reduxjs\/toolkit|immer|redux|redux-thunk|reselect)(\/|$)/.test(name);
  const way = isOfStore ? { ...context, isESMImport: true, originModulePath: TOOLKIT } : context;
  return context.resolveRequest(way, name, platform);
};

if (process.env.NODE_ENV === 'development') showErrorsOnPage(config);

module.exports = config;
