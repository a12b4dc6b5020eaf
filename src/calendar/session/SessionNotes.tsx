import { View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { ExerciseNotes } from './ExerciseNotes';

/** What the athlete wrote about the session as a whole. */
export function SessionNotes({ notes }: { notes: string }) {
  return (
    <View style={{ paddingHorizontal: 2 * PADDING_INCREMENT, paddingBottom: PADDING_INCREMENT }}>
      <ExerciseNotes notes={notes} iconHeight={20} />
    </View>
  );
}
