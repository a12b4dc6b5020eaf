// While the app is being worked on, its page says what is wrong with it, until a file changes or somebody taps.
async function showError(message, changed = () => {}) {
  const cover = document.createElement('pre');
  cover.role = 'alert';
  cover.textContent = message;
  cover.style.cssText = `
    position: fixed; inset: 0; z-index: 2147483647; box-sizing: border-box; margin: 0; padding: 48px 16px 16px;
    overflow: auto; white-space: pre-wrap; overflow-wrap: anywhere; background: #300; color: #fff;
    font: 13px/1.5 monospace`;
  cover.addEventListener('click', () => cover.remove());
  document.body.append(cover);
  await fetch('/nextChange').catch(() => new Promise((done) => setTimeout(done, 1000)));
  cover.remove();
  changed();
}

// A page that runs already gets only what has changed, and throws what the bundler says of it.
if (globalThis.document) {
  addEventListener('error', ({ error }) => error && showError(error.stack || error.message));
}
