import { StyleSheet, View } from 'react-native';
import { Bell } from '@/common/art/Bell';
import { CalendarPage } from '@/common/art/CalendarPage';
import { Dumbbell } from '@/common/art/Dumbbell';
import { Fist } from '@/common/art/Fist';
import { Flame } from '@/common/art/Flame';
import { Kettlebell } from '@/common/art/Kettlebell';
import { Library } from '@/common/art/Library';
import { Logo } from '@/common/art/Logo';
import { Quote } from '@/common/art/Quote';
import { Stopwatch } from '@/common/art/Stopwatch';
import { TabHighlight } from '@/common/art/TabHighlight';
import { TurningPlate } from '@/common/art/TurningPlate';
import { PADDING_INCREMENT } from '@/common/layout';
import { COLORS } from '@/common/theme';
import { Section } from './Section';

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

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: PADDING_INCREMENT },
  ground: { alignItems: 'center', padding: PADDING_INCREMENT, backgroundColor: COLORS.ALWAYS_BLACK },
});
