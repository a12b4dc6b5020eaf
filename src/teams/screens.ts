/*
 * Registers the screens about teams and programs, grouped by the part of the app that shows them.
 * Each module sits behind an import function, so it is loaded when that function is called and not
 * along with this map.
 */
import { screen, stack } from '@/common/kit/screens/screen';

/**
 * Defined once because three groups offer it. The key is the route's name: the list of teams
 * navigates to `CreateTeam`.
 */
const CreateTeam = screen(() => import('./inviting/CreateTeam'), 'CreateTeam', {
  presentation: 'modal',
  animation: 'slide_from_bottom',
  title: 'CREATE TEAM',
});

/**
 * The route keeps the name `MyProgramming`, although the module is called `MyTraining`; navigation
 * goes by the former.
 */
const MyProgramming = screen(() => import('./memberships/MyTraining'), 'MyTraining', {
  title: 'MY TRAINING',
});

export const teamScreens = {
  root: {
    AccessCodeEntry: screen(() => import('./joining/AccessCodeEntry'), 'AccessCodeEntry', {
      headerShown: false,
    }),
    AccessCodeConfirmation: screen(
      () => import('./joining/AccessCodeConfirmation'),
      'AccessCodeConfirmation',
      {
        headerShown: false,
      },
    ),
    PlaceProgram: screen(() => import('./joining/PlaceProgram'), 'PlaceProgram', { headerShown: false }),
  },
  calendar: {
    CalendarSwitcher: screen(() => import('./CalendarSwitcher'), 'CalendarSwitcher', {
      presentation: 'modal',
      animation: 'slide_from_bottom',
      title: 'CALENDARS',
    }),
    InviteAthlete: stack(
      {
        StepOne: screen(() => import('./inviting/InviteAthlete'), 'InviteAthlete', { headerShown: false }),
        StepTwo: screen(() => import('./inviting/InviteAthleteTwo'), 'InviteAthleteTwo', {
          headerShown: false,
        }),
      },
      { presentation: 'modal', animation: 'slide_from_bottom' },
    ),
    CreateTeam,
    MyProgramming,
  },
  library: { CreateTeam },
  account: { CreateTeam, MyProgramming },
};
