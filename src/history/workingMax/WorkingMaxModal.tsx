/*
 * Lets a working max be typed and saved for the person and exercise in the route's parameters. One
 * hook gives the current number, and the other lays the typed one over it and supplies the field
 * and the buttons. Saving puts the new max in the outbox and closes the screen without waiting for
 * the server. Until something is typed, the field follows the number that is known.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { weightUnit } from '@/common/units';
import { useAppDispatch } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { NumberField } from '@/history/calculator/NumericSelector';
import { saveWorkingMax } from './saveWorkingMax';
import { useWorkingMax } from './useWorkingMax';
import { WorkingMaxReference } from './WorkingMaxReference';

type WorkingMaxModalProps = ScreenProps<{ exerciseId: number; exerciseTitle: string; userId: number }>;

/** Changes the working max of the user, or of an athlete whom the user coaches. */
export function WorkingMaxModal({ route }: WorkingMaxModalProps) {
  const { exerciseId, exerciseTitle, userId } = route.params;
  const max = useWorkingMax(userId, exerciseId);
  // Both hooks run before the early returns below, as React needs the same hooks in the same order
  // at each render. The number is 0 while loading, but the field is not on screen yet.
  const { value, units, setValue, save, close } = useEditWorkingMax(userId, max);
  if (max.isLoading) return <LoadingState customText="working max" />;
  // An error is given only when no number is known at all, so a failed refetch over a known one
  // leaves the form in place.
  if (max.error) return <LoadFailed what="Working Max" error={max.error} retry={max.retry} />;
  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
      contentContainerStyle={styles.content}
    >
      <Paragraph role="heading" style={styles.title}>
        {exerciseTitle.trim()}
      </Paragraph>
      {max.referenceMaxExerciseTitle ? (
        <WorkingMaxReference title={max.referenceMaxExerciseTitle} />
      ) : (
        <Paragraph style={styles.text}>
          This is how much you can lift for 1 rep, and is used for percentage-based weight prescriptions.
        </Paragraph>
      )}
      <View style={styles.box}>
        <NumberField label="Working max" value={value} onChange={setValue} />
        <Paragraph>{` ${units}`}</Paragraph>
      </View>
      <View style={styles.buttons}>
        <PrimaryButton text="Save" onPress={save} />
        <SecondaryButton text="Cancel" onPress={close} />
      </View>
    </ScrollView>
  );
}

function useEditWorkingMax(userId: number, max: ReturnType<typeof useWorkingMax>) {
  // The max is saved under the exercise it belongs to, which may be another than the one in the
  // route. Under the route's id, useWorkingMax would not find the waiting entry and would go on
  // showing the old number.
  const { workingMax: updatedFrom, maxExerciseId } = max;
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  // The typed number keeps the unit that stood beside it, also when the account's unit changes meanwhile.
  const [typed, setTyped] = useState<{ value: number; isMetric: boolean }>();
  // With 315 loaded and 320 typed, updatedFrom is 315 and updatedTo is 320. Since the typed entry
  // is an object, even a typed 0 takes the place of the loaded number.
  const { value: updatedTo, isMetric } = typed ?? { value: updatedFrom, isMetric: max.isMetric };
  const units = weightUnit(isMetric);
  const close = () => navigation.goBack();

  function save() {
    // The first of two quick taps has closed this screen already: the second must not close the one below.
    if (!navigation.isFocused()) return;
    // Only a typed number is saved: the one that stood there may be older than what somebody has entered elsewhere.
    if (typed) {
      // The number goes out with the unit it was typed in. The event is tracked at the time of
      // entry, before the server has answered.
      dispatch(saveWorkingMax(userId, maxExerciseId, updatedTo, isMetric));
      const event = { updatedFrom, updatedTo, units, forUserId: userId };
      EventTrackingService.track(SEGMENT_EVENTS.WorkingMaxUpdated.key, event);
    }
    close();
  }

  // The first change takes the unit on display; from then on isMetric comes from the typed entry
  // itself, so later changes keep it.
  const setValue = (value: number) => setTyped({ value, isMetric });
  return { value: updatedTo, units, setValue, save, close };
}

/**
 * Short content grows to the height of the screen, which lets the automatic margin push the
 * buttons to the bottom.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { flexGrow: 1, alignItems: 'center', padding: 3 * PADDING_INCREMENT },
  title: { marginBottom: 2 * PADDING_INCREMENT, fontSize: 20, fontWeight: 'bold', textAlign: 'center' },
  text: { lineHeight: 22, textAlign: 'center' },
  box: {
    ...Layout.rowJustifiedCentered,
    marginTop: 3 * PADDING_INCREMENT,
    padding: PADDING_INCREMENT,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
  },
  buttons: { alignSelf: 'stretch', marginTop: 'auto' },
});
