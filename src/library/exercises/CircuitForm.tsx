/*
 * Edits a circuit's title, score type, instructions and videos, for a new circuit as well as for
 * one that exists. Each field is local state that starts from the given circuit, and nothing
 * leaves the form until the card's button hands a request to the editor. The form has two faces:
 * the card with the fields, and the list in which exercises are chosen, which hands the chosen ids
 * back to this state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DropDownField } from '@/common/kit/fields/DropDownField';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { LEADERBOARD_TYPES_ARRAY } from '@/common/parameterTypes';
import { type CircuitItem, saveCircuit } from '@/library/api';
import { useExerciseList } from '@/library/lists/useExerciseList';
import { TouchArea } from '@/platform/touch/TouchArea';
import { EditorCard, FieldLabel } from './EditorCard';
import { ExerciseVideoList } from './ExerciseVideoList';
import { InstructionsField } from './InstructionsField';
import { SelectedExerciseVideo } from './SelectedExerciseVideo';
import type { Editor } from './useEditor';
import { useTitleField } from './useTitleField';

type CircuitFormProps = {
  editor: Editor;
  /** What is changed; without it a new one is made. */
  circuit?: CircuitItem;
  defaultTitle?: string;
};

export function CircuitForm({ editor, circuit, defaultTitle }: CircuitFormProps) {
  const titleField = useTitleField('circuits', circuit?.title, defaultTitle);
  // These initial values are read on the first render only. Another circuit given to a form that
  // is already mounted would not replace them.
  const [leaderboard, setLeaderboard] = useState(circuit?.leaderboard ?? 0);
  const [instructions, setInstructions] = useState(circuit?.instructions ?? '');
  // The order counts: the tiles below stand in it, and it is saved as it is.
  const [exerciseIds, setExerciseIds] = useState(circuit?.exerciseIds ?? []);
  const [isChoosing, setIsChoosing] = useState(false);
  const { exerciseList } = useExerciseList({ isOwn: true });
  // The list mixes both kinds, and their ids may coincide. Without this filter a circuit with the
  // id 12 could be found in place of the exercise 12.
  const exercises = exerciseList.filter((item) => !item.isCircuit);

  // The list takes the place of the card, but this component stays mounted, so a title or text
  // that was typed is still there afterwards. All hooks have to stand above this return, as React
  // needs the same ones on each render.
  if (isChoosing) {
    return (
      <ExerciseVideoList
        selectedIds={exerciseIds}
        select={setExerciseIds}
        close={() => setIsChoosing(false)}
      />
    );
  }

  // Empty instructions go out as null, the same value that a circuit without instructions has. For
  // a changed circuit only fields that differ are sent, so an empty string would count as a change
  // that nobody made.
  const save = () =>
    editor.save('circuit', !circuit, () =>
      saveCircuit(
        { title: titleField.title, leaderboard, instructions: instructions || null, exerciseIds },
        circuit,
      ),
    );

  return (
    <EditorCard title="Circuit" editor={editor} item={circuit} canSave={titleField.isGood} save={save}>
      <FormInputField
        label="Title"
        value={titleField.title}
        onChangeText={titleField.setTitle}
        autoCapitalize="words"
        hasInitialFocus={titleField.title === ''}
        {...titleField.errors}
      />
      <FieldLabel text="What do you want to track?" />
      <DropDownField
        aria-label="Score"
        options={LEADERBOARD_TYPES_ARRAY}
        value={leaderboard}
        text={LEADERBOARD_TYPES_ARRAY.find(({ id }) => id === leaderboard)?.title ?? ''}
        onChange={setLeaderboard}
      />
      <InstructionsField
        value={instructions}
        onChangeText={setInstructions}
        placeholder={'Ex. 3 Rounds for time\n400m run\n21 KB Swing (53/35 #)'}
      />
      <FieldLabel text="Add Videos" />
      <View style={styles.videos}>
        <TouchArea aria-label="Add Videos" onPress={() => setIsChoosing(true)} style={styles.add}>
          <Icon name="plus" size={32} color={COLORS.WHITE} />
        </TouchArea>
        {exerciseIds.map((id) => {
          // An id finds nothing while the exercises are still loading, or when its exercise is not
          // in the list. It then gets no tile, but it stays in the ids and is saved along with the
          // others.
          const exercise = exercises.find((item) => item.id === id);
          return (
            exercise && (
              <SelectedExerciseVideo
                key={id}
                exercise={exercise}
                remove={() => setExerciseIds(exerciseIds.filter((other) => other !== id))}
              />
            )
          );
        })}
      </View>
    </EditorCard>
  );
}

const styles = StyleSheet.create({
  videos: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 2 * PADDING_INCREMENT,
    marginTop: PADDING_INCREMENT,
  },
  add: {
    ...Layout.columnJustifyCenter,
    width: 80,
    height: 80,
    borderRadius: PADDING_INCREMENT,
    backgroundColor: COLORS.BLUE,
  },
});
