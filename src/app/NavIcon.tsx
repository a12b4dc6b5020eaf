/*
 * Lays out a tab's content in a full-width column, with the highlight placed first so that icon
 * and label are painted over it.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/layout';
import { HIGHLIGHT_WIDTH, NavIconHighlight } from './NavIconHighlight';

export type TabIconProps = { focused: boolean };

/** The column that every tab's icon and label stand in, over the highlight. */
export function NavIcon({ focused, children }: TabIconProps & { children: React.ReactNode }) {
  return (
    <View style={styles.column}>
      <NavIconHighlight focused={focused} highlightPosition={styles.highlight} />
      {children}
    </View>
  );
}

/**
 * The left edge starts at the middle and moves back by half of 50, so 25, which centres the
 * highlight.
 */
const styles = StyleSheet.create({
  column: { ...Layout.columnJustifyCenter, flex: 1, width: '100%' },
  highlight: { top: 2, left: '50%', marginLeft: -HIGHLIGHT_WIDTH / 2 },
});
