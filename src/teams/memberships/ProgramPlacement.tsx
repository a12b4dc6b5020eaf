/*
 * Draws one row with a start date, an end date and a delete button, for a stored placement or for
 * a blank row. Either date leads to the same save, which works on start days. A save in progress
 * takes up later choices by itself, through a ref that holds the latest day. Deleting a stored
 * placement asks first and goes to the server, while a blank row is just dropped by its card.
 */
import dayjs from 'dayjs';
import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { useBusy } from '@/common/useBusy';
import { useAppDispatch } from '@/core/hooks';
import { TouchArea } from '@/platform/touch/TouchArea';
import { showAlert } from '@/platform/windows/dialog';
import type { CalendarInstanceEntry, SubscriptionEntry } from '@/teams/api';
import { ProgramDateRangePicker } from '@/teams/ProgramDateRangePicker';
import { removeProgramPlacement, saveProgramPlacement } from './placements';

type ProgramPlacementProps = {
  program: SubscriptionEntry;
  /** Missing in a row that waits for its first day. */
  placement?: CalendarInstanceEntry;
  /**
   * Takes the blank row off the card; a row with a stored placement does without it.
   */
  removeBlankRow?: () => void;
};

/** One time that a program stands on the own calendar. Each choice of a day is saved at once. */
export function ProgramPlacement({ program, placement, removeBlankRow }: ProgramPlacementProps) {
  const dispatch = useAppDispatch();
  const { isBusy: isBeingRemoved, run } = useBusy();
  const [beingSaved, setBeingSaved] = useState<string>();
  const { title, lengthWeeks = 0 } = program;
  const isBusy = isBeingRemoved || beingSaved !== undefined;
  // The day being saved goes before the stored one, so the field keeps the user's choice
  // meanwhile. With neither, the empty string leaves both dates empty.
  const startDate = beingSaved ?? placement?.start_date ?? '';
  // Six weeks from 2026-03-02 gives 2026-04-13. A chosen end date runs through this with negative
  // weeks to find its start day.
  const shift = (day: string, weeks: number) => dayjs(day).add(weeks, 'week').format('YYYY-MM-DD');

  // While a date is typed, the field passes through other valid dates. The choices are saved one at a time, and only the
  // latest one follows.
  const chosen = useRef<string>(undefined);
  // Suppose B is chosen while A is being saved: the second call just notes B and returns, and the
  // first call's loop then saves B.
  async function save(day: string) {
    const isUnderWay = chosen.current !== undefined;
    chosen.current = day;
    setBeingSaved(day);
    if (isUnderWay) return;
    // Later rounds pass on the placement that the round before has saved. Without this, a new
    // program typed through two dates would be added twice instead of added and then moved.
    let stands = placement;
    let next = day;
    let saved: CalendarInstanceEntry | undefined;
    do {
      // Read from the ref again in each round, since the `day` of this call stays at the first
      // choice.
      next = chosen.current;
      saved = await dispatch(saveProgramPlacement(program, next, stands));
      stands = saved ?? stands;
    } while (saved && next !== chosen.current);
    // Cleared so that the next choice starts a loop of its own instead of waiting for this one.
    chosen.current = undefined;
    // Whether the day was saved or not, the row shows the server's again.
    setBeingSaved(undefined);
    // A blank row has done its work once the server holds a placement. If nothing was saved it
    // stays, ready for another try.
    if (stands) removeBlankRow?.();
  }

  const askToRemove = () =>
    placement
      ? showAlert('Delete Program?', 'Would you like to delete this program instance from your calendar?', [
          { text: 'Cancel', style: 'cancel' },
          {
            text: 'Delete',
            style: 'destructive',
            onPress: () => run(() => dispatch(removeProgramPlacement(program, placement))),
          },
        ])
      : removeBlankRow?.();

  return (
    <View style={styles.row}>
      <View style={styles.dates}>
        <ProgramDateRangePicker
          program={title}
          startDate={startDate}
          endDate={startDate && shift(startDate, lengthWeeks)}
          onStartDateChange={save}
          onEndDateChange={(day) => save(shift(day, -lengthWeeks))}
          buttonStyle={styles.date}
        />
      </View>
      <TouchArea
        reach={12}
        aria-label={`Delete ${title}${startDate && ` from ${startDate}`}`}
        aria-busy={isBusy}
        disabled={isBusy}
        onPress={askToRemove}
        style={styles.remove}
      >
        {isBusy ? (
          <ActivityIndicator color={COLORS.FOREGROUND} />
        ) : (
          <Icon name="close" size={20} color={COLORS.FOREGROUND} />
        )}
      </TouchArea>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowRowSpaceBetween, gap: 1.5 * PADDING_INCREMENT, marginTop: PADDING_INCREMENT },
  dates: { flex: 1, maxWidth: 340 },
  date: { minWidth: 120, borderRadius: 4, borderColor: COLORS.FOREGROUND },
  remove: { width: 24, alignItems: 'center' },
});
