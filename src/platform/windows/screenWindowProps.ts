import type { NavigationAction, NavigationProp, ParamListBase } from '@react-navigation/native';

export type ScreenWindowProps = {
  navigation: NavigationProp<ParamListBase>;
  isModal: boolean;
  /** Takes up a change of screens that had to wait until this one was gone. */
  resume: (action: NavigationAction) => void;
  children: React.ReactElement;
};
