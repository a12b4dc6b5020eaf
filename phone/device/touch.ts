import { StyleSheet, type ViewStyle } from 'react-native';
import type { TestInstance } from 'test-renderer';
import { device } from './device';
import type { Layer, NativeWindow } from './windows';

/** On Android these elements take every touch, whatever their style says. */
const WITHOUT_POINTER_EVENTS = ['Text', 'TextInput', 'Image'];

function pointerEventsOf({ type, props }: TestInstance) {
  if (!device.isIos && WITHOUT_POINTER_EVENTS.includes(type)) return 'auto';
  return (StyleSheet.flatten(props.style) as ViewStyle | undefined)?.pointerEvents ?? props.pointerEvents;
}

function fillsItsParent({ props }: TestInstance) {
  const { position, top, right, bottom, left } = StyleSheet.flatten(props.style) ?? {};
  return position === 'absolute' && [top, right, bottom, left].every((distance) => distance === 0);
}

/** The element itself and all that it stands in, from the inside out. */
export function ancestors(element: TestInstance) {
  const found = [element];
  for (let at = element.parent; at; at = at.parent) found.push(at);
  return found;
}

/** What takes a touch that an element lets through: a sibling drawn below it, or what holds both. */
function findBehind(element: TestInstance): TestInstance | null {
  const { parent } = element;
  if (!parent) return null;
  const below = parent.children.slice(0, parent.children.indexOf(element));
  const ground = below.findLast((other) => typeof other !== 'string' && fillsItsParent(other));
  if (ground && typeof ground !== 'string' && pointerEventsOf(ground) !== 'none') return ground;
  return pointerEventsOf(parent) === 'box-none' ? findBehind(parent) : parent;
}

/** What takes a touch on this element. */
export function findTouched(element: TestInstance) {
  for (const at of ancestors(element).reverse()) {
    const pointerEvents = pointerEventsOf(at);
    if (pointerEvents === 'none') return findBehind(at);
    if (pointerEvents === 'box-only') return at;
  }
  return pointerEventsOf(element) === 'box-none' ? findBehind(element) : element;
}

/** The window that an element is in; none for the app's own. */
const windowOf = (element: TestInstance): NativeWindow | Layer | undefined =>
  ancestors(element).find(({ props }) => props.nativeWindow)?.props.nativeWindow;

export const isInSight = (element: TestInstance) => device.windows.isInSight(windowOf(element));

/** Whether no other window lies above it. On iOS the keyboard does, above all that is drawn over the windows. */
export function isInReach(element: TestInstance) {
  const window = windowOf(element);
  const isBehindKeyboard = device.keyboard.field !== undefined && window !== undefined && 'isModal' in window;
  return !isBehindKeyboard && device.windows.takesTouches(window);
}

/** Whether a screen reader comes upon it: nothing around it is hidden from that, or read out as one thing. */
export const isRead = (element: TestInstance) =>
  ancestors(element).every(
    ({ props }) =>
      !props.accessibilityElementsHidden &&
      props.importantForAccessibility !== 'no-hide-descendants' &&
      (props === element.props || !props.accessible),
  );

/** While the keyboard is open, a touch in such a list only closes it. */
export const onlyClosesKeyboard = (touched: TestInstance) =>
  device.keyboard.field !== undefined &&
  touched.type !== 'TextInput' &&
  ancestors(touched).some(
    ({ type, props }) =>
      type === 'RCTScrollView' && ![true, 'always', 'handled'].includes(props.keyboardShouldPersistTaps),
  );
