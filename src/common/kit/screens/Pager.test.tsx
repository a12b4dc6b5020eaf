/*
 * Turns a `Pager` through a bar whose text shows the active index. Timers are faked because the
 * pager places its pages in a timeout.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { Pager, type PagerBarProps } from './Pager';

const Bar = ({ goToPage, activeTab }: Partial<PagerBarProps>) => (
  <Text onPress={() => goToPage?.(1)}>{`Tab ${activeTab}`}</Text>
);

const pages = (initialPageIndex: number, cardWidth = 300) => (
  <Pager initialPageIndex={initialPageIndex} cardWidth={cardWidth} barComponent={<Bar />} useSetPageIndex>
    <Text>Athletes</Text>
    <Text>Teams</Text>
    <Text>Programs</Text>
  </Pager>
);

test('a page that was chosen stays, also when the pages get their place later', () => {
  jest.useFakeTimers();
  const { rerender } = render(pages(0));
  const settle = () => act(() => jest.runAllTimers());
  fireEvent.click(screen.getByText('Tab 0'));
  settle();
  screen.getByText('Tab 1');
  // A new width places the pages again, and must return to the chosen page 1, not the initial 0.
  rerender(pages(0, 600));
  settle();
  screen.getByText('Tab 1');
  // A new initial index overrides the earlier choice.
  rerender(pages(2, 600));
  settle();
  screen.getByText('Tab 2');
});
