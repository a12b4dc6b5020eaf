/*
 * Registers or unregisters the device when the wish for push changes while this is mounted, and
 * shows at most one panel about the phone. The two halves are independent: the effect looks only
 * at `isSomePushOn`, while the panel also depends on the push state read from the device.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import { openAppSettings } from '@/platform/device/links';
import { subscribeToPush } from '@/platform/services/push';
import { registerDevice, unregisterDevice } from '../device';
import { usePushState } from '../usePushState';

/**
 * Keeps this device registered for as long as some push is wanted, and says what on the phone stands in the way of
 * it. Without a push service there is nothing to say.
 */
export function NotificationSettingsPushManager({ isSomePushOn }: { isSomePushOn: boolean }) {
  const dispatch = useAppDispatch();
  const push = usePushState();
  // Starts with the value of the first render, so mounting alone dispatches nothing; only a later
  // change from off to on, or back, does.
  const wasSomePushOn = useRef(isSomePushOn);
  useEffect(() => {
    if (wasSomePushOn.current === isSomePushOn) return;
    wasSomePushOn.current = isSomePushOn;
    if (isSomePushOn) dispatch(registerDevice());
    else dispatch(unregisterDevice());
  }, [isSomePushOn, dispatch]);

  // The push state is undefined until it has been read, and no panel is shown on the strength of
  // an unknown state.
  if (!push || !isSomePushOn) return null;
  // Permission comes before subscription: while the system refuses pushes, only this panel shows,
  // even if the device is unsubscribed as well.
  if (!push.permissionsGranted) {
    return (
      <Panel
        text="You have some push notifications enabled, but your device’s system settings don’t currently allow for push notifications."
        button="Turn On Notifications"
        onPress={openAppSettings}
      />
    );
  }
  if (push.isSubscribed) return null;
  return (
    <Panel
      text="You may have unsubscribed from receiving push notifications on this device. To subscribe press the button below."
      button="Subscribe"
      onPress={subscribeToPush}
    />
  );
}

const Panel = ({ text, button, onPress }: { text: string; button: string; onPress: () => void }) => (
  <View style={styles.panel}>
    <Paragraph style={styles.text}>{text}</Paragraph>
    <PrimaryButton text={button} onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: PADDING_INCREMENT, padding: 24, backgroundColor: COLORS.BACKGROUND },
  text: { textAlign: 'center', color: COLORS.FOREGROUND },
});
