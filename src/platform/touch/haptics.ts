import { impactAsync, notificationAsync, selectionAsync } from 'expo-haptics';

const GENERATORS = { impact: impactAsync, selection: selectionAsync, notification: notificationAsync };

/** Missing where the platform cannot vibrate. Nobody waits for a vibration, and none may stop an action. */
export const HapticGenerator: { generate: (kind: keyof typeof GENERATORS) => void } | null = {
  generate(kind) {
    GENERATORS[kind]().catch(() => {});
  },
};
