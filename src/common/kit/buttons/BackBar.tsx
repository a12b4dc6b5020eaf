import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { TITLE_BAR_HEIGHT } from '@/platform/windows/titleBar';
import { BackButton } from './BackButton';

/** The way back where a screen has no title bar, in its usual place. */
export const BackBar = () => (
  <View style={styles.bar}>
    <BackButton />
  </View>
);

const styles = StyleSheet.create({
  bar: { height: TITLE_BAR_HEIGHT, justifyContent: 'center', paddingLeft: 2 * PADDING_INCREMENT },
});
