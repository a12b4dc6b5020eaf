/*
 * Shows a loading state, a failure with a retry, or one scrolling list with records and graphs in
 * its header and the sessions below. The answer comes in through props, and Content lays it out
 * once there is a record. Content holds which session is being edited and whether the list is
 * shown whole; the rows, the footer and the list's data follow from these two. useHistoryScroll
 * keeps the list's last known offset and gives out scroll functions, which Content passes down
 * through LoggingScrollViewContext, with LoggingInput inside the same context.
 */
import { useDeferredValue, useRef, useState } from 'react';
import { FlatList, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { useKeypadSize } from '@/common/kit/keypad/keyboardStyles';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { ExerciseDetailRecord, ExerciseHistoryRecord, HistoryInstanceRecord } from '@/history/api';
import { ActualRepMaxGraph } from '@/history/graphs/ActualRepMaxGraph';
import { EstimatedOneRepMaxGraph } from '@/history/graphs/EstimatedOneRepMaxGraph';
import { HistoryStyles } from '@/history/HistoryStyles';
import type { ViewedUser } from '@/history/viewedUser';
import { WorkingMax } from '@/history/workingMax/WorkingMax';
import { LoggingInput } from '@/logging/keypad/LoggingInput';
import { saveValue } from '@/logging/saveValue';
import { LoggingScrollViewContext } from '@/logging/screen/LoggingScrollViewContext';
import { isMotionReduced } from '@/platform/device/motion';
import { useColumnSize } from '@/platform/windows/columnSize';
import { CollapsibleHistoryInstance } from './CollapsibleHistoryInstance';
import { exerciseTrends } from './exerciseTrends';
import { PersonalRecords } from './PersonalRecords';

type ExerciseHistoryProps = {
  exercise: ExerciseDetailRecord;
  user: ViewedUser;
  /** All that was logged, as far as it has come. */
  answer: {
    currentData?: ExerciseHistoryRecord;
    error?: Parameters<typeof LoadFailed>[0]['error'];
    refetch: () => void;
  };
  /** Shows how others compare at these reps. */
  navigateToRevevOv?: (reps: number) => void;
};

/** What a person has done of an exercise: records, working max, graphs and every session. */
export function ExerciseHistoryWithStats(props: ExerciseHistoryProps) {
  const { currentData: record, error, refetch } = props.answer;
  // The record is looked at before the error, so a person who already has data keeps seeing it
  // when a later fetch fails. The failure screen appears only with an error and no record, the
  // loading state with neither.
  if (record) return <Content {...props} record={record} />;
  return error ? (
    <LoadFailed what="History" error={error} retry={refetch} />
  ) : (
    <LoadingState customText="history" />
  );
}

/**
 * How many sessions the list shows until the footer's button is pressed.
 */
const FIRST_SHOWN = 9;

/**
 * Keeps the session that is being corrected in the list: while none of its sets is ticked off, the server's answer lacks it.
 */
function withEdited(history: HistoryInstanceRecord[], edited: HistoryInstanceRecord) {
  // The id tells whether the session is still in the history, the date where to put it back.
  const { savedWorkoutSetExerciseId: id, dateCompleted } = edited;
  // The server's version wins over the held copy, so corrected sets show as soon as the answer has
  // them.
  if (history.some((instance) => instance.savedWorkoutSetExerciseId === id)) return history;
  const isLater = (instance: HistoryInstanceRecord) => instance.dateCompleted >= dateCompleted;
  // Keeps the order of newest first. With sessions of 9 and 2 March and an edited one of 5 March,
  // the result is 9, 5, 2. Because of the >= above, the edited session goes after others of its
  // own day.
  return [...history.filter(isLater), edited, ...history.filter((instance) => !isLater(instance))];
}

function Content({
  exercise,
  user,
  navigateToRevevOv,
  record,
}: ExerciseHistoryProps & { record: ExerciseHistoryRecord }) {
  const dispatch = useAppDispatch();
  const keypad = useKeypadSize();
  // The keypad's height goes in here as well as into the padding below: the first decides how far
  // to scroll, the second leaves room so that the last rows can scroll that far.
  const { list, scrollProps, scrolling } = useHistoryScroll(keypad.height);
  const [isWhole, setIsWhole] = useState(false);
  // A copy of the session as it was when editing began, undefined when none is edited. withEdited
  // needs the whole record and not just its id, since the answer may no longer hold it.
  const [edited, setEdited] = useState<HistoryInstanceRecord>();
  const canEdit = useFeatureFlag()(FEATURES.MOBILE_EXERCISE_HISTORY_EDITABLE_V1);
  const isTyping = useAppSelector(({ editedCell }) => editedCell !== null);
  const { history, liftPRs, singleParamPRs } = record;
  const hasRecords = liftPRs.length + singleParamPRs.length > 0;
  // The edited session is put back before the list is cut, so it counts among the first nine.
  const listed = edited ? withEdited(history, edited) : history;
  // With 12 sessions this gives 9 and the footer offers "Show All (12 Records)". Once whole, both
  // lengths are equal and the button goes.
  const shown = isWhole ? listed : listed.slice(0, FIRST_SHOWN);

  const isEdited = (instance: HistoryInstanceRecord) =>
    instance.savedWorkoutSetExerciseId === edited?.savedWorkoutSetExerciseId;

  function toggleEditing(instance: HistoryInstanceRecord) {
    // Dispatched before the edited session changes, whether editing starts, ends or moves to
    // another session.
    dispatch(saveValue());
    // One session at a time can be edited: pressing another moves the editing there, pressing the
    // same one ends it.
    setEdited(isEdited(instance) ? undefined : instance);
  }

  // Picks this session's records out of both lists by its id. A session without sets can't be
  // opened for editing, but one that loses its sets while being edited keeps its toggle, or there
  // would be no way to end the editing.
  const renderInstance = ({ item }: { item: HistoryInstanceRecord }) => {
    const id = item.savedWorkoutSetExerciseId;
    return (
      <CollapsibleHistoryInstance
        instance={item}
        prs={[...liftPRs, ...singleParamPRs].filter((pr) => pr.savedWorkoutSetExerciseId === id)}
        user={user}
        editing={
          canEdit && (item.sets.length > 0 || isEdited(item))
            ? { isEditing: isEdited(item), toggle: () => toggleEditing(item) }
            : undefined
        }
      />
    );
  };

  return (
    <LoggingScrollViewContext value={scrolling}>
      <FlatList
        {...scrollProps}
        data={shown}
        extraData={edited}
        keyExtractor={({ savedWorkoutSetExerciseId }) => String(savedWorkoutSetExerciseId)}
        renderItem={renderInstance}
        initialNumToRender={1}
        maxToRenderPerBatch={4}
        windowSize={5}
        keyboardShouldPersistTaps="handled"
        style={HistoryStyles.page}
        contentContainerStyle={[HistoryStyles.pageContent, isTyping && { paddingBottom: keypad.height }]}
        ListHeaderComponent={
          <View style={{ gap: HistoryStyles.pageContent.gap }}>
            {/* Before the first time the card promises records. Some exercises never have any: once they are logged it goes,
                as that promise would stay for good. */}
            {(hasRecords || history.length === 0) && (
              <PersonalRecords
                liftPRs={liftPRs}
                singleParamPRs={singleParamPRs}
                athleteId={user.athleteId}
                scrollToTop={() => list.current?.scrollToOffset({ offset: 0, animated: !isMotionReduced() })}
                navigateToRevevOv={navigateToRevevOv}
              />
            )}
            {exercise.isLift && <Lift exercise={exercise} user={user} history={history} />}
          </View>
        }
        ListEmptyComponent={
          <View style={HistoryStyles.card}>
            <Paragraph style={HistoryStyles.message}>
              You don’t have any history yet! When you log this exercise you’ll see your history here.
            </Paragraph>
          </View>
        }
        ListFooterComponent={
          shown.length < listed.length ? (
            <SecondaryButton text={`Show All (${listed.length} Records)`} onPress={() => setIsWhole(true)} />
          ) : undefined
        }
      />
      <LoggingInput />
    </LoggingScrollViewContext>
  );
}

/**
 * The history here is the server's answer, without the edited session that withEdited may add to
 * the list.
 */
type LiftProps = Pick<ExerciseHistoryProps, 'exercise' | 'user'> & { history: HistoryInstanceRecord[] };

function Lift({ exercise, user, history }: LiftProps) {
  // Read on its own line as hooks must run on every render, whether or not the graph is drawn.
  const hasActualGraph = useFeatureFlag()(FEATURES.ACTUAL_REP_MAX_GRAPH_V1);
  const { estimated, byReps } = exerciseTrends(history);
  // The graph of actual rep maxes stands below the first screen, which does not wait for it.
  const isFirstScreenDrawn = useDeferredValue(true, false);
  return (
    <>
      <WorkingMax userId={user.id} exerciseId={exercise.id} exerciseTitle={exercise.title} />
      <EstimatedOneRepMaxGraph points={estimated} />
      {hasActualGraph && isFirstScreenDrawn && <ActualRepMaxGraph pointsByReps={byReps} />}
    </>
  );
}

/** Between a touched cell and the keypad, which may stand on a bar of tabs. */
const ROOM_BELOW = 90;

/** Keeps the cell that is typed in above the keypad. */
function useHistoryScroll(keypadHeight: number) {
  const { height } = useColumnSize();
  const { bottom } = useSafeAreaInsets();
  const list = useRef<FlatList<HistoryInstanceRecord>>(null);
  // A ref and not state, so that scrolling doesn't render the list again.
  const offset = useRef(0);
  // The list scrolls to absolute offsets, so the distance is added to the last one reported. The
  // lower bound stops it at the top: from 40, a distance of -100 leads to 0 and not to -60.
  function scrollBy(distance: number, animated = false) {
    list.current?.scrollToOffset({
      offset: Math.max(0, offset.current + distance),
      animated: animated && !isMotionReduced(),
    });
  }
  return {
    list,
    scrolling: {
      scrollToCell(pageY: number) {
        // How far the cell lies below the lowest visible place. With a height of 800, a keypad of
        // 300 and an inset of 34, that place is 800 - 300 - 34 - 90 = 376, so a cell at 450 gives
        // 74.
        const hidden = pageY - (height - keypadHeight - bottom - ROOM_BELOW);
        // A cell that is already high enough leaves the list where it is.
        if (hidden > 0) scrollBy(hidden, true);
      },
      scrollBy,
    },
    scrollProps: {
      ref: list,
      scrollEventThrottle: 30,
      // The throttle spaces these events out, so the stored offset can lag slightly behind a
      // moving list.
      onScroll: ({ nativeEvent }: { nativeEvent: { contentOffset: { y: number } } }) => {
        offset.current = nativeEvent.contentOffset.y;
      },
    },
  };
}
