/*
 * Sets up the native stack for logging a session, which opens on `LoggingModal`. The first screen,
 * the instructions and the reflection are imported directly, while the other four go through
 * `lazyScreen` with an import function and a component name. The navigator gives its screens a
 * shared header with a back button, and a screen's own options override that, as `LoggingModal`
 * does by hiding it.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { BackButton } from '@/common/kit/buttons/BackButton';
import { lazyScreen } from '@/common/kit/screens/lazyScreen';
import { RouterOptions } from '@/common/kit/screens/RouterOptions';
import { screenLayout } from '@/common/kit/screens/screenLayout';
import { Instructions } from './cards/Instructions';
import { SessionReflection } from './finish/SessionReflection';
import type { LoggingRoutes } from './routes';
import { LoggingModal } from './screen/LoggingModal';

const Calculator = lazyScreen(() => import('@/history/calculator/Calculator'), 'Calculator');
const SwapExerciseSelectionList = lazyScreen(
  () => import('./adding/SwapExerciseSelectionList'),
  'SwapExerciseSelectionList',
);
/**
 * Loads the list from `./adding`, not the component of the same name directly in this folder. It
 * is registered below as `AddExerciseSelectionList`, and that is the name to navigate to.
 */
const ExerciseSelectionSearchList = lazyScreen(
  () => import('./adding/ExerciseSelectionSearchList'),
  'ExerciseSelectionSearchList',
);
const BlockLeaderboard = lazyScreen(
  () => import('@/leaderboard/blocks/BlockLeaderboard'),
  'BlockLeaderboard',
);

/**
 * The route type ties each screen's name and params to `LoggingRoutes`, so a new screen needs an
 * entry there too.
 */
const Stack = createNativeStackNavigator<LoggingRoutes>();

/**
 * `as const` keeps the literal type; widened to `string`, the value would not fit the navigator's
 * options.
 */
const SLIDES_UP = { animation: 'slide_from_bottom' } as const;
const SLIDES_UP_AS_MODAL = { ...SLIDES_UP, presentation: 'modal' } as const;

/** The screens in which a session is logged. */
export function Logging() {
  return (
    <Stack.Navigator
      initialRouteName="LoggingModal"
      screenLayout={screenLayout}
      screenOptions={{ ...RouterOptions.header, headerLeft: () => <BackButton /> }}
    >
      <Stack.Screen
        name="LoggingModal"
        component={LoggingModal}
        options={{ ...SLIDES_UP, headerShown: false }}
      />
      <Stack.Screen
        name="Calculator"
        component={Calculator}
        options={{ ...SLIDES_UP_AS_MODAL, title: '% CALCULATOR' }}
      />
      <Stack.Screen name="Instructions" component={Instructions} options={SLIDES_UP_AS_MODAL} />
      <Stack.Screen
        name="SwapExerciseSelectionList"
        component={SwapExerciseSelectionList}
        options={{ title: 'EXERCISE SWAP' }}
      />
      <Stack.Screen
        name="AddExerciseSelectionList"
        component={ExerciseSelectionSearchList}
        options={{ title: 'EXERCISES' }}
      />
      <Stack.Screen name="BlockLeaderboard" component={BlockLeaderboard} options={{ title: 'LEADERBOARD' }} />
      <Stack.Screen
        name="SessionReflection"
        component={SessionReflection}
        options={{ presentation: 'modal', title: '' }}
      />
    </Stack.Navigator>
  );
}
