/*
 * Draws the row of buttons that add an exercise, or a circuit on an athlete's calendar, to a
 * session. Both lead through one function, which either opens the selection list or, offline,
 * shows an alert instead.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { LocalizedStrings } from '@/calendar/calendarStrings';
import type { CalendarNavigation } from '@/calendar/routes';
import { IconButtonStyles } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { actionOn } from '@/common/text';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import type { TrainingSession } from '@/training/trainingTransform';

const CIRCUITS_TAB = 1;

type AddExerciseButtonsProps = { session: TrainingSession; name: string; isAthleteCalendar: boolean };

export function AddExerciseButtons({ session, name, isAthleteCalendar }: AddExerciseButtonsProps) {
  const navigation = useNavigation<CalendarNavigation>();
  const { online, showOfflineAlert } = useOfflineAlertMode();

  // The tab is optional. Without it the list gets no index and opens as it does by default.
  function openList(defaultNavigationIndex?: number) {
    // Checked at the tap, because the buttons stay pressable offline.
    if (!online) return showOfflineAlert();
    // Spreading undefined adds no key, so a plain call leaves defaultNavigationIndex out
    // altogether. An index of 0 would be dropped the same way; CIRCUITS_TAB is 1 and gets through.
    navigation.navigate('AddExerciseSelectionList', {
      sessionId: session.id,
      navigateToLoggingView: false,
      ...(defaultNavigationIndex && { defaultNavigationIndex }),
    });
  }

  // The empty half holds the place of the second button, so that the first keeps half the width
  // instead of growing across the row.
  return (
    <View style={styles.row}>
      <AddButton
        label={LocalizedStrings.AddExercise}
        subject={name}
        isOffline={!online}
        onPress={() => openList()}
      />
      {isAthleteCalendar ? (
        <AddButton
          label={LocalizedStrings.AddCircuit}
          subject={name}
          isOffline={!online}
          onPress={() => openList(CIRCUITS_TAB)}
        />
      ) : (
        <View style={styles.half} />
      )}
    </View>
  );
}

type AddButtonProps = { label: string; subject: string; isOffline: boolean; onPress: () => void };

/** Still takes a tap offline, to say why it does nothing. */
function AddButton({ label, subject, isOffline, onPress }: AddButtonProps) {
  // The look of a disabled button comes from styles alone. The disabled prop is not set, since it
  // would swallow the tap that brings up the alert.
  return (
    <Pressable
      role="button"
      aria-label={actionOn(subject, label)}
      onPress={onPress}
      style={({ pressed }) => [styles.half, pressed && IconButtonStyles.pressed]}
    >
      <View style={[IconButtonStyles.button, styles.circle, isOffline && IconButtonStyles.disabledButton]}>
        <Icon name="plus" style={[IconButtonStyles.icon, isOffline && IconButtonStyles.disabledIcon]} />
      </View>
      <Paragraph maxFontSizeMultiplier={1.5} style={styles.label}>
        {label}
      </Paragraph>
    </Pressable>
  );
}

/**
 * The circle is 32 high, but a half is at least 44, so the area that takes taps is larger than the
 * picture.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: PADDING_INCREMENT },
  half: { ...Layout.rowRowJustifiedLeft, flex: 1, minHeight: 44 },
  circle: { width: 32, height: 32, marginVertical: 0, marginHorizontal: 2 * PADDING_INCREMENT },
  label: { flexShrink: 1, fontSize: 14, fontWeight: 'bold', color: COLORS.FOREGROUND },
});
