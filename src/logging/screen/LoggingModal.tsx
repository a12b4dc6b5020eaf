import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { saveNotes } from '@/logging/editedNotes';
import { selectLoggingPage, selectLoggingPages, stopLogging, turnToPage } from '@/logging/openSession';
import type { LoggingRoutes } from '@/logging/routes';
import { useKeepAwake } from '@/platform/useKeepAwake';
import { LoggingTabBar } from './LoggingTabBar';
import { SessionControls } from './SessionControls';
import { SessionGone } from './SessionGone';
import { SessionPager } from './SessionPager';

/** One session, page by page: its survey, the coach's instructions, a page for each block, and the end. */
export function LoggingModal({ route }: NativeStackScreenProps<LoggingRoutes, 'LoggingModal'>) {
  const { sessionId } = route.params;
  const dispatch = useAppDispatch();
  const pages = useAppSelector(selectLoggingPages);
  const page = useAppSelector(selectLoggingPage);
  useKeepAwake();

  useEffect(
    () => () => {
      dispatch(saveNotes());
      dispatch(stopLogging());
    },
    [dispatch],
  );

  // A survey that arrives late must not take the place of the page that the person is on.
  useEffect(() => {
    if (page !== undefined) dispatch(turnToPage(page));
  }, [dispatch, page]);

  if (page === undefined) return <SessionGone />;

  const pageIndex = pages.indexOf(page);
  function goTo(index: number) {
    dispatch(saveNotes());
    if (pages[index] !== undefined) dispatch(turnToPage(pages[index]));
  }

  return (
    <FullScreenView>
      <LoggingTabBar sessionId={sessionId} />
      <SessionPager
        sessionId={sessionId}
        pages={pages}
        pageIndex={pageIndex}
        goTo={goTo}
        goForward={() => goTo(pageIndex + 1)}
      />
      <SessionControls
        sessionId={sessionId}
        goBack={() => goTo(pageIndex - 1)}
        goForward={() => goTo(pageIndex + 1)}
        isOnFirstPage={pageIndex === 0}
        isOnLastPage={page === 'end'}
        isOnSurveyPage={page === 'survey'}
      />
    </FullScreenView>
  );
}
