import { ScrollView, StyleSheet } from 'react-native';
import { LazyPage } from '@/common/kit/screens/LazyPage';
import { usePagedScroll } from '@/common/kit/screens/usePagedScroll';
import { InertView } from '@/platform/windows/InertView';

type DayPagerProps = {
  /** Keyed by their days, and whose they are. */
  pages: { key: string; page: React.ReactNode }[];
  pageIndex: number;
  onPageChange: (index: number) => void;
};

/** The day pages of one week. */
export function DayPager({ pages, pageIndex, onPageChange }: DayPagerProps) {
  const { width, nearest, hasSettled, scrollViewProps } = usePagedScroll(pageIndex, onPageChange);
  return (
    <ScrollView {...scrollViewProps} aria-label="Days" keyboardDismissMode="on-drag" style={styles.pager}>
      {pages.map(({ key, page }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a browser turns to another page when the open one's place goes
        <InertView key={index} isInert={index !== pageIndex} style={{ width }}>
          <LazyPage
            key={key}
            isOpen={index === pageIndex}
            isNear={hasSettled && Math.abs(index - nearest) <= 1}
          >
            {page}
          </LazyPage>
        </InertView>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ pager: { flex: 1 } });
