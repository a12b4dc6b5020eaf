/*
 * Fills the room its parent gives it with white and puts the loading animation in the middle.
 */
import { StyleSheet, View } from 'react-native';
import { LoadingAnimation } from './LoadingAnimation';
import { Layout } from './layout';
import { COLORS } from './theme';

export function FullLoadingScreen() {
  return (
    <View style={styles.container}>
      <LoadingAnimation />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { ...Layout.columnJustifyCenter, flex: 1, backgroundColor: COLORS.WHITE },
});
