/*
 * The top row of a planned session's card, with the logo and title of the team, the title of the
 * session and its menu. It lies over the card's edit layer and lets touches through beside the
 * menu.
 */
import { StyleSheet, View } from 'react-native';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { ProgramWorkoutRecord, WorkoutRecord } from '@/planning/template';
import { ProgramWorkoutMenu } from './ProgramWorkoutMenu';
import { ProgramWorkoutHeaderStyles } from './programWorkoutHeaderStyles';

type ProgramWorkoutHeaderProps = {
  programWorkout: ProgramWorkoutRecord;
  /**
   * Missing while the workout is not known; the title then stays empty, but the menu still has
   * `name`.
   */
  workout?: WorkoutRecord;
  /** Tells it from the others of its day. */
  name: string;
};

export function ProgramWorkoutHeader({ programWorkout, workout, name }: ProgramWorkoutHeaderProps) {
  return (
    <View style={[ProgramWorkoutHeaderStyles.row, styles.passThrough]}>
      <TeamLogo url={programWorkout.logo} style={ProgramWorkoutHeaderStyles.logo} />
      <View style={styles.titles}>
        <H3>{programWorkout.teamTitle}</H3>
        <Paragraph role="heading" aria-level={4} style={ProgramWorkoutHeaderStyles.sessionTitle}>
          {workout?.title}
        </Paragraph>
      </View>
      <ProgramWorkoutMenu
        programWorkout={programWorkout}
        sessionTitle={name}
        teamTitle={programWorkout.teamTitle}
      />
    </View>
  );
}

/**
 * The row gives up its own touches but not those of its children. The titles give up theirs too,
 * so that a tap on them opens the editor.
 */
const styles = StyleSheet.create({
  passThrough: { pointerEvents: 'box-none' },
  titles: { flex: 1, pointerEvents: 'none' },
});
