import { type ComponentRef, useRef } from 'react';
import type { ScrollView } from 'react-native';
import {
  CalendarFloatingActionButton,
  useAthleteCalendarDayMenu,
} from '@/calendar/adding/CalendarFloatingActionButton';
import { DayHeaderCards } from '@/calendar/headerCards/DayHeaderCards';
import { ProgramWorkoutCard } from '@/calendar/planned/ProgramWorkoutCard';
import { SessionCard } from '@/calendar/session/SessionCard';
import { isDeepEqual } from '@/common/equality';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { dayKey } from '@/core/marks';
import { useIsCoach } from '@/core/user/useIsCoach';
import { isMotionReduced } from '@/platform/device/motion';
import type { PersonalCalendar } from '@/training/openCalendar';
import { isDayLoading } from '@/training/trainingLoading';
import { DayList } from './DayList';
import {
  type MergedTrainingItem,
  selectDayItems,
  selectSessionsOfDay,
  TRAINING_SOURCE_TYPES,
} from './dayItems';
import { DayNotLoaded, EmptyDay, RestDay } from './EmptyDay';
import { refreshDay } from './reloadDays';

type AthleteCalendarDayProps = {
  /** "YYYY-MM-DD" */
  date: string;
  teamId: number;
  /** In a coach's view of an athlete. */
  athleteId?: number;
};

/** A day of one person's training. */
export function AthleteCalendarDay({ date, teamId, athleteId }: AthleteCalendarDayProps) {
  const dispatch = useAppDispatch();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  const items = useCalendarMerging(date, { teamId, athleteId });
  const isEmpty = items.length === 0;
  // Only an empty day shows that it is loading: days with sessions need not be drawn again for that.
  const isLoading = useAppSelector(
    (state) =>
      isEmpty && (isDayLoading(state, date, athleteId) || dayKey(date, teamId) in state.template.loading),
  );
  const isKnown = useAppSelector((state) => selectSessionsOfDay(state, date, athleteId) !== undefined);

  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const scrollToTop = () => {
    // The new card has its place only after the next drawing.
    if (!isEmpty) setTimeout(() => list.current?.scrollTo({ y: 0, animated: !isMotionReduced() }), 50);
  };
  const menu = useAthleteCalendarDayMenu(teamId, date, scrollToTop);

  const refresh = () => (online ? dispatch(refreshDay(date, { teamId, athleteId })) : showOfflineAlert());

  // Somebody who is choosing what to put on the day keeps the menu.
  if (isLoading && !menu.isOpen) return <LoadingState />;
  if (isEmpty && !isKnown) return <DayNotLoaded onRetry={refresh} />;

  return (
    <DayList
      ref={list}
      header={<DayHeaderCards date={date} />}
      cards={items.map((item, index) => {
        const [place, isLast] = [index + 1, index === items.length - 1];
        return item.type === TRAINING_SOURCE_TYPES.INSTANCE ? (
          <SessionCard key={getKey(item, index)} sessionId={item.id} place={place} isLast={isLast} />
        ) : (
          <ProgramWorkoutCard
            key={getKey(item, index)}
            programWorkoutId={item.id}
            place={place}
            isLastCard={isLast}
          />
        );
      })}
      filler={
        <NoTraining
          date={date}
          createSession={menu.createSessionCallback}
          isPlanning={menu.isPlanning}
          refresh={refresh}
        />
      }
      onRefresh={refresh}
    >
      <CalendarFloatingActionButton {...menu} />
    </DayList>
  );
}

type NoTrainingProps = {
  date: string;
  createSession: () => void;
  isPlanning: boolean;
  refresh: () => void;
};

function NoTraining({ date, createSession, isPlanning, refresh }: NoTrainingProps) {
  const isCoach = useIsCoach();
  const isOn = useFeatureFlag();
  const day = Number(date.slice(-2));
  return isCoach && isOn(FEATURES.MOBILE_COACH_PROGRAMMING_V1) ? (
    <EmptyDay day={day} createSession={createSession} isPlanning={isPlanning} />
  ) : (
    <RestDay day={day} refreshWeek={refresh} />
  );
}

/** A session made on this device keeps its card while it changes its temporary id for the server's. */
const getKey = (item: MergedTrainingItem, index: number) =>
  item.type === TRAINING_SOURCE_TYPES.INSTANCE && item.isLocalToDevice
    ? `new ${index}`
    : `${item.type} ${item.id}`;

/** What one person has on a day, sessions and plans in one list. */
const useCalendarMerging = (date: string, calendar: PersonalCalendar) =>
  useAppSelector((state) => selectDayItems(state, date, calendar), isDeepEqual);
