import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { SafeAreaProvider } from 'react-native-safe-area-context';

type ScreenLayoutProps = { options: NativeStackNavigationOptions; children: React.ReactElement };

/**
 * For the `screenLayout` of every stack navigator. A modal screen is a sheet on iOS, which ends below the status bar:
 * it measures for itself what it has to keep clear of.
 */
export const screenLayout = ({ options, children }: ScreenLayoutProps) =>
  options.presentation === 'modal' ? <SafeAreaProvider>{children}</SafeAreaProvider> : children;
