import { View } from 'react-native';
import { Dumbbell } from '@/common/art/Dumbbell';
import { Kettlebell } from '@/common/art/Kettlebell';
import { MarkerStroke } from '@/common/art/MarkerStroke';
import { Stopwatch } from '@/common/art/Stopwatch';
import { TurningPlate } from '@/common/art/TurningPlate';
import { Layout } from '@/common/layout';
import { Section } from './Section';

export function DrawingSection() {
  return (
    <Section title="Drawings">
      <View style={{ ...Layout.rowJustifySpaceEvenly, flexWrap: 'wrap' }}>
        <Stopwatch size={80} />
        <Dumbbell size={80} />
        <Kettlebell size={80} />
        <TurningPlate />
        <MarkerStroke shape="rising" />
        <MarkerStroke shape="falling" />
        <MarkerStroke shape="scribbled" />
      </View>
    </Section>
  );
}
