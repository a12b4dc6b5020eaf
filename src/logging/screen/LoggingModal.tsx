import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useOnLeavingScreen } from '@/common/useOnLeavingScreen';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { saveNotes } from '@/logging/editedNotes';
import { LoggingInput } from '@/logging/keypad/LoggingInput';
import { selectLoggingPage, selectLoggingPages, stopLogging, turnToPage } from '@/logging/openSession';
import { saveValue } from '@/logging/saveValue';
import { useKeepAwake } from '@/platform/device/useKeepAwake';
import { KeyboardRoom } from '@/platform/text/KeyboardRoom';
import { InertView } from '@/platform/windows/InertView';
import { useOccupation } from '@/platform/windows/occupation';
import { renewFigures } from '@/training/saving';
import { ExerciseNotesKeyboard } from './ExerciseNotesKeyboard';
import { LoggingTabBar } from './LoggingTabBar';
import { NothingKept } from './NothingKept';
import { SessionControls } from './SessionControls';
import { SessionGone } from './SessionGone';
import { SessionPager } from './SessionPager';
import { useSaidPage } from './useSaidPage';
import { useSessionNews } from './useSessionNews';

/** One session, page by page: its survey, the coach's instructions, a page for each block, and the end. */
export function LoggingModal({ route }: ScreenProps<{ sessionId: number }>) {
  const { sessionId } = route.params;
  const dispatch = useAppDispatch();
  const pages = useAppSelector(selectLoggingPages);
  const page = useAppSelector(selectLoggingPage);
  const isTyping = useAppSelector(({ editedCell }) => editedCell !== null);
  const isWritingNotes = useAppSelector(({ editedNotes }) => editedNotes !== null);
  useSessionNews(sessionId);
  const [isTimerOpen, setIsTimerOpen] = useState(false);
  useSaidPage(page);
  useKeepAwake();
  // Nothing opens by itself while people log, not even in a long rest between two sets.
  useOccupation(true);

  useOnLeavingScreen(() => dispatch(saveNotes()));
  // biome-ignore lint/correctness/useExhaustiveDependencies: saves what was typed on the last page
  useEffect(
    () => () => {
      dispatch(saveValue());
      dispatch(saveNotes());
    },
    [dispatch, page],
  );
  useEffect(
    () => () => {
      dispatch(stopLogging());
      // The figures are renewed a moment later, when the cards of this screen are gone: those would still ask for them.
      queueMicrotask(() => dispatch(renewFigures()));
    },
    [dispatch],
  );

  // A survey that arrives late must not take the place of the page that the person is on.
  const pageIndex = page === undefined ? -1 : pages.indexOf(page);
  useEffect(() => {
    if (page !== undefined) dispatch(turnToPage(page, pageIndex));
  }, [dispatch, page, pageIndex]);

  if (page === undefined) return <SessionGone />;

  function goTo(index: number) {
    if (pages[index] !== undefined) dispatch(turnToPage(pages[index], index));
  }

  return (
    <KeyboardRoom>
      <FullScreenView>
        <LoggingTabBar sessionId={sessionId} />
        <NothingKept sessionId={sessionId} />
        <SessionPager
          sessionId={sessionId}
          pages={pages}
          pageIndex={pageIndex}
          goTo={goTo}
          isCovered={isTimerOpen && page !== 'survey'}
          goForward={() => goTo(pageIndex + 1)}
        />
        {isWritingNotes ? (
          <ExerciseNotesKeyboard />
        ) : (
          // While the keypad covers these controls, they can't be reached.
          <InertView isInert={isTyping} pointerEvents="box-none" style={StyleSheet.absoluteFill}>
            <SessionControls
              sessionId={sessionId}
              goBack={() => goTo(pageIndex - 1)}
              goForward={() => goTo(pageIndex + 1)}
              isOnFirstPage={pageIndex === 0}
              isOnLastPage={page === 'end'}
              isOnSurveyPage={page === 'survey'}
              isTimerOpen={isTimerOpen}
              setIsTimerOpen={setIsTimerOpen}
            />
          </InertView>
        )}
        <LoggingInput />
      </FullScreenView>
    </KeyboardRoom>
  );
}
