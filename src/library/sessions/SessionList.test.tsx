/*
 * Checks that the list of templates follows a copy and a deletion by itself, without fetching the
 * list anew. The real screen runs in a navigation stack with both stores, against a fake server.
 * Menus and alerts are not pressed on screen: the test takes them from `actionSheets` and `alerts`
 * and calls their handlers.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { userInitialized } from '@/core/user/user';
import { actionSheets } from '@/platform/windows/actionSheet';
import { alerts } from '@/platform/windows/dialog';
import { SessionList } from './SessionList';

const server = fakeServer();

/** Chooses from the menu of the first template. */
async function choose(option: string) {
  // All templates here have the same title, so several menus can match; the first is taken.
  const [menu] = await screen.findAllByLabelText('Menu of Legs');
  // A menu may still be busy with the choice before, so the click waits until it is not.
  await waitFor(() => expect(menu.getAttribute('aria-busy')).not.toBe('true'));
  fireEvent.click(menu);
  const sheet = actionSheets.current();
  if (!sheet) throw new Error('No menu has opened');
  // The sheet is removed by hand before its handler runs, so that the next call does not find this
  // one again.
  actionSheets.remove(sheet.key);
  await act(async () => sheet.onSelect(sheet.options.indexOf(option)));
}

test('a copied template is listed, and a deleted one is not, though the list does not load again', async () => {
  const template = { id: 900, title: 'Legs', instruction: '' };
  server.answer('GET v5/personalCalendar/sessions/templates', { body: [template] }, { isLost: true });
  // The copy differs from its original only in its id, 901 in place of 900. Both therefore carry
  // the label "Menu of Legs", and counting that label counts the templates.
  server.answer('POST v5/workouts/900/duplicate', { body: { ...template, id: 901 } });
  getStore().dispatch(userInitialized({ id: 1, isCoach: true }));
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <NavigationContainer>
          <ScreenStack screens={{ Sessions: { component: SessionList } }} />
        </NavigationContainer>
      </Provider>
    </Provider>,
  );
  await choose('Duplicate');
  await waitFor(() => expect(screen.getAllByLabelText('Menu of Legs')).toHaveLength(2));

  await choose('Delete');
  // The deletion asks first; the alert's second button is the one that confirms. The count then
  // falls from two to one.
  await act(async () => alerts.current()?.buttons[1].onPress?.());
  await waitFor(() => expect(screen.getAllByLabelText('Menu of Legs')).toHaveLength(1));
});
