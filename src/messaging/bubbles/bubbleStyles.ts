import { StyleSheet } from 'react-native';
import { PADDING_INCREMENT, SCREEN_WIDTH } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

/** The widest that a message grows: beside it there is room for a face and both margins. */
export const MAX_BUBBLE_WIDTH = Math.min(SCREEN_WIDTH - 120, 400);

export const BubbleStyles = StyleSheet.create({
  attachment: {
    width: MAX_BUBBLE_WIDTH,
    overflow: 'hidden',
    marginLeft: PADDING_INCREMENT,
    borderRadius: 16,
    backgroundColor: COLORS.BACKGROUND_GRAY,
  },
  // A picture that is wider than on a phone is also higher, so that no more of it is cut off.
  picture: { width: MAX_BUBBLE_WIDTH, height: Math.max(200, Math.round(MAX_BUBBLE_WIDTH / 1.55)) },
  text: {
    maxWidth: MAX_BUBBLE_WIDTH,
    marginLeft: PADDING_INCREMENT,
    paddingHorizontal: 1.5 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
    borderRadius: 16,
    backgroundColor: COLORS.BACKGROUND_GRAY,
  },
  /** An attachment and the text below it are one shape. */
  aboveText: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  belowAttachment: { width: MAX_BUBBLE_WIDTH, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
});
