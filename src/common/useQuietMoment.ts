import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { onQuietMoment } from '@/platform/windows/occupation';

type QuietMoment = {
  isWanted: boolean;
  /** How long the person must have done nothing before. */
  quietMs: number;
  act: Parameters<typeof onQuietMoment>[0];
};

/** For whatever opens by itself: only over its own screen, and never over what the person is doing there. */
export function useQuietMoment({ isWanted, quietMs, act }: QuietMoment) {
  const isInFront = useIsFocused();
  const actNow = useEffectEvent(act);
  useEffect(() => {
    if (isWanted && isInFront) return onQuietMoment((isStillQuiet) => actNow(isStillQuiet), quietMs);
  }, [isWanted, isInFront, quietMs]);
}
