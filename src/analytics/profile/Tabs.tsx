/*
 * Draws a row of equally wide tabs and underlines the open one. The component holds no state of
 * its own: a press reports the index through onChange, and the underline moves once the parent
 * passes that index back as openTab.
 */
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { useEntrance } from '@/common/kit/look/useEntrance';
import { Paragraph } from '@/common/kit/text/Paragraph';

/**
 * Titles double as React keys, so they must differ from each other; openTab is a zero-based index
 * into them.
 */
type TabsProps = { titles: string[]; openTab: number; onChange: (tab: number) => void };

export const Tabs = ({ titles, openTab, onChange }: TabsProps) => (
  <View role="tablist" style={styles.bar}>
    {titles.map((title, index) => (
      <Pressable
        key={title}
        role="tab"
        aria-selected={index === openTab}
        onPress={() => onChange(index)}
        style={styles.tab}
      >
        <Paragraph numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.title}>
          {title}
        </Paragraph>
        <View style={styles.underline}>{index === openTab && <Underline />}</View>
      </Pressable>
    ))}
  </View>
);

/** Grows from the left under the tab that was opened. */
function Underline() {
  // Underline is mounted only under the open tab, so each change of tab mounts a new one and its
  // entrance starts afresh.
  const scaleX = useEntrance(500);
  return <Animated.View style={[styles.line, { transform: [{ scaleX }] }]} />;
}

/**
 * The underline box is 2 high under closed tabs too, so the bar keeps its height when the line
 * moves.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', padding: 2 * PADDING_INCREMENT, backgroundColor: COLORS.WHITE },
  tab: { flex: 1, alignItems: 'center' },
  title: { fontFamily: FontStyles.mediumFont, fontWeight: 'bold', color: COLORS.FOREGROUND },
  underline: { alignSelf: 'stretch', height: 2, marginTop: 4 },
  line: { height: 2, backgroundColor: COLORS.BLUE, transformOrigin: 'left' },
});
