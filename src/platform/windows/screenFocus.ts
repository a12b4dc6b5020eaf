import type { NavigationContainerRefWithCurrent, ParamListBase } from '@react-navigation/native';

/** Phones take a screen reader to each new screen by themselves. */
export function moveFocusWithScreens(_navigation: NavigationContainerRefWithCurrent<ParamListBase>) {}
