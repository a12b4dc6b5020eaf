/*
 * Edits an exercise's title, its two tracked values, its video link and its instructions, for a
 * new exercise or one that exists. The fields are local state filled from the given exercise; the
 * checks on them are worked out on each render and decide whether the card's button may be
 * pressed. Saving turns the state into values and hands the request to the editor, which the form
 * shares with the card and with both value fields.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DropDownField } from '@/common/kit/fields/DropDownField';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { PARAM_TYPE_NONE, PARAM_TYPE_REPS, PARAM_TYPES } from '@/common/parameterTypes';
import { type ExerciseItem, saveExercise } from '@/library/api';
import { getYouTubePreview, isValidYouTubeUrl } from '@/library/video/videoLinks';
import { BrowseYoutubeButton } from './BrowseYoutubeButton';
import { EditorCard, FieldLabel } from './EditorCard';
import { InstructionsField } from './InstructionsField';
import type { Editor } from './useEditor';
import { useParamTypeOptions } from './useParamTypeOptions';
import { useTitleField } from './useTitleField';

type ExerciseFormProps = {
  editor: Editor;
  /** What is changed; without it a new one is made. */
  exercise?: ExerciseItem;
  defaultTitle?: string;
};

export function ExerciseForm({ editor, exercise, defaultTitle }: ExerciseFormProps) {
  const titleField = useTitleField('exercises', exercise?.title, defaultTitle);
  // A new exercise starts with repetitions and no second value, so a good title is all it needs
  // before it can be created.
  const [param1Type, setParam1Type] = useState(exercise?.param1Type ?? PARAM_TYPE_REPS);
  const [param2Type, setParam2Type] = useState(exercise?.param2Type ?? PARAM_TYPE_NONE);
  const [videoUrl, setVideoUrl] = useState(exercise?.videoUrl ?? '');
  const [instructions, setInstructions] = useState(exercise?.instructions ?? '');
  const isVideoValid = isValidYouTubeUrl(videoUrl);
  // The link is optional: an empty field is not valid, so it shows no preview, but it is not bad
  // either and doesn't block saving. Any other text has to pass the check.
  const hasBadVideo = videoUrl !== '' && !isVideoValid;

  // The request is passed as a function for the editor to start. Cleared texts become null, not
  // empty strings, so that a field that was null and was left alone compares as equal and is not
  // sent with a changed exercise.
  const save = () =>
    editor.save('exercise', !exercise, () =>
      saveExercise(
        {
          title: titleField.title,
          param1Type,
          param2Type,
          videoUrl: videoUrl || null,
          instructions: instructions || null,
        },
        exercise,
      ),
    );

  return (
    <EditorCard
      title="Exercise"
      editor={editor}
      item={exercise}
      canSave={titleField.isGood && param1Type !== PARAM_TYPE_NONE && !hasBadVideo}
      save={save}
    >
      <FormInputField
        label="Title"
        value={titleField.title}
        onChangeText={titleField.setTitle}
        autoCapitalize="words"
        hasInitialFocus={!exercise}
        {...titleField.errors}
      />
      <FieldLabel text="What do you want to track?" />
      <View style={styles.paramTypes}>
        <ParamTypeField
          editor={editor}
          stored={exercise?.param1Type}
          value={param1Type}
          onChange={setParam1Type}
        />
        <ParamTypeField
          editor={editor}
          stored={exercise?.param2Type}
          value={param2Type}
          onChange={setParam2Type}
          isSecond
        />
      </View>
      {isVideoValid && <RemoteImage url={getYouTubePreview(videoUrl)} style={styles.preview} />}
      <FormInputField
        label="YouTube link"
        value={videoUrl}
        onChangeText={setVideoUrl}
        inputMode="url"
        maxLength={500}
        hasError={hasBadVideo}
        errorText={
          isValidYouTubeUrl(`https://${videoUrl.trim()}`)
            ? 'Put “https://” in front of the link'
            : 'This is no link to a YouTube video. Shorts can’t be used.'
        }
      />
      <BrowseYoutubeButton />
      <InstructionsField
        value={instructions}
        onChangeText={setInstructions}
        placeholder="Tips about how to perform this movement."
      />
    </EditorCard>
  );
}

type ParamTypeFieldProps = {
  editor: Editor;
  /**
   * What the exercise had when the form was opened, and undefined for a new one. Unlike the value,
   * it doesn't follow the person's choice; it only helps to decide which options are offered.
   */
  stored?: number;
  value: number;
  onChange: (paramType: number) => void;
  isSecond?: boolean;
};

/**
 * The options depend on three things: which of the two values this is, whether the editor was
 * opened from a coach's planning, and the stored type. The hook runs on each render, since its
 * call is an unconditional part of the props.
 */
function ParamTypeField({ editor, stored, value, onChange, isSecond = false }: ParamTypeFieldProps) {
  return (
    <DropDownField
      aria-label={isSecond ? 'Second value' : 'First value'}
      options={useParamTypeOptions(isSecond, editor.source === 'Coach Prescribed', stored)}
      value={value}
      text={PARAM_TYPES[value]}
      onChange={onChange}
      testID="ParamTypePicker"
      style={styles.paramType}
    />
  );
}

const styles = StyleSheet.create({
  paramTypes: { flexDirection: 'row', gap: 2 * PADDING_INCREMENT },
  paramType: { flex: 1 },
  preview: { width: 100, height: 56, marginTop: 2 * PADDING_INCREMENT, borderRadius: 6 },
});
