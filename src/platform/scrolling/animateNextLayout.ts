import { LayoutAnimation } from 'react-native';
import { isMotionReduced } from '@/platform/device/motion';

const { create, Types, Properties } = LayoutAnimation;

/** What appears with the next drawing fades in, what changes its place moves there. */
export function animateNextLayout() {
  if (isMotionReduced()) return;
  LayoutAnimation.configureNext(create(300, Types.easeInEaseOut, Properties.opacity));
}
