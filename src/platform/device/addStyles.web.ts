/** For what the toolkit's own styles cannot say. */
export function addStyles(rules: string) {
  const element = document.createElement('style');
  element.textContent = rules;
  document.head.append(element);
}
