import 'fake-indexeddb/auto';

// The real module sends the log to a development server and looks up components for it, which fails once a test file is
// done.
jest.mock('expo/build/async-require/setupHMR', () => ({}));

// The library gives up after one second, which is soon over on a busy machine. What never comes is still told, later.
jest.mock('@testing-library/react', () => {
  const library = jest.requireActual('@testing-library/react');
  library.configure({ asyncUtilTimeout: 60_000 });
  return library;
});

// What a browser has and jsdom lacks.
window.matchMedia ??= ((query: string) => ({
  matches: false,
  media: query,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
})) as unknown as typeof window.matchMedia;

Element.prototype.animate ??= () => ({}) as Animation;

window.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};

// Node's own `BroadcastChannel` would let one test file hear another.
window.BroadcastChannel = class {
  postMessage() {}
  addEventListener() {}
} as unknown as typeof BroadcastChannel;

// In tests every font and picture is asset 1.
const registry = Symbol.for('react-native-web.AssetRegistry');
Object.assign(globalThis, {
  [registry]: [{ name: 'asset', type: 'ttf', scales: [1], hash: '', httpServerLocation: '/' }],
});
