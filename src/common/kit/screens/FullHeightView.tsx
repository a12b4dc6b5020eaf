import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';

/** For a page of a pager that fills it from top to bottom. A whole screen is a `FullScreenView`. */
export function FullHeightView({ children, testID }: { children?: React.ReactNode; testID?: string }) {
  return (
    <View testID={testID} style={styles.container}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: COLORS.WHITE },
});
