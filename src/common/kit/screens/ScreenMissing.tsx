import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { BackBar } from '@/common/kit/buttons/BackBar';
import { COLORS } from '@/common/kit/look/theme';
import { whenKept } from '@/core/device/keepOnDevice';
import { useRequestState } from '@/core/device/useRequestState';
import { explain } from '@/core/feedback';
import { getRequestState } from '@/core/server/requestStore';
import { isUpdateThere, startUpdate } from '@/platform/device/updates';
import { EmptyState } from './EmptyState';
import { FullScreenView } from './FullScreenView';

const RETRY_MS = 3000;

type ScreenMissingProps = {
  /** Answers whether the screen's script is there now. */
  load: () => Promise<boolean>;
  tryAgain: () => void;
  /** The screen has no title bar and draws its way back itself, so that is missing, too. */
  isWholeScreen: boolean;
};

/** In place of a screen whose script did not arrive. It goes by itself when the script can be had again. */
export function ScreenMissing({ load, tryAgain, isWholeScreen }: ScreenMissingProps) {
  const isMaintained = useRequestState(({ maintenanceMode }) => maintenanceMode);
  const [isOutdated, setIsOutdated] = useState(false);
  const loadQuietly = useEffectEvent(async () => {
    if (getRequestState().connectivity === false) return;
    if (await load()) tryAgain();
    // The server no longer has the scripts of the version that runs here.
    else setIsOutdated(await isUpdateThere().catch(() => false));
  });
  useEffect(() => {
    loadQuietly();
    const trying = setInterval(() => loadQuietly(), RETRY_MS);
    return () => clearInterval(trying);
  }, []);
  const getReason = () => {
    if (isMaintained) return explain({ reason: 'maintenance' });
    if (isOutdated)
      return 'The app was updated while it was open. It has to start again to show this screen.';
    return 'It will open as soon as it can be loaded.';
  };
  const message = (
    <EmptyState
      icon="cloud-off-outline"
      headerText="Screen Did Not Load"
      subText={getReason()}
      buttonText="Try Again"
      onPress={isOutdated ? () => whenKept().then(startUpdate) : tryAgain}
    />
  );
  if (!isWholeScreen) return message;
  return (
    <FullScreenView style={styles.screen}>
      <WayBack />
      {message}
    </FullScreenView>
  );
}

function WayBack() {
  const navigation = useNavigation();
  const isOverAnother =
    (navigation.getState()?.index ?? 0) > 0 || navigation.getParent()?.getState().type === 'stack';
  return isOverAnother && <BackBar />;
}

const styles = StyleSheet.create({ screen: { backgroundColor: COLORS.WHITE } });
