/*
 * Draws the app's windows by themselves, without server or login, and checks their order: what
 * closes first, what has to wait, and who gets the keyboard. Each test opens and closes windows by
 * drawing the same tree again with other flags, then waits until a text can be touched, since a
 * window may be drawn before it is in reach.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { focusField } from '@/platform/text/focusField';
import { TextInput } from '@/platform/text/TextInput';
import { NoticeLayer } from '@/platform/windows/NoticeLayer';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { TopLayer } from '@/platform/windows/TopLayer';
import { showSystemWindow } from '@/platform/windows/windows';
import { device } from './device/device';
import { isInReach } from './device/touch';

/**
 * No match gives an empty list and so false, which makes it try again; with several matches, one
 * in reach is enough.
 */
const inReach = (text: string) =>
  waitFor(() => expect(screen.queryAllByText(text).some(isInReach)).toBe(true));

type Field = React.ComponentRef<typeof TextInput>;

/**
 * Closing does nothing here: the menu goes only when a test draws without it.
 */
const Menu = () => (
  <TopLayer label="Menu" onClose={() => {}}>
    <Text>menu</Text>
  </TopLayer>
);

test('a window closes after those inside it, and the next one opens after that', async () => {
  const draw = (isOpen: boolean) => (
    <>
      <SlidingModal visible={isOpen}>
        <SlidingModal visible>
          <Text>inside</Text>
        </SlidingModal>
      </SlidingModal>
      <SlidingModal visible={!isOpen}>
        <Text>next</Text>
      </SlidingModal>
    </>
  );
  await render(draw(true));
  await inReach('inside');
  // Both outer windows change in the same draw, while the inner one keeps `visible` and has to go
  // with its parent.
  await screen.rerender(draw(false));
  await inReach('next');
});

test('a field has the keyboard once the menu above it is gone, and the last one asked for wins', async () => {
  const [first, last] = [createRef<Field>(), createRef<Field>()];
  const draw = (hasMenu: boolean) => (
    <>
      <SlidingModal visible>
        <TextInput ref={first} />
        <TextInput ref={last} />
        <Text>form</Text>
      </SlidingModal>
      {hasMenu && <Menu />}
    </>
  );
  await render(draw(false));
  await inReach('form');
  await screen.rerender(draw(true));
  await inReach('menu');
  await screen.rerender(draw(false));
  // Asked for right after the menu is taken out, without waiting for it to be gone; the second
  // request has to replace the first.
  focusField(first);
  focusField(last);
  // Compared as a boolean, so that a failed try doesn't print whole component instances.
  await waitFor(() => expect(Object.is(device.keyboard.field, last.current)).toBe(true));
});

test('what the system shows waits for the menu that it was chosen in, and a dialog waits for it', async () => {
  const chosen = Promise.withResolvers<string>();
  const open = jest.fn(() => chosen.promise);
  await render(<Menu />);
  await inReach('menu');
  // Not awaited yet: the answer can't come before `chosen` is resolved below.
  const answer = showSystemWindow(open);
  // That something doesn't happen can't be waited for, so it gets 50 ms in which it could wrongly
  // open.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(open).not.toHaveBeenCalled();

  await screen.rerender(<Text>screen</Text>);
  await waitFor(() => expect(open).toHaveBeenCalled());
  await screen.rerender(<Menu />);
  expect(screen.queryByText('menu')).toBeNull();
  chosen.resolve('a picture');
  expect(await answer).toBe('a picture');
  // The answer arrives before the menu is drawn, which follows only afterwards.
  expect(screen.queryByText('menu')).toBeNull();
  await inReach('menu');
});

test('a message shows in front of whatever is open, and stays when that closes', async () => {
  const draw = (isOpen: boolean, hasMenu: boolean) => (
    <>
      <NoticeLayer>
        <Text>saved</Text>
      </NoticeLayer>
      <SlidingModal visible={isOpen}>
        <Text>form</Text>
      </SlidingModal>
      {hasMenu && <Menu />}
    </>
  );
  await render(draw(false, false));
  for (const [isOpen, hasMenu, text] of [
    [true, false, 'form'],
    [true, true, 'menu'],
    [false, false, 'saved'],
  ] as const) {
    // The last row closes the form and the menu at once, and the message has to outlast both.
    await screen.rerender(draw(isOpen, hasMenu));
    await inReach(text);
    await inReach('saved');
    // `inReach` would accept a second copy, so the count proves that the message isn't drawn once
    // per window.
    expect(screen.queryAllByText('saved')).toHaveLength(1);
  }
});
