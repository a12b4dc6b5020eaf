import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { COLORS } from '@/common/kit/look/theme';

/** The outer container of a full screen, whose content starts below the status bar. */
export function FullScreenView({
  children,
  style,
}: {
  children?: React.ReactNode;
  style?: StyleProp<ViewStyle>;
}) {
  const { top } = useSafeAreaInsets();
  return (
    <View testID="full-screen-view" style={[styles.container, { paddingTop: top }, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, position: 'relative', backgroundColor: COLORS.BACKGROUND },
});
