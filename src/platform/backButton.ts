import type { NavigationContainerRefWithCurrent, ParamListBase } from '@react-navigation/native';

/** Phones have a back button of their own, which the toolkit follows. */
export function followBackButton(_navigation: NavigationContainerRefWithCurrent<ParamListBase>) {}
