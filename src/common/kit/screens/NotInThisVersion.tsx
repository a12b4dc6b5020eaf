import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { EmptyState } from './EmptyState';
import { RouterOptions } from './RouterOptions';

/** Stands in for a screen that is still to come, under its title and with the way back. */
export function NotInThisVersion({ title }: { title: string }) {
  const navigation = useNavigation();
  useLayoutEffect(() => {
    navigation.setOptions({ ...RouterOptions.header, headerShown: true, title });
  }, [navigation, title]);
  return (
    <EmptyState
      icon="progress-wrench"
      headerText="Not here yet"
      subText="This part of the app is not in this version yet."
    />
  );
}
