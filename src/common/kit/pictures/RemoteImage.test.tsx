/*
 * Renders `Avatar` and finds it by its image role and name, to check which addresses end up in a
 * `src` and when a failed picture gives way to a drawing.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { OnlineContext } from '@/common/OnlineContext';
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
  // For a refused address the element with the role and name is still there but has no `src`, so
  // the attribute reads as null.
  expect(picture.getAttribute('src')).toBe(isLoaded ? url : null);
});

test('a picture that does not load leaves its place to the drawing, until the signal is back', () => {
  const draw = (online: boolean) => (
    <OnlineContext value={{ online }}>
      <Avatar url="https://vantorix.example/ana.png" alt="Ana Ruiz" />
    </OnlineContext>
  );
  const { rerender } = render(draw(false));
  const picture = () => screen.getByRole('img', { name: 'Ana Ruiz' });
  fireEvent.error(picture());
  expect(picture().querySelector('svg')).not.toBeNull();
  // The address stays the same and `online` alone changes, which is enough to have the picture
  // tried again.
  rerender(draw(true));
  expect(picture().querySelector('svg')).toBeNull();
});
