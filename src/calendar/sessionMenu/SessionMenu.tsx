import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { useAppSelector } from '@/core/hooks';
import type { TrainingSession } from '@/training/trainingTransform';
import { SessionMenuButton } from './SessionMenuButton';
import { useSessionMenu } from './useSessionMenu';

dayjs.extend(advancedFormat);

type SessionMenuProps = {
  session: TrainingSession;
  isAthleteCalendar: boolean;
  onRenameTitleFrom3Dot: () => void;
};

export function SessionMenu({ session, isAthleteCalendar, onRenameTitleFrom3Dot }: SessionMenuProps) {
  const athlete = useAppSelector(({ coachContext }) => coachContext.context.athlete);
  const menu = useSessionMenu(session, isAthleteCalendar, onRenameTitleFrom3Dot);
  const date = dayjs(session.dateString).format('MMMM Do, YYYY');
  return (
    <SessionMenuButton
      {...menu}
      sessionTitle={session.title}
      sheetTitle={athlete ? `${date} for ${athlete.firstName} ${athlete.lastName}` : date}
    />
  );
}
