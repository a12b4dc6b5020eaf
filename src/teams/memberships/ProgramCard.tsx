/*
 * Shows one followed program as a card: the head with its length, then one row per placement on
 * the calendar, then the blank rows. The button in the head opens a picker for a coach, while
 * anyone else gets a blank row to fill in. Blank rows live in this component's state alone and go
 * when the row itself calls back.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { AddToCalendarButton } from '@/calendar/adding/AddToCalendarButton';
import { useAddToCalendarPicker } from '@/calendar/adding/useAddToCalendarPicker';
import { useIsCoach } from '@/core/user/useIsCoach';
import type { SubscriptionEntry } from '@/teams/api';
import { CANCEL_PENDING, MembershipHead, membershipStyles } from './membershipLook';
import { ProgramPlacement } from './ProgramPlacement';

/**
 * In this cycle a program shows no last day, even while its cancellation is pending.
 */
const COMPED = 1;

/** A program that the person follows, and when: each row below it is one time on the own calendar. */
export function ProgramCard({ program }: { program: SubscriptionEntry }) {
  const { id, title, lengthWeeks, status, cycle, calendarInstances = [] } = program;
  const isCoach = useIsCoach();
  const { openAddToCalendarPicker } = useAddToCalendarPicker(
    title,
    { kind: 'program', calendarId: id },
    lengthWeeks,
  );
  // Rows without a first day yet. The server knows nothing of them.
  const [blankRows, setBlankRows] = useState<number[]>([]);
  // The number is one above the last row's, which keeps the React keys distinct: after 1 is
  // removed from [1, 2], the next row is 3, not a second 2.
  const addBlankRow = () => setBlankRows((rows) => [...rows, (rows.at(-1) ?? 0) + 1]);
  const removeBlankRow = (row: number) => setBlankRows((rows) => rows.filter((other) => other !== row));

  return (
    <View style={membershipStyles.card}>
      <MembershipHead
        membership={program}
        details={`Length: ${lengthWeeks ? `${lengthWeeks} Weeks` : 'N/A'}`}
        isEnding={status === CANCEL_PENDING && cycle !== COMPED}
      >
        <AddToCalendarButton title={title} onPress={isCoach ? openAddToCalendarPicker : addBlankRow} />
      </MembershipHead>
      {calendarInstances.map((placement) => (
        <ProgramPlacement key={placement.id} program={program} placement={placement} />
      ))}
      {blankRows.map((row) => (
        <ProgramPlacement key={`blank ${row}`} program={program} removeBlankRow={() => removeBlankRow(row)} />
      ))}
    </View>
  );
}
