/*
 * Renders pictures through Avatar to check which addresses are loaded and what stands in for a
 * picture that fails.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Avatar } from './Avatar';

test.each([
  ['https://vantorix.example/ana.png', true],
  ['http://localhost/ana.png?via=https://', true],
  ['file:///photos/ana.png', true],
  ['http://vantorix.example/ana.png', false],
  ['', false],
  [null, false],
])('the picture at %j is loaded: %s', (url, isLoaded) => {
  render(<Avatar url={url} alt="Ana Ruiz" />);
  const picture = screen.getByRole('img', { name: 'Ana Ruiz' });
  expect(picture.getAttribute('src')).toBe(isLoaded ? url : null);
});

test('a picture that does not load leaves its place to the drawing', () => {
  render(<Avatar url="https://vantorix.example/gone.png" alt="Ana Ruiz" />);
  fireEvent.error(screen.getByRole('img', { name: 'Ana Ruiz' }));
  // Queried anew, because an img element cannot hold the svg.
  expect(screen.getByRole('img', { name: 'Ana Ruiz' }).querySelector('svg')).not.toBeNull();
});
