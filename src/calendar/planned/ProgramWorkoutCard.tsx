/*
 * Shows a planned session of a day: its header, a mark if it is unpublished, the coach's
 * instruction and the blocks of exercises. The outer component finds the record by its id, and
 * `Card` finds the workout and its sets from there. A tap on the card opens the editor through a
 * layer that lies behind the content. The content lets touches through to that layer, except where
 * the menu takes them.
 */
import { useNavigation } from '@react-navigation/native';
import { use } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { CalendarNavigation } from '@/calendar/routes';
import { Blocks } from '@/calendar/session/Blocks';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { OnlineContext } from '@/common/OnlineContext';
import { nameOfSession } from '@/common/text';
import { useProgramWorkoutLookup, useWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import type { ProgramWorkoutRecord } from '@/planning/template';
import { InstructionBlock } from './InstructionBlock';
import { ProgramWorkoutHeader } from './ProgramWorkoutHeader';
import { PublishedStatus } from './PublishedStatus';
import { useWorkoutSetsLookup } from './useWorkoutSetsLookup';

type ProgramWorkoutCardProps = {
  programWorkoutId: number;
  /** Among the cards of its day, from 1. */
  place: number;
  /**
   * The last card has no band below it to part it from a next one.
   */
  isLastCard: boolean;
};

/** One planned session on the calendar. */
export function ProgramWorkoutCard({ programWorkoutId, place, isLastCard }: ProgramWorkoutCardProps) {
  const programWorkout = useProgramWorkoutLookup(programWorkoutId);
  // Without a record neither the card nor its band is drawn. `Card` is a component of its own so
  // that its hooks, which may not follow an early return, can count on a record.
  if (!programWorkout) return null;
  return (
    <>
      <Card programWorkout={programWorkout} place={place} />
      {!isLastCard && <View style={styles.band} />}
    </>
  );
}

function Card({ programWorkout, place }: { programWorkout: ProgramWorkoutRecord; place: number }) {
  const navigation = useNavigation<CalendarNavigation>();
  const { online } = use(OnlineContext);
  // May find nothing: the card is then drawn without a title or an instruction.
  const workout = useWorkoutLookup(programWorkout.workout);
  const { blocks } = useWorkoutSetsLookup(workout);
  const { id, date, isSubscription, published } = programWorkout;
  // The place helps to tell sessions of one day apart. The name goes to the edit button's label
  // and to the menu, not to the visible title.
  const name = nameOfSession(workout?.title, date, place);
  // A subscribed session has no edit layer at all. One of the team's own keeps the layer while
  // offline, but disabled.
  const canEdit = !isSubscription && online;
  const edit = () => navigation.navigate('EditProgramWorkout', { programWorkoutId: id });
  // The layer comes first so that the content is drawn over it. If it came last, it would cover
  // the menu and take its presses.
  return (
    <View style={styles.card}>
      {!isSubscription && (
        // Behind the content, which has a menu of its own.
        <Pressable
          role="button"
          aria-label={`Edit ${name}`}
          disabled={!canEdit}
          onPress={edit}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={styles.content}>
        {isSubscription && <Paragraph style={styles.readOnly}>Read Only Session</Paragraph>}
        <ProgramWorkoutHeader programWorkout={programWorkout} workout={workout} name={name} />
        <View style={styles.plan}>
          {!published && (
            <View style={styles.status}>
              <PublishedStatus status={false} />
            </View>
          )}
          {workout?.instruction ? <InstructionBlock instruction={workout.instruction} /> : null}
          <View style={styles.blocks}>
            <Blocks
              prescribedBlocks={blocks}
              openBehind={canEdit ? edit : undefined}
              hasWorkoutSetExercises
            />
          </View>
        </View>
      </View>
    </View>
  );
}

/**
 * With `box-none` the content takes no touches itself but its children may, which keeps the menu
 * working. With `none` the plan and all within it take no touches, so a tap on an exercise reaches
 * the edit layer.
 */
const styles = StyleSheet.create({
  card: { paddingTop: 8, paddingBottom: 10, backgroundColor: COLORS.WHITE },
  content: { pointerEvents: 'box-none' },
  plan: { pointerEvents: 'none' },
  readOnly: {
    fontFamily: FontStyles.italicFont,
    fontSize: 12,
    color: QUIET_TEXT_COLOR,
    marginTop: 8,
    marginLeft: 16,
  },
  status: { marginTop: 8, marginLeft: 16 },
  blocks: { marginHorizontal: 16, marginTop: 8 },
  band: { height: 16, backgroundColor: COLORS.BACKGROUND },
});
