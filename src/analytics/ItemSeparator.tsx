import { View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

/** Parts the blocks of a screen. */
export const ItemSeparator = () => (
  <View style={{ width: '100%', height: PADDING_INCREMENT, backgroundColor: COLORS.BACKGROUND }} />
);
