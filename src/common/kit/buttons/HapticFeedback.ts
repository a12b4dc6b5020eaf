import { HapticGenerator } from '@/platform/touch/haptics';

export const HapticFeedback = {
  /** A bump: something was done. */
  tap: () => HapticGenerator?.generate('impact'),
  /** A tick: something was passed or chosen. */
  click: () => HapticGenerator?.generate('selection'),
};
