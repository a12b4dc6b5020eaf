import { View } from 'react-native';

/** The browser knows no `hitSlop`: this unseen part of the button takes the touches around it. */
export function TouchReach({ reach }: { reach: number }) {
  return <View style={{ position: 'absolute', top: -reach, right: -reach, bottom: -reach, left: -reach }} />;
}
