/*
 * Shows either a button that starts the session's clock or the running time, which opens a menu
 * when pressed. The start time lives in the store with the session, and the time shown is the
 * difference between it and the server's clock, read again every second. Starting and resetting
 * are dispatched, and the new start time comes back through the session.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { ActionSheetStyles } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatTimerTime } from '@/common/time';
import { useAppDispatch } from '@/core/hooks';
import { serverNow } from '@/core/server/serverClock';
import { showActionSheet } from '@/platform/windows/actionSheet';
import { isOver, resetStartTime, setStartTime } from '@/training/editing';
import { useSession } from '@/training/useSession';

/** How long the session has been going on; a finished one has no clock. */
export function SessionTimer({ sessionId }: { sessionId: number }) {
  const dispatch = useAppDispatch();
  const session = useSession(sessionId);
  if (!session || isOver(session)) return null;

  // Serves the first start and the reset alike: a reset sets the start time anew.
  const start = () => dispatch(setStartTime({ id: sessionId }));
  const offerReset = () =>
    showActionSheet(
      {
        options: ['Reset Session Timer', 'Cancel Session Timer', 'Back To Training'],
        cancelButtonIndex: 2,
        showSeparators: true,
        containerStyle: ActionSheetStyles.container,
        textStyle: ActionSheetStyles.textStyle,
      },
      (index) => {
        // The indexes follow the order of the options above. The last one, 2, only closes the
        // menu.
        if (index === 0) start();
        if (index === 1) dispatch(resetStartTime({ id: sessionId }));
      },
    );

  // A session without a start time gets the button, so cancelling the timer leads back to it.
  return session.startedAt ? (
    <Clock startedAt={session.startedAt} onPress={offerReset} />
  ) : (
    <Pressable role="button" aria-label="Start the session timer" onPress={start} style={styles.area}>
      <Icon name="clock-outline" color={COLORS.BLUE} />
    </Pressable>
  );
}

/**
 * Whole seconds, the unit in which the start time is compared below.
 */
const readSeconds = () => Math.floor(serverNow());

/**
 * With a start at 1000 and a clock at 1075, 75 seconds are formatted.
 */
function Clock({ startedAt, onPress }: { startedAt: number; onPress: () => void }) {
  const [now, setNow] = useState(readSeconds);
  // Each tick reads the clock instead of adding one, so late or skipped ticks don't make the time
  // drift. The cleanup stops the ticking when the clock is unmounted.
  useEffect(() => {
    const ticking = setInterval(() => setNow(readSeconds()), 1000);
    return () => clearInterval(ticking);
  }, []);
  // The phone's clock may have been set back since the start.
  const time = now > startedAt ? formatTimerTime(now - startedAt) : '0:00';
  return (
    <Pressable role="button" aria-label={`Session timer, ${time}`} onPress={onPress} style={styles.area}>
      <Paragraph numberOfLines={1} adjustsFontSizeToFit maxFontSizeMultiplier={1.1} style={styles.time}>
        {time}
      </Paragraph>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  area: { alignSelf: 'stretch', flex: 1, alignItems: 'center', justifyContent: 'center' },
  time: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
});
