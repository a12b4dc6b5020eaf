/*
 * Shows an apology and a spinner for 400 ms, then calls the navigation's `goBack`. The wait starts
 * when the screen mounts.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** For a screen that was opened without the record it edits: says so and goes back. */
export function BounceBack() {
  const { goBack } = useNavigation();
  useEffect(() => {
    const waiting = setTimeout(goBack, 400);
    // If the screen goes away sooner, the timer has to go with it. Otherwise `goBack` would still
    // run and could close whatever screen is open by then.
    return () => clearTimeout(waiting);
  }, [goBack]);

  return (
    <View style={styles.container}>
      <Paragraph style={styles.text}>{'Whoops! We hit a snag.\n Heading back to safety now.'}</Paragraph>
      <ActivityIndicator aria-label="Loading" color={COLORS.BLACK} />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { ...Layout.columnJustifyCenter, flex: 1 },
  text: { margin: 2 * PADDING_INCREMENT, textAlign: 'center' },
});
