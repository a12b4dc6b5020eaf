import { useEffect, useEffectEvent, useState } from 'react';
import { fetchNewProgram, type NewProgramRecord } from '@/calendar/api';
import { reloadWeeksFrom } from '@/calendar/day/reloadDays';
import { formatDate } from '@/common/time';
import { useBusy } from '@/common/useBusy';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setHasDismissedNewProgram } from '@/core/seenNotices';
import { placeProgramOnCalendar } from '@/teams/api';
import { fetchNewTeamAndProgramList } from '@/teams/userProgramming';
import { reportNotAdded } from './reportNotAdded';
import { useDateRange } from './useDateRange';

/** The calendar comes first. */
const CHECK_DELAY_MS = 5000;

/** Offers the program that the user has joined and not yet put on the calendar, until they have decided. */
export function useNewProgramModal() {
  const dispatch = useAppDispatch();
  const hasDismissedNewProgram = useAppSelector((state) => state.hasDismissedNewProgram);
  const [program, setProgram] = useState<NewProgramRecord>();
  const [isVisible, setIsVisible] = useState(false);
  const { isBusy, run } = useBusy();
  const [wakeUps, setWakeUps] = useState(0);
  const dateRange = useDateRange(program?.duration);

  const fetchProgram = useEffectEvent(async () => {
    if (isVisible) return;
    const { data } = await fetchNewProgram();
    if (!data?.teamId || hasDismissedNewProgram.includes(data.teamId)) return;
    setProgram(data);
    // The calendar may have been open since yesterday.
    dateRange.onStartDateChange(formatDate(new Date()));
    setIsVisible(true);
  });
  useForegroundEvent(() => setWakeUps((count) => count + 1));
  // biome-ignore lint/correctness/useExhaustiveDependencies: asks again after each return to the app
  useEffect(() => {
    const check = setTimeout(() => fetchProgram(), CHECK_DELAY_MS);
    return () => clearTimeout(check);
  }, [wakeUps]);

  function closeModal() {
    setIsVisible(false);
    if (program) dispatch(setHasDismissedNewProgram(program.teamId));
  }

  async function submitProgramDate() {
    if (!program) return;
    await run(async () => {
      const { startDate } = dateRange;
      const { error } = await placeProgramOnCalendar(program.teamId, startDate);
      if (error) return reportNotAdded(program.teamName);
      closeModal();
      dispatch(fetchNewTeamAndProgramList());
      dispatch(reloadWeeksFrom(startDate));
    });
  }

  return { program, isVisible, isInProgress: isBusy, dateRange, closeModal, submitProgramDate };
}
