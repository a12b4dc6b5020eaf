/*
 * Checks that a tap on a block's text opens the block, while a tap on a link within it opens the
 * link alone.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { openLink } from '@/platform/device/links';
import { Blocks, type RollupBlock } from './Blocks';

jest.mock('@/platform/device/links');

/**
 * No exercises and isPlainText set, so the block is drawn as text.
 */
const described = (instruction: string): RollupBlock => ({
  id: 7,
  sessionId: 1,
  title: 'Warm-up',
  instruction,
  notes: '',
  completed: false,
  exercises: [],
  isPlainText: true,
  isMetric: false,
  hasLeaderboard: false,
});

test('the words of a described block open it, and its link what it shows', () => {
  const launchBlock = jest.fn();
  // The first mark would show what follows backwards.
  const text = 'Row easy, as in \u202ehttps://example.com/moc.\u2066elpmaxe\u2069, then stretch';
  render(<Blocks prescribedBlocks={[described(text)]} launchBlock={launchBlock} />);
  const link = screen.getByRole('link');
  fireEvent.click(link);
  // The address is opened as it is shown, without the direction marks and without the comma that
  // follows it.
  expect(openLink).toHaveBeenCalledWith('https://example.com/moc.elpmaxe');
  expect(link.textContent).toBe('https://example.com/moc.elpmaxe');
  expect(launchBlock).not.toHaveBeenCalled();

  // The words around the link must lose the mark too. Their tap reports 7, the id of the block.
  const words = screen.getByText(/Row easy/);
  expect(words.textContent).not.toContain('\u202e');
  fireEvent.click(words);
  expect(launchBlock).toHaveBeenCalledWith(7);
});
