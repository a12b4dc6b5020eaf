/*
 * Waits for a quiet moment, asks the server for a joined program that is not yet on the calendar,
 * and opens a modal for it. One answer settles the question until the app returns to the
 * foreground. Both declining and placing the program end in the same closing step, which records
 * the dismissal so that the program is not offered again.
 */
import { useState } from 'react';
import { fetchNewProgram, type NewProgramRecord } from '@/calendar/api';
import { reloadWeeksFrom } from '@/calendar/day/reloadDays';
import { useBusy } from '@/common/useBusy';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import { useQuietMoment } from '@/common/useQuietMoment';
import { getToday } from '@/common/weeks';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setHasDismissedNewProgram } from '@/core/seenNotices';
import { useUserId } from '@/core/user/useUserId';
import { placeProgramOnCalendar } from '@/teams/api';
import { reportNotAdded } from './reportNotAdded';
import { showPlacedProgram } from './showPlacedProgram';
import { useDateRange } from './useDateRange';

/** How long nothing must have been done before the program is offered: the person may have come to log a session. */
const QUIET_MS = 5000;

/** Offers the program that the user has joined and not yet put on the calendar, until they have decided. */
export function useNewProgramModal() {
  const dispatch = useAppDispatch();
  const dismissals = useAppSelector((state) => state.hasDismissedNewProgram);
  const userId = useUserId();
  const [program, setProgram] = useState<NewProgramRecord>();
  const [isVisible, setIsVisible] = useState(false);
  const { isBusy, run } = useBusy();
  const [isToBeAsked, setIsToBeAsked] = useState(true);
  // Until a program is known the length falls back to 0 weeks and both days are equal. With 4
  // weeks, a start on 2024-03-11 ends on 2024-04-08.
  const dateRange = useDateRange(program?.duration);

  useForegroundEvent(() => setIsToBeAsked(true));
  useQuietMoment({
    isWanted: isToBeAsked && !isVisible,
    quietMs: QUIET_MS,
    async act(isStillQuiet) {
      const { data } = await fetchNewProgram();
      // The person may have become active during the request. Leaving here keeps `isToBeAsked`
      // set, so the offer is still wanted later.
      if (!isStillQuiet()) return;
      setIsToBeAsked(false);
      // Both ids must match: another user's dismissal on this device does not hide the offer.
      const isDismissed = dismissals.some((of) => of.userId === userId && of.teamId === data?.teamId);
      if (!data?.teamId || isDismissed) return;
      setProgram(data);
      // The calendar may have been open since yesterday.
      dateRange.onStartDateChange(getToday());
      setIsVisible(true);
    },
  });

  function closeModal() {
    setIsVisible(false);
    if (program) dispatch(setHasDismissedNewProgram(program.teamId));
  }

  async function submitProgramDate() {
    if (!program) return;
    await run(async () => {
      const { startDate } = dateRange;
      const { error } = await placeProgramOnCalendar(program.teamId, startDate);
      // Returns before closing, so a refusal leaves the modal open with the chosen date and
      // records no dismissal.
      if (error) return reportNotAdded(program.teamName, error);
      closeModal();
      dispatch(showPlacedProgram(program.teamId));
      dispatch(reloadWeeksFrom(startDate));
    });
  }

  return { program, isVisible, isInProgress: isBusy, dateRange, closeModal, submitProgramDate };
}
