import { LayoutAnimation } from 'react-native';

const { create, Types, Properties } = LayoutAnimation;

/** What appears with the next drawing fades in, what changes its place moves there. */
export function animateNextLayout() {
  LayoutAnimation.configureNext(create(300, Types.easeInEaseOut, Properties.opacity));
}
