/*
 * Fills a list that runs from the bottom up with numbered rows of uneven height, and lets two
 * buttons add and remove rows at its newest end. The numbers are kept highest first, so index 0 is
 * the newest.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SecondaryButton } from '../../src/common/kit/buttons/SecondaryButton';
import { COLORS } from '../../src/common/kit/look/theme';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { LongList } from '../../src/platform/scrolling/LongList';
import { Section } from './Section';

/** The numbers after the last one, the highest first. */
const next = (count: number, last = 0) => Array.from({ length: count }, (_, row) => last + count - row);

export function UpwardSection() {
  // Starts with 300 down to 1. Adding thirty then puts 330 to 301 in front. The second button
  // leaves index 0 alone, so that stays the highest number and no key appears twice.
  const [numbers, setNumbers] = useState(next(300));
  return (
    <Section title="From the bottom up">
      <View style={styles.list}>
        <LongList
          items={numbers}
          keyOf={String}
          draw={drawRow}
          rowHeight={100}
          isUpward
          end={<Paragraph>The first one</Paragraph>}
          aria-label="Rows"
        />
      </View>
      <SecondaryButton text="Add thirty" onPress={() => setNumbers([...next(30, numbers[0]), ...numbers])} />
      <SecondaryButton text="Remove the second" onPress={() => setNumbers(numbers.toSpliced(1, 1))} />
    </Section>
  );
}

/**
 * Defined outside the component, so the list gets the same function with each render.
 */
const drawRow = (number: number) => <Row number={number} />;

/** Every third row changes its height a moment after it was drawn, like one that has something to load. */
function Row({ number }: { number: number }) {
  // Rows 1 and 2 start as loaded; row 3 starts 50 points taller and shrinks after 100 ms.
  const [hasLoaded, setHasLoaded] = useState(number % 3 > 0);
  useEffect(() => {
    const loading = setTimeout(() => setHasLoaded(true), 100);
    // A row that leaves the screen early takes its timer with it.
    return () => clearTimeout(loading);
  }, []);
  // Row 9 is 30 + 23 × 4 = 122 points high, and 172 before it has loaded.
  return (
    <View tabIndex={0} style={{ height: 30 + 23 * (number % 5) + (hasLoaded ? 0 : 50) }}>
      <Paragraph>Row {number}</Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({ list: { height: 400, backgroundColor: COLORS.BACKGROUND } });
