/*
 * Shows one logged session of an exercise as a card: a header with the date and one button, and
 * below it a table to edit, the full list of sets, or a short summary. Editing goes before the
 * other two and is controlled by the caller, whereas opening and closing is the card's own state.
 * Summary and Sets draw the instance as it was handed in; the training store is consulted only to
 * tell whether changes are still waiting to be sent.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import type { HistoryInstanceRecord } from '@/history/api';
import { DateButton } from '@/history/DateButton';
import { HistoryStyles } from '@/history/HistoryStyles';
import { NotesOfPerson } from '@/history/NotesOfPerson';
import type { ViewedUser } from '@/history/viewedUser';
import { EditableExerciseTable } from '@/logging/sets/EditableExerciseTable';
import { TouchArea } from '@/platform/touch/TouchArea';
import { find } from '@/training/lookup';
import { OpenCloseButton } from './OpenCloseButton';

type CollapsibleHistoryInstanceProps = {
  instance: HistoryInstanceRecord;
  /** The records that were set in it. */
  prs: { description: string; setNumber: number }[];
  /**
   * Its athlete goes to the date button and the editing table, its picture to the notes.
   */
  user: ViewedUser;
  /** Its sets can be corrected here; without it they can only be seen. */
  editing?: { isEditing: boolean; toggle: () => void };
};

/** What was logged of an exercise in one session. */
export function CollapsibleHistoryInstance({
  instance,
  prs,
  user,
  editing,
}: CollapsibleHistoryInstanceProps) {
  // The editing table below receives only ids from the instance, not its sets or their formatted
  // values.
  const { dateCompleted, notes, savedWorkoutSetExerciseId, sets, teamId, programWorkoutId } = instance;
  // Starts closed. The button that changes it is drawn only without editing and with at least one
  // set, so a card that was editable from the start shows the summary whenever it is not being
  // edited.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={HistoryStyles.card}>
      <View style={styles.header}>
        <DateButton day={dateCompleted} teamId={teamId} athleteId={user.athleteId} />
        {editing ? (
          <TouchArea
            aria-label={`${editing.isEditing ? 'Done with' : 'Edit'} ${dateCompleted}`}
            onPress={editing.toggle}
            style={styles.edit}
          >
            <Paragraph maxFontSizeMultiplier={1.2} style={styles.editText}>
              {editing.isEditing ? 'Done' : 'Edit'}
            </Paragraph>
          </TouchArea>
        ) : (
          sets.length > 0 && (
            <OpenCloseButton
              name={`the sets of ${dateCompleted}`}
              isOpen={isOpen}
              onPress={() => setIsOpen(!isOpen)}
            />
          )
        )}
      </View>
      {editing?.isEditing ? (
        <EditableExerciseTable
          teamId={teamId}
          programWorkoutId={programWorkoutId}
          savedWorkoutSetExerciseId={savedWorkoutSetExerciseId}
          athleteId={user.athleteId}
        />
      ) : (
        <>
          {isOpen ? <Sets instance={instance} prs={prs} /> : <Summary instance={instance} prs={prs} />}
          <NotesOfPerson notes={notes} imageProfile={user.imageProfile} />
        </>
      )}
    </View>
  );
}

/**
 * Summary and Sets take the same props, so the card can swap one for the other.
 */
type ContentProps = Pick<CollapsibleHistoryInstanceProps, 'instance' | 'prs'>;

function Summary({ instance, prs }: ContentProps) {
  // The comparison with false is strict: an exercise that is not in the store gives undefined and
  // counts as not waiting. Only an entry that is there and marked unsaved brings up the notice.
  const isWaiting = useAppSelector(
    ({ training }) => find(training.exerciseLookup, instance.savedWorkoutSetExerciseId)?.saved === false,
  );
  // The text in abr comes from the instance and not from the store, so it can lag behind an edit;
  // the notice explains that gap. Records are keyed by description and set number together, as one
  // set may hold several records.
  return (
    <View>
      <Paragraph style={HistoryStyles.value}>{instance.abr}</Paragraph>
      {isWaiting && (
        <Paragraph style={styles.waiting}>Your changes will show here as soon as they are sent.</Paragraph>
      )}
      {prs.map(({ description, setNumber }) => (
        <View key={`${description} ${setNumber}`} style={styles.record}>
          <TrophyIcon fillColor={COLORS.BLACK} height={16} />
          <Paragraph style={styles.description}>{description}</Paragraph>
        </View>
      ))}
    </View>
  );
}

/**
 * The label counts positions, while records are matched by setNumber. With sets numbered 1 and 3,
 * the second row reads "Set 2", and a record with setNumber 3 puts the trophy there. Several
 * records in one set still give a single trophy. The set numbers serve as keys, so they must
 * differ within an instance.
 */
const Sets = ({ instance: { sets }, prs }: ContentProps) =>
  sets.map(({ setNumber, formattedValue }, index) => (
    <View key={setNumber} style={[styles.set, index === sets.length - 1 && styles.lastSet]}>
      <Paragraph style={styles.setName}>{`Set ${index + 1}`}</Paragraph>
      <View style={styles.setValue}>
        {prs.some((record) => record.setNumber === setNumber) && (
          <TrophyIcon fillColor={COLORS.CHAMPION_GOLD} height={16} />
        )}
        <Paragraph style={HistoryStyles.value}>{formattedValue}</Paragraph>
      </View>
    </View>
  ));

/**
 * In the array of styles for a row, lastSet has to follow set: later entries win, and that is what
 * removes the line under the last row.
 */
const styles = StyleSheet.create({
  header: { ...Layout.rowRowSpaceBetween, gap: PADDING_INCREMENT, marginBottom: PADDING_INCREMENT },
  edit: {
    ...Layout.columnJustifyCenter,
    minWidth: 60,
    minHeight: 32,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: COLORS.LIGHT_GRAY,
  },
  editText: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
  waiting: { fontSize: 14 },
  record: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT, marginTop: PADDING_INCREMENT },
  description: { flex: 1, fontSize: 14, fontStyle: 'italic' },
  set: {
    ...Layout.rowRowSpaceBetween,
    padding: PADDING_INCREMENT,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.LIGHT_GRAY,
  },
  lastSet: { borderBottomWidth: 0 },
  setName: { fontSize: 14 },
  setValue: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT },
});
