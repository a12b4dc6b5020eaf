/*
 * Shows a pager of four pages that starts on the second one, with a bar of numbered buttons. Each
 * change that the pager reports is kept in state and printed below it with a running count, so
 * that a test can read both what was reported and how often.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SecondaryButton } from '../../src/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT, SCREEN_WIDTH } from '../../src/common/kit/look/layout';
import { COLORS } from '../../src/common/kit/look/theme';
import { Pager, type PagerBarProps } from '../../src/common/kit/screens/Pager';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { Section } from './Section';

/**
 * Pages and bar buttons are both drawn from this list, so index 0 is the page "Survey" and the
 * button "1". The names are React keys as well and must differ.
 */
const pages = ['Survey', 'Block A', 'Block B', 'Finish'];
/**
 * The frame and a card share this width, so exactly one page fills the frame.
 */
const WIDTH = SCREEN_WIDTH - 4 * PADDING_INCREMENT;

export function PagerSection() {
  const [change, setChange] = useState({ from: 0, to: 1 });
  const [changes, setChanges] = useState(0);
  return (
    <Section title="Pager">
      <View style={styles.frame}>
        <Pager
          animated
          initialPageIndex={1}
          cardWidth={WIDTH}
          barComponent={<Bar />}
          onPageChange={(latest) => {
            setChange(latest);
            // The updater form counts right even when two reports arrive before the next render.
            setChanges((count) => count + 1);
          }}
        >
          {pages.map((page) => (
            <View key={page} style={styles.page}>
              <Paragraph>{page}</Paragraph>
            </View>
          ))}
          {false}
        </Pager>
      </View>
      <Paragraph>
        From {change.from} to {change.to}, {changes} changes
      </Paragraph>
    </Section>
  );
}

/**
 * The element is created above without props, so both may be undefined here: then a press does
 * nothing and no button is underlined.
 */
function Bar({ goToPage, activeTab }: Partial<PagerBarProps>) {
  return (
    <View style={styles.bar}>
      {pages.map((page, index) => (
        <SecondaryButton
          key={page}
          text={String(index + 1)}
          aria-label={`Page ${index + 1}`}
          onPress={() => goToPage?.(index)}
          style={index === activeTab && styles.active}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: WIDTH, height: 200 },
  page: { ...Layout.columnJustifyCenter, flex: 1, backgroundColor: COLORS.BACKGROUND_GRAY },
  bar: Layout.rowRowSpaceBetween,
  active: { textDecorationLine: 'underline' },
});
