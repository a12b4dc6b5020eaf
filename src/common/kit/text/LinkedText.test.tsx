/*
 * Checks where a web address ends within a sentence: closing punctuation and unpaired brackets
 * stay outside the link, a pair such as `_(lift)` belongs to it.
 */
import { render, screen } from '@testing-library/react';
import { LinkedText } from './LinkedText';

test.each([
  ['Watch https://example.com/squat?a=1, then train.', 'https://example.com/squat?a=1'],
  ['(more on www.example.com/squat)', 'www.example.com/squat'],
  ['See https://example.com/Snatch_(lift).', 'https://example.com/Snatch_(lift)'],
  ['(https://example.com/Snatch_(lift)/how)', 'https://example.com/Snatch_(lift)/how'],
  ['(https://example.com/Snatch_(lift))', 'https://example.com/Snatch_(lift)'],
])('the link of “%s”', (text, link) => {
  const { container } = render(<LinkedText text={text} />);
  // `getByRole` also fails when there is more than one link.
  expect(screen.getByRole('link').textContent).toBe(link);
  // Splitting the text may neither lose nor double a character.
  expect(container.textContent).toBe(text);
});
