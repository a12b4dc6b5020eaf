import { useState } from 'react';
import { reloadWeeksFrom } from '@/calendar/day/reloadDays';
import type { DateAndCalendarPickerParams } from '@/calendar/routes';
import { useBusy } from '@/common/useBusy';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { trackLibraryAction } from '@/library/trackLibraryAction';
import { getTeamForAthlete } from '@/teams/api';
import { reportNotAdded } from './reportNotAdded';

const toggle = (ids: number[], id: number) =>
  ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];

/** The calendars that a coach puts something on, all at once. Those that refuse it stay selected. */
export function useCalendarPicker(
  { title, onAddToCalendar }: DateAndCalendarPickerParams,
  date: string,
  close: () => void,
) {
  const dispatch = useAppDispatch();
  const [selectedTeamIds, setSelectedTeamIds] = useState<number[]>([]);
  const [selectedAthleteIds, setSelectedAthleteIds] = useState<number[]>([]);
  const { isBusy, run } = useBusy();

  async function addToAthlete(athleteId: number) {
    const { data: team } = await getTeamForAthlete(athleteId);
    return team ? onAddToCalendar(date, team.id) : false;
  }

  /** Answers which of them are left. */
  async function addToAll(ids: number[], add: (id: number) => Promise<boolean>, kind: string) {
    const outcomes = await Promise.all(ids.map(add));
    const added = outcomes.filter(Boolean).length;
    if (added > 0) trackLibraryAction('Calendar and Date Picker', `Added to ${added} ${kind}`, title);
    return ids.filter((_, index) => !outcomes[index]);
  }

  async function addToCalendars() {
    const count = selectedTeamIds.length + selectedAthleteIds.length;
    if (count === 0) return;
    await run(async () => {
      const [teamsLeft, athletesLeft] = await Promise.all([
        addToAll(selectedTeamIds, (teamId) => onAddToCalendar(date, teamId), 'Teams'),
        addToAll(selectedAthleteIds, addToAthlete, 'Athlete Calendars'),
      ]);
      setSelectedTeamIds(teamsLeft);
      setSelectedAthleteIds(athletesLeft);
      const added = count - teamsLeft.length - athletesLeft.length;
      if (added > 0) dispatch(reloadWeeksFrom(date));
      if (added < count) return reportNotAdded(title, added, count);
      const calendars = count > 1 ? 'calendars' : 'calendar';
      dispatch(setFeedback('', `${title} added to ${count} ${calendars}`, FEEDBACK_TYPES.SUCCESS));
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
