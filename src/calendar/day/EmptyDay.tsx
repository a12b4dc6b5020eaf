import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { DailyQuote } from './DailyQuote';
import { DayFiller } from './DayFiller';

type EmptyDayProps = {
  /** Of the month. */
  day: number;
  createSession: () => void;
  isPlanning: boolean;
};

/** A coach's day without training. */
export function EmptyDay({ day, createSession, isPlanning }: EmptyDayProps) {
  const { online, showOfflineAlert } = useOfflineAlertMode();
  return (
    <DayFiller
      button={
        <PrimaryButton
          text="Create Session"
          showActivity={isPlanning}
          onPress={online ? createSession : showOfflineAlert}
        />
      }
    >
      <DailyQuote day={day} isLarge />
    </DayFiller>
  );
}
