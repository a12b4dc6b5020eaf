/*
 * Frames a tab's icon and label and puts the highlight behind them.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { HIGHLIGHT_WIDTH, NavIconHighlight } from './NavIconHighlight';

export type TabIconProps = { focused: boolean };

/** The column that every tab's icon and label stand in, over the highlight. */
export function NavIcon({ focused, children }: TabIconProps & { children: React.ReactNode }) {
  // The highlight comes first, as later siblings are drawn over it.
  return (
    <View style={styles.button}>
      <NavIconHighlight focused={focused} highlightPosition={styles.highlight} />
      <View style={styles.column}>{children}</View>
    </View>
  );
}

/**
 * Half the tab's width less half the stroke's centres it: in a tab 100 wide, a stroke of 50 runs
 * from 25 to 75.
 */
const styles = StyleSheet.create({
  button: { flex: 1 },
  column: { ...Layout.columnJustifyCenter, flex: 1 },
  highlight: { top: 2, left: '50%', marginLeft: -HIGHLIGHT_WIDTH / 2 },
});
