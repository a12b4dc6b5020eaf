/*
 * Lays the pages of a session side by side in a scroll view and keeps it in step with the page
 * index, which the parent owns. The paging hook takes that index and calls back when scrolling
 * leads to another page. Pages other than the current one are inert, and the whole pager is while
 * the timer covers it.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { LazyPage } from '@/common/kit/screens/LazyPage';
import { usePagedScroll } from '@/common/kit/screens/usePagedScroll';
import { SessionInstructionsCard } from '@/logging/cards/SessionInstructionsCard';
import { EndOfSession } from '@/logging/finish/EndOfSession';
import type { LoggingPage } from '@/logging/openSession';
import { PreWorkoutSurvey } from '@/logging/survey/PreWorkoutSurvey';
import { InertView } from '@/platform/windows/InertView';
import { BlockPage } from './BlockPage';

type SessionPagerProps = {
  sessionId: number;
  pages: LoggingPage[];
  pageIndex: number;
  goTo: (index: number) => void;
  goForward: () => void;
  /** The open timer lies over the pages. */
  isCovered: boolean;
};

export function SessionPager({ sessionId, pages, pageIndex, goTo, goForward, isCovered }: SessionPagerProps) {
  const { width, nearest, hasSettled, scrollViewProps } = usePagedScroll(pageIndex, goTo);

  function draw(page: LoggingPage) {
    switch (page) {
      case 'survey':
        return <PreWorkoutSurvey sessionId={sessionId} goForward={goForward} />;
      case 'instructions':
        return <SessionInstructionsCard sessionId={sessionId} goForward={goForward} />;
      case 'end':
        return <EndOfSession sessionId={sessionId} />;
      // The named pages are handled above, so what is left is a number, the id of a block.
      default:
        return <BlockPage blockId={page} />;
    }
  }

  // The pages beside the nearest one count as near only once scrolling has settled: with the
  // nearest at index 2, those are 1, 2 and 3. While it moves, only the current page is marked, as
  // open.
  return (
    <InertView isInert={isCovered} style={styles.pager}>
      <ScrollView {...scrollViewProps} role="group" aria-label="Session" style={styles.pager}>
        {pages.map((page, index) => (
          <InertView key={page} isInert={index !== pageIndex} style={{ width }}>
            <LazyPage isOpen={index === pageIndex} isNear={hasSettled && Math.abs(index - nearest) <= 1}>
              {draw(page)}
            </LazyPage>
          </InertView>
        ))}
      </ScrollView>
    </InertView>
  );
}

const styles = StyleSheet.create({ pager: { flex: 1 } });
