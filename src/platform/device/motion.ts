import { AccessibilityInfo } from 'react-native';

let isReduced = false;
AccessibilityInfo.isReduceMotionEnabled().then((isOn) => {
  isReduced = isOn;
});
AccessibilityInfo.addEventListener('reduceMotionChanged', (isOn) => {
  isReduced = isOn;
});

/** Some people get sick from what slides or grows: for them it is simply there. */
export const isMotionReduced = () => isReduced;
