/*
 * Centres the loading animation in all the room its parent gives. Until the first drawing pops in,
 * the plain background is all that shows.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LoadingAnimation } from './LoadingAnimation';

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
