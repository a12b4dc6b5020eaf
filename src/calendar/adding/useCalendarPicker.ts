/*
 * Holds the selection of teams and athletes and puts one addition on each of their calendars at
 * the same time. An add answers undefined on success and a failure otherwise, and everything
 * afterwards is worked out from those answers. Full success ends with a message and closes the
 * picker; a partial one leaves it open with just the refusing calendars selected, so that
 * submitting again skips those already served.
 */
import { useState } from 'react';
import { reloadWeeksFrom } from '@/calendar/day/reloadDays';
import { useBusy } from '@/common/useBusy';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import { useUserId } from '@/core/user/useUserId';
import { trackLibraryAction } from '@/library/trackLibraryAction';
import { getTeamForAthlete } from '@/teams/api';
import { type Addition, addToCalendar } from './addToCalendar';
import { reportNotAdded } from './reportNotAdded';

const toggle = (ids: number[], id: number) =>
  ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];

export type Chosen = {
  addition: Addition;
  /** How it is called where it was chosen. */
  title: string;
  /** The length of a program; nothing else has one. */
  lengthWeeks?: number;
};

/** The calendars that a coach puts something on, all at once. Those that refuse it stay selected. */
export function useCalendarPicker({ addition, title, lengthWeeks }: Chosen, date: string, close: () => void) {
  const dispatch = useAppDispatch();
  const [selectedTeamIds, setSelectedTeamIds] = useState<number[]>([]);
  const [selectedAthleteIds, setSelectedAthleteIds] = useState<number[]>([]);
  const { isBusy, run } = useBusy();
  const userId = useUserId();
  // The user's own calendar alone does not count as others; one team, or one other athlete, is
  // enough.
  const isForOthers = selectedTeamIds.length > 0 || selectedAthleteIds.some((id) => id !== userId);

  const addTo = (calendarId: number) => dispatch(addToCalendar(addition, date, calendarId));

  // Athletes are selected by user id, while the add needs a calendar id, so the athlete's team is
  // looked up first. A failed lookup is answered like a refused add and counts as one.
  async function addToAthlete(athleteId: number) {
    const { data: team, error } = await getTeamForAthlete(athleteId);
    return error ?? addTo(team.id);
  }

  /** Answers which of the teams or athletes did not get it, and why. */
  async function addToAll(ids: number[], add: (id: number) => Promise<Failure | undefined>, kind: string) {
    const outcomes = await Promise.all(ids.map(add));
    const failures = outcomes.filter((failure) => failure !== undefined);
    const added = ids.length - failures.length;
    if (added > 0) trackLibraryAction('Calendar and Date Picker', `Added to ${added} ${kind}`, title);
    // Promise.all keeps the order of `ids`, so an index means the same calendar in both lists. Ids
    // [4, 9] with outcomes [undefined, failure] leave [9], with 1 added.
    return { left: ids.filter((_, index) => outcomes[index]), failures };
  }

  async function addToCalendars() {
    const count = selectedTeamIds.length + selectedAthleteIds.length;
    if (count === 0) return;
    await run(async () => {
      const [teams, athletes] = await Promise.all([
        addToAll(selectedTeamIds, addTo, 'Teams'),
        addToAll(selectedAthleteIds, addToAthlete, 'Athlete Calendars'),
      ]);
      setSelectedTeamIds(teams.left);
      setSelectedAthleteIds(athletes.left);
      const failures = [...teams.failures, ...athletes.failures];
      const added = count - failures.length;
      // Comes before the failure check, as a partial success has changed the calendar too: 3
      // chosen with 1 refusal still gives 2 added.
      if (added > 0) dispatch(reloadWeeksFrom(date));
      if (failures.length > 0) return reportNotAdded(title, failures[0], added, count);
      const done = `${title} added to ${count} ${count > 1 ? 'calendars' : 'calendar'}`;
      // Programs come published.
      const isUnpublished = isForOthers && !lengthWeeks;
      const message = isUnpublished ? `${done}. Athletes see it once you publish it.` : done;
      dispatch(setFeedback('', message, FEEDBACK_TYPES.SUCCESS));
      close();
    });
  }

  return {
    selectedTeamIds,
    selectedAthleteIds,
    selectTeam: (id: number) => setSelectedTeamIds((ids) => toggle(ids, id)),
    selectAthlete: (id: number) => setSelectedAthleteIds((ids) => toggle(ids, id)),
    isLoading: isBusy,
    addToCalendars,
  };
}
