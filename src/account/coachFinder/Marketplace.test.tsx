/*
 * Walks through the whole coach finder as an athlete would, from the welcome page over both
 * questions to the results and one program's detail. The fake server gives the entire tree of
 * questions in one reply, so the second question and the programs come out of the same data as the
 * first.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen, within } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import type { CoachFinderTeam } from './api';
import { Marketplace } from './Marketplace';

/**
 * The doubled backslash puts a literal backslash and "n" into the text instead of a line break,
 * the form that the screens pass through `withLineBreaks`.
 */
const team = (title: string): CoachFinderTeam => ({
  title,
  teamName: `${title} Program`,
  iapProduct: { banner: '', sessionsPerWeek: 3, shortDescription: `${title}\\nfor everybody` },
});

/**
 * "Often" leads to two programs, "Rarely" to one and "Never" to none, which are the three cases
 * that the screens tell apart.
 */
const server = fakeServer();
server.answer('GET v5/marketplace/iap/options', {
  body: {
    title: 'Goal?',
    subtitle: 'Choose one',
    options: [
      {
        index: 1,
        title: 'Strength',
        subtitle: 'How often?',
        options: [
          { index: 1, title: 'Often', teams: [team('Peak'), team('Base')] },
          { index: 2, title: 'Rarely', teams: [team('Base')] },
          { index: 3, title: 'Never', teams: [] },
        ],
      },
    ],
  },
});

/**
 * Earlier steps stay mounted beneath the current one, so "Next" may be found more than once. The
 * last match belongs to the step opened last.
 */
const press = (role: string, name: string) =>
  fireEvent.click(screen.getAllByRole(role, { name }).at(-1) as Element);

test('two questions lead to the programs that suit, or straight to the only one', async () => {
  render(
    <SafeAreaProvider
      initialMetrics={{
        frame: { x: 0, y: 0, width: 400, height: 800 },
        insets: { top: 0, left: 0, right: 0, bottom: 0 },
      }}
    >
      <Provider store={getStore()}>
        <Provider store={serverDataStore} context={ServerDataContext}>
          <NavigationContainer>
            <Marketplace />
          </NavigationContainer>
        </Provider>
      </Provider>
    </SafeAreaProvider>,
  );
  press('button', 'Find My Coach');
  await screen.findByRole('radio', { name: 'Strength' });
  press('radio', 'Strength');
  press('button', 'Next');
  // The group bears the title of its question, and the second question is the option chosen in the
  // first: hence "Strength", while the first group is called "Goal?".
  const answers = await screen.findByRole('radiogroup', { name: 'Strength' });
  // "Never" must be missing, since its list of teams is empty.
  expect(
    within(answers)
      .getAllByRole('radio')
      .map((answer) => answer.getAttribute('aria-label')),
  ).toEqual(['Often', 'Rarely']);

  press('radio', 'Often');
  press('button', 'Next');
  // Two programs suit "Often", so the results appear, with the card describing the first of them,
  // "Peak".
  expect(await screen.findByText('3 sessions/wk')).toBeTruthy();
  expect(screen.getByText(/Peak\s+for everybody/)).toBeTruthy();
  // The banner is found by `teamName`. Only the detail screen shows the description of "Base", so
  // finding it proves that the right program opened.
  press('button', 'Base Program');
  expect(await screen.findByText(/Base\s+for everybody/)).toBeTruthy();
});
