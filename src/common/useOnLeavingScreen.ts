import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** Runs whenever the screen is left: closed, covered by another one, or behind another tab. */
export function useOnLeavingScreen(leave: () => void) {
  const navigation = useNavigation();
  const leaveNow = useEffectEvent(leave);
  useEffect(() => {
    const stop = navigation.addListener('blur', () => leaveNow());
    return () => {
      stop();
      leaveNow();
    };
  }, [navigation]);
}
