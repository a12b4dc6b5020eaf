import { ActivityIndicator, StyleSheet, View } from 'react-native';
import {
  removeAddedExerciseFromSession,
  removeCircuitFromPersonalCalendarWorkout,
  removeExerciseFromPersonalCalendarWorkout,
} from '@/calendar/api';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useBusy } from '@/common/useBusy';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { showAlert } from '@/platform/dialog';
import type { TrainingExercise } from '@/training/trainingTransform';
import { reloadSession } from './reloadSession';

type RemoveButtonProps = {
  title: string;
  /** What is lost with it. */
  warning: string;
  sessionId: number;
  removeOnServer: () => ReturnType<typeof removeAddedExerciseFromSession>;
};

/** Takes a row out of a session, once the person has confirmed it, and shows what is left. */
function RemoveButton({ title, warning, sessionId, removeOnServer }: RemoveButtonProps) {
  const dispatch = useAppDispatch();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  const { isBusy, run } = useBusy();

  const remove = () =>
    run(async () => {
      const { error } = await removeOnServer();
      // Somebody else may have been faster.
      if (error && error.reason !== 'gone') dispatch(reportFailure('Not Deleted', error));
      await dispatch(reloadSession(sessionId));
    });

  const askFirst = () =>
    showAlert('Delete Exercise?', `${title}\n\n${warning}`, [
      { text: 'No thanks', style: 'cancel' },
      { text: 'Yes!', style: 'destructive', onPress: remove },
    ]);

  if (isBusy) {
    return (
      <View role="status" aria-label={`Deleting ${title}`} style={styles.place}>
        <ActivityIndicator color={COLORS.FOREGROUND} />
      </View>
    );
  }
  return (
    <IconButton
      iconKey="trash-can-outline"
      aria-label={`Delete ${title}`}
      onPress={online ? askFirst : showOfflineAlert}
      overrideButtonStyle={styles.place}
      overrideIconStyle={styles.icon}
    />
  );
}

/** An added exercise goes from the session alone, one of the own calendar from its prescription too. */
export function RemoveExerciseButton({ exercise }: { exercise: TrainingExercise }) {
  const { id, isAdded, sessionId, title, workoutSetExerciseId } = exercise;
  return (
    <RemoveButton
      title={title.trim()}
      warning="If you delete an exercise with values logged, you will lose your data for that exercise."
      sessionId={sessionId}
      removeOnServer={() =>
        isAdded || !workoutSetExerciseId
          ? removeAddedExerciseFromSession(id)
          : removeExerciseFromPersonalCalendarWorkout(workoutSetExerciseId)
      }
    />
  );
}

type RemoveCircuitButtonProps = { workoutSetId: number; circuitTitle: string; sessionId: number };

export function RemoveCircuitButton({ workoutSetId, circuitTitle, sessionId }: RemoveCircuitButtonProps) {
  return (
    <RemoveButton
      title={circuitTitle}
      warning="If you delete a circuit with values logged, you will lose your data for that circuit."
      sessionId={sessionId}
      removeOnServer={() => removeCircuitFromPersonalCalendarWorkout(workoutSetId)}
    />
  );
}

const styles = StyleSheet.create({
  place: { ...Layout.columnJustifyCenter, width: 32, height: 32, margin: 0, borderWidth: 0 },
  icon: { fontSize: 24, fontWeight: 'normal' },
});
