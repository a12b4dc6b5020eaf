import { isMotionReduced } from '@/platform/device/motion.web';

/** What appears with the next drawing fades in; browsers move nothing by themselves. */
export function animateNextLayout() {
  if (isMotionReduced()) return;
  const appearing = new MutationObserver((changes) => {
    appearing.disconnect();
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (node instanceof HTMLElement)
        node.animate({ opacity: [0, 1] }, { duration: 300, easing: 'ease-in-out' });
    }
  });
  appearing.observe(document.body, { childList: true, subtree: true });
  // Nothing may appear at all; what comes much later belongs to something else.
  setTimeout(() => appearing.disconnect(), 100);
}
