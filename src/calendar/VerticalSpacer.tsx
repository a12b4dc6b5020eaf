/*
 * An empty view, one padding step high, to separate neighbours.
 */
import { View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/layout';

export function VerticalSpacer() {
  return <View style={{ height: PADDING_INCREMENT }} />;
}
