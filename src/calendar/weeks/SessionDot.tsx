/*
 * Draws one session as a small round dot: BLACK by default, GRAY while unpublished, GREEN once
 * completed. The completed style stands last in the array, so it wins when both apply.
 */
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';

export function SessionDot({ completed, published }: { completed: boolean; published: boolean }) {
  return <View style={[styles.dot, !published && styles.unpublished, completed && styles.completed]} />;
}

const styles = StyleSheet.create({
  dot: { width: 4, height: 4, borderRadius: 2, marginHorizontal: 1, backgroundColor: COLORS.BLACK },
  unpublished: { backgroundColor: COLORS.GRAY },
  completed: { backgroundColor: COLORS.GREEN },
});
