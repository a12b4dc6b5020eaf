/**
 * Null here, so callers must check before they call `generate`.
 */
export const HapticGenerator: {
  generate: (kind: 'impact' | 'selection' | 'notification') => void;
} | null = null;
