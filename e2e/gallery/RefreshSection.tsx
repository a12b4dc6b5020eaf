/*
 * Shows a list of weekdays that can be refreshed, where a timer of half a second stands for the
 * work. The line below the list counts the refreshes that have ended.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { COLORS } from '../../src/common/kit/look/theme';
import { RefreshControl } from '../../src/common/kit/screens/RefreshControl';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { Section } from './Section';

export function RefreshSection() {
  const [refreshing, setRefreshing] = useState(false);
  const [count, setCount] = useState(0);
  function refresh() {
    setRefreshing(true);
    setTimeout(() => {
      // The control shows what it is told, so without this it would stay in its refreshing state.
      setRefreshing(false);
      // The timer still sees the count of the render that started it, hence the updater form.
      setCount((last) => last + 1);
    }, 500);
  }
  return (
    <Section title="Refresh">
      <FlatList
        data={['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday']}
        renderItem={({ item }) => <Paragraph style={styles.row}>{item}</Paragraph>}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={refresh} />}
        tabIndex={0}
        style={styles.list}
      />
      <Paragraph>Refreshed {count} times</Paragraph>
    </Section>
  );
}

const styles = StyleSheet.create({
  list: { height: 160, backgroundColor: COLORS.BACKGROUND },
  row: { padding: 12 },
});
