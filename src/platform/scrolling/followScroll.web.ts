/** Reports when a scroll has come to rest; returns how to stop. */
export function followScroll(node: HTMLElement, onRest: () => void) {
  if ('onscrollend' in window) {
    node.addEventListener('scrollend', onRest);
    return () => node.removeEventListener('scrollend', onRest);
  }
  let waiting: ReturnType<typeof setTimeout>;
  const wait = () => {
    clearTimeout(waiting);
    waiting = setTimeout(onRest, 150);
  };
  node.addEventListener('scroll', wait);
  return () => {
    clearTimeout(waiting);
    node.removeEventListener('scroll', wait);
  };
}
