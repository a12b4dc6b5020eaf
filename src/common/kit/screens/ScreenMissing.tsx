import { useEffect, useEffectEvent } from 'react';
import { useRequestState } from '@/core/device/useRequestState';
import { explain } from '@/core/feedback';
import { getRequestState } from '@/core/server/requestStore';
import { EmptyState } from './EmptyState';

const RETRY_MS = 3000;

type ScreenMissingProps = {
  /** Answers whether the screen's script is there now. */
  load: () => Promise<boolean>;
  tryAgain: () => void;
};

/** In place of a screen whose script did not arrive. It goes by itself when the script can be had again. */
export function ScreenMissing({ load, tryAgain }: ScreenMissingProps) {
  const isMaintained = useRequestState(({ maintenanceMode }) => maintenanceMode);
  const loadQuietly = useEffectEvent(async () => {
    const { connectivity } = getRequestState();
    if (connectivity !== false && (await load())) tryAgain();
  });
  useEffect(() => {
    const trying = setInterval(() => loadQuietly(), RETRY_MS);
    return () => clearInterval(trying);
  }, []);
  return (
    <EmptyState
      icon="cloud-off-outline"
      headerText="Screen Did Not Load"
      subText={
        isMaintained ? explain({ reason: 'maintenance' }) : 'It will open as soon as it can be loaded.'
      }
      buttonText="Try Again"
      onPress={tryAgain}
    />
  );
}
