/*
 * Draws the kit's art on one page, without state or handlers, to be compared by eye. Drawings that
 * need no more than a size go through one loop at 100; the others are written out with the props
 * they take. Some appear again in another size or proportion, such as the quote at 52 by 40 and at
 * 60 by 60.
 */
import { StyleSheet, View } from 'react-native';
import { Bell } from '../../src/common/kit/art/Bell';
import { CalendarPage } from '../../src/common/kit/art/CalendarPage';
import { Dumbbell } from '../../src/common/kit/art/Dumbbell';
import { Fist } from '../../src/common/kit/art/Fist';
import { Flame } from '../../src/common/kit/art/Flame';
import { Kettlebell } from '../../src/common/kit/art/Kettlebell';
import { Library } from '../../src/common/kit/art/Library';
import { Logo } from '../../src/common/kit/art/Logo';
import { Quote } from '../../src/common/kit/art/Quote';
import { Stopwatch } from '../../src/common/kit/art/Stopwatch';
import { TabHighlight } from '../../src/common/kit/art/TabHighlight';
import { TurningPlate } from '../../src/common/kit/art/TurningPlate';
import { PADDING_INCREMENT } from '../../src/common/kit/look/layout';
import { COLORS } from '../../src/common/kit/look/theme';
import { Section } from './Section';

/**
 * Only drawings that can do with a size alone belong here. The function's name serves as key, so
 * no drawing may be listed twice.
 */
const SIZED = [Bell, CalendarPage, Library, Stopwatch, Dumbbell, Kettlebell, Flame];

export function DrawingSection() {
  return (
    <Section title="Drawings">
      <View style={styles.row}>
        {SIZED.map((Drawing) => (
          <Drawing key={Drawing.name} size={100} />
        ))}
        <Fist height={40} width={52} />
        <Quote height={40} width={52} />
        <Quote height={60} width={60} />
        <TurningPlate />
        <TabHighlight width={50} />
        <Library size={30} />
        <Flame size={20} />
      </View>
      <View style={styles.ground}>
        <Logo height={80} />
      </View>
    </Section>
  );
}

/**
 * The row wraps, so further drawings need no change of layout. The logo has a ground of its own
 * that is always black, whatever the theme.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: PADDING_INCREMENT },
  ground: { alignItems: 'center', padding: PADDING_INCREMENT, backgroundColor: COLORS.ALWAYS_BLACK },
});
