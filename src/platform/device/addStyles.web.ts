/** Adds style rules that the toolkit's own styles cannot express, such as those for a part of the browser. */
export function addStyles(rules: string) {
  const element = document.createElement('style');
  element.textContent = rules;
  document.head.append(element);
}
