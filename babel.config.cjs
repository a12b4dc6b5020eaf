module.exports = {
  presets: [
    // A component that the compiler leaves out would draw all its rows anew with every letter: better no build.
    ['babel-preset-expo', { 'react-compiler': { panicThreshold: 'all_errors' } }],
  ],
};
