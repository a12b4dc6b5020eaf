/*
 * The bar under a session's editor: back to the calendar, and one button that publishes or
 * unpublishes depending on the record. Both actions go through `run`, which drives the button's
 * activity display. Publishing leaves the editor, while unpublishing stays, so the same button
 * turns into "Publish" under the coach's finger; a time stamp keeps a stray second tap from
 * publishing again.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { publishSession, unpublishSession } from '@/calendar/planned/publishing';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useBusy } from '@/common/useBusy';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppDispatch } from '@/core/hooks';
import type { ProgramWorkoutRecord } from '@/planning/template';
import { UNREAD_MS } from '@/platform/touch/strayTaps';

export function EditProgramWorkoutFooter({ programWorkout }: { programWorkout: ProgramWorkoutRecord }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const isOn = useFeatureFlag();
  const { isBusy, run } = useBusy();
  const { id, published, date } = programWorkout;
  // Minus infinity makes the time since the last unpublishing infinite, so a first "Publish" is
  // never held back. A ref is enough, as nothing drawn depends on it.
  const unpublishedAt = useRef(Number.NEGATIVE_INFINITY);

  /** A published session is done: the coach goes on to the next one. */
  async function publish() {
    // Stays in the editor if publishing did not succeed. If the coach has left meanwhile, neither
    // the screen nor the calendar's date is touched.
    if (!(await dispatch(publishSession(id))) || !navigation.isFocused()) return;
    navigation.goBack();
    dispatch(goToDate(date));
  }

  async function unpublish() {
    await dispatch(unpublishSession(id));
    // Taken after the wait, not at the press: the name changes when the request is done, and a
    // slow request would otherwise use up the whole pause.
    unpublishedAt.current = performance.now();
  }

  function press() {
    // Tested first, so the pause holds back only publishing. If unpublishing fails and the session
    // is still published, the coach can try again at once.
    if (published) return run(unpublish);
    // A second tap on "Unpublish" may come when the button has just got its other name.
    if (performance.now() - unpublishedAt.current >= UNREAD_MS) run(publish);
  }

  return (
    <View style={styles.bar}>
      <View style={styles.half}>
        <TertiaryButton text="Back to Cal" onPress={() => navigation.goBack()} style={styles.button} />
      </View>
      <View style={styles.half}>
        <PrimaryButton
          text={published ? 'Unpublish' : 'Publish'}
          disabled={!isOn(FEATURES.MOBILE_COACH_PUBLISH)}
          showActivity={isBusy}
          onPress={press}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: PADDING_INCREMENT,
    paddingHorizontal: 3 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
    shadowColor: COLORS.SHADOW,
    shadowOffset: { width: 0, height: -2 },
    shadowOpacity: 0.3,
    shadowRadius: 3,
    elevation: 4,
  },
  half: { flex: 1 },
  button: { flex: 1, justifyContent: 'center', marginTop: 0 },
});
