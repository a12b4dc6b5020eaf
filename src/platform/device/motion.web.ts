import { addStyles } from './addStyles.web';

// The toolkit's own windows slide in by a style; they wait for its end.
addStyles(`
  @media (prefers-reduced-motion: reduce) {
    div:has([aria-modal=true]) { animation-duration: 1ms !important; }
  }
`);

const wish = matchMedia('(prefers-reduced-motion: reduce)');

/** Some people get sick from what slides or grows: for them it is simply there. */
export const isMotionReduced = () => wish.matches;
