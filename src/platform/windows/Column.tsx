/*
 * Centres its children in a column that fills narrow windows and grows no wider than
 * `WIDEST_COLUMN`.
 */
import { StyleSheet, View } from 'react-native';
import { WIDEST_COLUMN } from './columnSize';

/** Around all that a window shows. */
export const Column = ({ children }: { children: React.ReactNode }) => (
  <View style={styles.column}>{children}</View>
);

const styles = StyleSheet.create({
  column: { flex: 1, alignSelf: 'center', width: '100%', maxWidth: WIDEST_COLUMN },
});
