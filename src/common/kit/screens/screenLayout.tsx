import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { navigationRef } from '@/core/navigation';
import { ScreenWindow } from '@/platform/windows/ScreenWindow';

type ScreenLayoutProps = {
  options: NativeStackNavigationOptions;
  navigation: NavigationProp<ParamListBase>;
  children: React.ReactElement;
};

/**
 * For the `screenLayout` of every stack navigator. A modal screen is a sheet on iOS, which ends below the status bar:
 * it measures for itself what it has to keep clear of.
 */
export const screenLayout = ({
  options: { presentation = 'card' },
  navigation,
  children,
}: ScreenLayoutProps) => (
  <ScreenWindow navigation={navigation} isModal={presentation !== 'card'} resume={navigationRef.dispatch}>
    {presentation === 'modal' ? <SafeAreaProvider>{children}</SafeAreaProvider> : children}
  </ScreenWindow>
);
