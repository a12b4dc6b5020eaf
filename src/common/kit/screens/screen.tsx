import type { NavigatorScreenParams, ParamListBase } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
  type NativeStackNavigationProp,
} from '@react-navigation/native-stack';
import { Component, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton } from '@/common/kit/buttons/BackButton';
import { ROOM_BEFORE_BACK_BUTTON } from '@/platform/windows/titleBar';
import { lazyScreen, type ScreenFunction } from './lazyScreen';
import { RouterOptions } from './RouterOptions';
import { screenLayout } from './screenLayout';

/** What a screen is given. Its parameters are ids: a copy of a record would be old as soon as somebody changes it. */
export type ScreenProps<Params extends object | undefined = undefined> = {
  route: Readonly<{ key: string; name: string; params: Params }>;
  /** To open another screen take `useNavigation`, which knows them all. */
  navigation: Pick<NativeStackNavigationProp<ParamListBase>, 'goBack' | 'isFocused' | 'setOptions'>;
};

type Screen<Props> = {
  component: ComponentType<Props>;
  options?: NativeStackNavigationOptions;
  initialParams?: object;
};

type LazyScreen<Props> = Screen<Props> & {
  /** Loads its script ahead; answers whether it is there. */
  preload: () => Promise<boolean>;
};

// biome-ignore lint/suspicious/noExplicitAny: each screen has parameters of its own.
type ScreenList = Record<string, Screen<any>>;

/** The parameters with which each screen of a list is opened, as the screens themselves declare them. */
export type ParamsOf<List extends ScreenList> = {
  [Name in keyof List]: List[Name] extends Screen<infer Props>
    ? Props extends { route: { params: infer Params } }
      ? Params
      : undefined
    : never;
};

/**
 * An entry of a feature's `screens.ts`: where the screen's code is, the component's name there, and what is special
 * about its header or the way it opens. The screens of one list come in one script, when the first of them is shown.
 */
export function screen<Name extends string, Props extends object>(
  load: () => Promise<Record<Name, ScreenFunction<Props>>>,
  name: Name,
  options?: NativeStackNavigationOptions,
): LazyScreen<Props> {
  const component = lazyScreen(
    load,
    name,
    options?.headerShown === false && options.gestureEnabled !== false,
  );
  return { component, options, preload: component.preload };
}

const { Navigator, Screen: Route } = createNativeStackNavigator();

const styles = StyleSheet.create({ back: { marginLeft: ROOM_BEFORE_BACK_BUTTON } });

const stackOptions: NativeStackNavigationOptions = {
  ...RouterOptions.header,
  headerLeft: ({ canGoBack }) =>
    canGoBack ? (
      <View style={styles.back}>
        <BackButton />
      </View>
    ) : null,
};

/** Screens that open over one another. All stacks have this header and this layout; the first of the list opens first. */
export const ScreenStack = ({ screens }: { screens: ScreenList }) => (
  <Navigator screenOptions={stackOptions} screenLayout={screenLayout}>
    {Object.entries(screens).map(([name, { component, options, initialParams }]) => (
      <Route key={name} {...{ name, component, options, initialParams }} />
    ))}
  </Navigator>
);

type StackProps<List extends ScreenList> = {
  route: { params: NavigatorScreenParams<ParamsOf<List>> | undefined };
};

/** An entry that is a stack of its own. */
// biome-ignore lint/suspicious/noExplicitAny: as above.
export function stack<List extends Record<string, LazyScreen<any>>>(
  screens: List,
  options?: NativeStackNavigationOptions,
): LazyScreen<StackProps<List>> {
  const [first] = Object.values(screens);
  return {
    component: class Stack extends Component<StackProps<List>> {
      override render() {
        return <ScreenStack screens={screens} />;
      }
    },
    options: { headerShown: false, ...options },
    preload: first.preload,
  };
}
