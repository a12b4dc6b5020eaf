import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

/** Names the screen after what has loaded. */
export function useHeaderTitle(title = '') {
  const navigation = useNavigation();
  useLayoutEffect(() => navigation.setOptions({ title: title.trim().toUpperCase() }), [navigation, title]);
}
