import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

/** Names the screen after what has loaded. */
export function useHeaderTitle(title?: string) {
  const navigation = useNavigation();
  useLayoutEffect(() => {
    if (title) navigation.setOptions({ title: title.trim().toUpperCase() });
  }, [navigation, title]);
}
