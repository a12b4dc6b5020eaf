import { useAppSelector } from '@/core/hooks';
import { useProgramWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import type { TrainingSession } from '@/training/trainingTransform';
import { AthleteSessionMenu } from './AthleteSessionMenu';
import { CoachSessionMenu } from './CoachSessionMenu';

type SessionMenuProps = {
  session: TrainingSession;
  /** Tells it from the others of its day. */
  name: string;
  isAthleteCalendar: boolean;
  onRenameTitleFrom3Dot: () => void;
};

/** The menu of whoever planned the session, where that is known to be the coach who looks at it; else the athlete's. */
export function SessionMenu({ session, name, isAthleteCalendar, onRenameTitleFrom3Dot }: SessionMenuProps) {
  const programWorkout = useProgramWorkoutLookup(session.programWorkoutId);
  const contextTeamId = useAppSelector(({ coachContext }) => coachContext.teamId);
  if (programWorkout && !isAthleteCalendar && contextTeamId === session.teamId) {
    return <CoachSessionMenu session={session} name={name} programWorkout={programWorkout} />;
  }
  return (
    <AthleteSessionMenu
      session={session}
      name={name}
      isAthleteCalendar={isAthleteCalendar}
      onRenameTitleFrom3Dot={onRenameTitleFrom3Dot}
    />
  );
}
