/*
 * Renders App and expects the text "Vantorix" to be there at once.
 */
import { render, screen } from '@testing-library/react';
import { App } from './App';

test('renders', () => {
  render(<App />);
  expect(screen.getByText('Vantorix')).toBeTruthy();
});
