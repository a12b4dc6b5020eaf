import type { BrowserContext, Page } from '@playwright/test';

/** From now on each answer of the server arrives late, as on a weak network. */
export const delayAnswers = (context: BrowserContext, milliseconds = 800) =>
  context.route(/\/(1\.0|3\.0|v5)\//, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, milliseconds));
    // The page that asked may be gone.
    await route.continue().catch(() => {});
  });

const CONTROLS =
  'a[href], button, input, select, textarea, [tabindex="0"], [role=button], [role=checkbox], [role=link], [role=switch], [role=tab]';

/** How far a control may move: a finger that is on its way to it still hits it. */
const MOST_PX = 8;

/**
 * Notes in each frame where all controls are. The function that it returns ends this, and names those that have moved since
 * they came into sight.
 */
export async function watchControls(page: Page) {
  const watch = await page.evaluateHandle(
    ([controls, most]) => {
      const places = new Map<Element, DOMRect>();
      const moved = new Map<Element, string>();
      function look() {
        for (const control of document.querySelectorAll(`:is(${controls}):not([inert], [inert] *)`)) {
          const now = control.getBoundingClientRect();
          const isInSight =
            now.width > 0 &&
            now.bottom > 0 &&
            now.top < innerHeight &&
            now.right > 0 &&
            now.left < innerWidth;
          const before = places.get(control);
          if (!before && isInSight) places.set(control, now);
          if (!before || !control.checkVisibility()) continue;
          const [right, down] = [now.x - before.x, now.y - before.y].map(Math.round);
          if (Math.max(Math.abs(right), Math.abs(down)) <= most) continue;
          const name = control.getAttribute('aria-label') ?? control.textContent;
          moved.set(control, `${name}: ${right} px to the right, ${down} px down`);
        }
        next = requestAnimationFrame(look);
      }
      let next = requestAnimationFrame(look);
      return { moved, stop: () => cancelAnimationFrame(next) };
    },
    [CONTROLS, MOST_PX] as const,
  );
  return () =>
    watch.evaluate(({ moved, stop }) => {
      stop();
      return [...moved.values()];
    });
}
