/*
 * Shows the survey's questions as pages in one scroll view. Each answer goes to the store at once
 * and starts a timer that scrolls to the next page, or after the last question announces the score
 * and calls goForward. The pages report their offsets and titles into refs, which the timer reads
 * when it fires. Leaving the survey or unmounting clears the timer.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AppDispatch, RootState } from '@/app/store';
import { COLORS } from '@/common/kit/look/theme';
import { setFeedback } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { selectLoggingPage } from '@/logging/openSession';
import { SMALL_HEIGHT } from '@/logging/screen/BottomCard';
import { isMotionReduced } from '@/platform/device/motion';
import type { Text } from '@/platform/text/Text';
import { HapticGenerator } from '@/platform/touch/haptics';
import { moveFocus } from '@/platform/touch/moveFocus';
import { setSurveyData } from '@/training/editing';
import { SurveyPage } from './SurveyPage';

const hygrometer = require('./hygrometer.png');
const SHOWN_ANSWER_MS = 600;

type PreWorkoutSurveyProps = { sessionId: number; goForward: () => void };

/** How ready the athlete is: a question at a time, and the next one by itself. */
export function PreWorkoutSurvey({ sessionId, goForward }: PreWorkoutSurveyProps) {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const survey = useAppSelector(({ training }) => training.surveyLookup[sessionId]);
  // While no survey is loaded the id is undefined and no questions are found, so the scroll view
  // stays empty.
  const questions = useAppSelector(({ training }) => training.questionLookup[survey?.surveyId]);
  const isShown = useAppSelector((state) => selectLoggingPage(state) === 'survey');
  const scrollView = useRef<React.ComponentRef<typeof ScrollView>>(null);
  // Zero until the scroll view has been laid out. The pages wait for it, because it is their least
  // height.
  const [height, setHeight] = useState(0);
  // Offsets are measured, not worked out as index times height, since a page with large text can
  // be taller than the window.
  const tops = useRef<number[]>([]);
  const titles = useRef<(React.ComponentRef<typeof Text> | null)[]>([]);

  // An answer shows for a moment before the next question comes. Whoever has left the survey by then is not moved on.
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(waiting.current), []);
  useEffect(() => {
    if (!isShown) clearTimeout(waiting.current);
  }, [isShown]);

  // With five questions, the answer to the last one (index 4) calls goTo(5). As 5 is not below 5,
  // the survey ends there.
  function goTo(index: number) {
    if (index < (questions?.length ?? 0)) {
      scrollView.current?.scrollTo({ y: tops.current[index], animated: !isMotionReduced() });
      // Otherwise the focus would stay on the old answer, and the next key would change it.
      moveFocus({ current: titles.current[index] });
      return;
    }
    dispatch(announceReadiness(sessionId));
    goForward();
  }

  function answer(index: number, questionId: number, answerId: number) {
    HapticGenerator?.generate('impact');
    dispatch(setSurveyData(sessionId, questionId, answerId));
    // A second tap within the wait starts it anew: taps at 0 and 400 ms lead to one move, at 1000
    // ms. Without this the survey would move twice.
    clearTimeout(waiting.current);
    waiting.current = setTimeout(() => goTo(index + 1), SHOWN_ANSWER_MS);
  }

  return (
    <ScrollView
      ref={scrollView}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[styles.page, { marginBottom: SMALL_HEIGHT + bottom }]}
    >
      {height > 0 &&
        questions?.map((question, index) => (
          <SurveyPage
            key={question.id}
            titleRef={(title) => {
              titles.current[index] = title;
            }}
            onLayout={({ nativeEvent }) => {
              tops.current[index] = nativeEvent.layout.y;
            }}
            question={question}
            selected={survey.questions.find(({ id }) => id === question.id)?.selected[0]}
            height={height}
            answer={(answerId) => answer(index, question.id, answerId)}
          />
        ))}
    </ScrollView>
  );
}

/**
 * A thunk, so the score is read from the store when the survey ends and not from an earlier
 * render. Without a survey or a score it says 0.
 */
const announceReadiness = (sessionId: number) => (dispatch: AppDispatch, getState: () => RootState) => {
  const score = getState().training.surveyLookup[sessionId]?.averageReadinessScore ?? 0;
  dispatch(
    setFeedback(
      "Let's do this!",
      `Your Readiness score is ${score}`,
      'custom',
      null,
      { padding: 16, flexDirection: 'row', backgroundColor: COLORS.G400 },
      hygrometer,
    ),
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: COLORS.WHITE } });
