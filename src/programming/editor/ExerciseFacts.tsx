/*
 * Places the videos of an exercise or circuit beside the latest results that help a coach to
 * choose the loads. Both variants first settle whose results apply, from the program workout in
 * context and the calendar that is open. Where these describe a team, the figures are left out and
 * only the videos remain.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RootState } from '@/app/store';
import { isDeepEqual } from '@/common/equality';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { getToday } from '@/common/weeks';
import { useAppSelector } from '@/core/hooks';
import { CircuitStats } from '@/history/lastAndMax/CircuitStats';
import { ExerciseStats } from '@/history/lastAndMax/ExerciseStats';
import { useProgramWorkoutContext } from '@/planning/ProgramWorkoutContext';
import type { WorkoutSetExerciseRecord, WorkoutSetRecord } from '@/planning/template';
import { CONTEXT_TYPES } from '@/training/coachContext';
import { WorkoutSetExerciseVideoPreview } from './WorkoutSetExerciseVideoPreview';

const selectCalendar = ({ coachContext }: RootState) => coachContext;

/** Whose figures help to prescribe: the athlete's, or in a template the writer's own. A team has none. */
function useAthlete() {
  // Without a program workout in context, the editor is on a library template.
  const isOnCalendar = useProgramWorkoutContext() !== undefined;
  const { type, id } = useAppSelector(selectCalendar);
  // On the calendar of athlete 7 this gives true and 7; on a team's calendar, false and undefined.
  // In a template it gives true and undefined whatever calendar was open before, so that
  // calendar's id can't leak in.
  return {
    isOnePerson: !isOnCalendar || type !== CONTEXT_TYPES.TEAM,
    athleteId: isOnCalendar && type === CONTEXT_TYPES.ATHLETE ? id : undefined,
  };
}

type ExerciseFactsProps = Pick<WorkoutSetExerciseRecord, 'exerciseId' | 'title' | 'videoUrl'>;

/** How an exercise is done, and what was lifted the last time. */
export function ExerciseFacts({ exerciseId, title, videoUrl }: ExerciseFactsProps) {
  const { isOnePerson, athleteId } = useAthlete();
  return (
    <View style={styles.row}>
      <WorkoutSetExerciseVideoPreview title={title} videoUrl={videoUrl} />
      {isOnePerson && (
        <ExerciseStats
          exerciseId={exerciseId}
          exerciseTitle={title}
          date={getToday()}
          athleteId={athleteId}
        />
      )}
    </View>
  );
}

export function CircuitFacts({ block }: { block: WorkoutSetRecord }) {
  const { isOnePerson, athleteId } = useAthlete();
  // The empty array makes flatMap drop ids that have no exercise in the store. Each run builds a
  // new array, so the deep comparison is needed to avoid a redraw after every unrelated store
  // change.
  const exercises = useAppSelector(
    ({ template }) => block.workoutSetExercises.flatMap((id) => template.workoutSetExerciseLookup[id] ?? []),
    isDeepEqual,
  );
  const videos = exercises.map(({ id, title, videoUrl }) => (
    <WorkoutSetExerciseVideoPreview key={id} title={title} videoUrl={videoUrl} />
  ));
  // Only a block with a circuitId has figures to look up. Otherwise this is false, which React
  // renders as nothing.
  const stats = isOnePerson && block.circuitId !== null && (
    <CircuitStats
      comboId={block.circuitId}
      title={block.circuitTitle ?? block.title}
      leaderboardType={block.leaderboardType}
      date={getToday()}
      athleteId={athleteId}
    />
  );
  // A single video fits beside the figures. Two or more get a sideways scrolling strip below them.
  // The count is of exercises, including those without a video, whose preview draws nothing.
  if (videos.length < 2) {
    return (
      <View style={styles.row}>
        {videos}
        {stats}
      </View>
    );
  }
  return (
    <>
      <View style={styles.row}>{stats}</View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        {videos}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: PADDING_INCREMENT },
});
