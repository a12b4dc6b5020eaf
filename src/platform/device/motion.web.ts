const wish = matchMedia('(prefers-reduced-motion: reduce)');

/** Some people get sick from what slides or grows: for them it is simply there. */
export const isMotionReduced = () => wish.matches;
