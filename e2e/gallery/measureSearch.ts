/** Longer than the search waits for the next letter, so that its results are drawn too. */
const LETTER_TIME = 450;

/** The longest time in which the page answers nobody, after `act`. */
async function longestStandstill(act: () => void) {
  const { port1, port2 } = new MessageChannel();
  const start = performance.now();
  let [last, longest] = [start, 0];
  act();
  await new Promise<void>((done) => {
    port1.onmessage = () => {
      const now = performance.now();
      longest = Math.max(longest, now - last);
      last = now;
      if (now - start > LETTER_TIME) done();
      else port2.postMessage(null);
    };
    port2.postMessage(null);
  });
  port1.close();
  return longest;
}

/** Types a search letter by letter; gives the milliseconds for which each of them held up the page. */
export async function measureSearch(text: string) {
  const input = document.querySelector<HTMLInputElement>('[data-testid="Search"] input');
  if (!input) throw new Error('The page shows no search.');
  // React overrides the field's own `value` and would overlook a change made through it.
  const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set;
  const letters: { typed: string; milliseconds: number }[] = [];
  for (let length = 1; length <= text.length; length++) {
    const typed = text.slice(0, length);
    const milliseconds = await longestStandstill(() => {
      setValue?.call(input, typed);
      input.dispatchEvent(new Event('input', { bubbles: true }));
    });
    letters.push({ typed, milliseconds });
  }
  return letters;
}
