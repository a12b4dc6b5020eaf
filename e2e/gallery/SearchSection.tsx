/*
 * Puts a search bar above a long list of made-up exercises. The titles combine each equipment with
 * each manner and each lift, 10 × 10 × 20 = 2000 in all. A hook filters them by the search terms,
 * and the list draws what is left.
 */
import { useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '../../src/common/kit/look/layout';
import { SearchBar } from '../../src/common/kit/search/SearchBar';
import { useListFilter } from '../../src/common/kit/search/useListFilter';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { Section } from './Section';

/**
 * No name may appear twice in any of the three lists: the combined title is the key of its row.
 */
const EQUIPMENT = [
  'Barbell',
  'Dumbbell',
  'DB',
  'Kettlebell',
  'KB',
  'Cable',
  'Band',
  'Machine',
  'Sandbag',
  'Landmine',
];
const MANNERS = [
  'Paused',
  'Tempo',
  'Seated',
  'Standing',
  'Single-Arm',
  'Alternating',
  'Incline',
  'Wide',
  'Close',
  'Heavy',
];
/**
 * The lift changes fastest: "Barbell Paused Bench Press" is followed by "Barbell Paused Romanian
 * Deadlift".
 */
const LIFTS = [
  'Bench Press',
  'Romanian Deadlift',
  'RDL',
  'Deadlift',
  'Back Squat',
  'Front Squat',
  'Split Squat',
  'Goblet Squat',
  'Overhead Press',
  'Push Press',
  'Row',
  'High Pull',
  'Clean',
  'Snatch',
  'Swing',
  'Lunge',
  'Step-Up',
  'Good Morning',
  'Shrug',
  'Curl',
];

/** As many as a busy coach's library holds. */
const EXERCISES = EQUIPMENT.flatMap((equipment) =>
  MANNERS.flatMap((manner) => LIFTS.map((lift) => ({ title: `${equipment} ${manner} ${lift}` }))),
);

export function SearchSection() {
  // Given to the hook as well as to the list, so that the hook can reach the list on the screen.
  const results = useRef<FlatList>(null);
  const { filteredList, searchTerms, setSearchTerms, clearSearch } = useListFilter(EXERCISES, results);
  // A window size of 3 keeps about one screenful of rows above and one below the visible ones.
  return (
    <Section title="Search">
      <SearchBar
        placeholder={`Search ${EXERCISES.length} exercises`}
        value={searchTerms}
        onChangeText={setSearchTerms}
        clearSearch={clearSearch}
      />
      <FlatList
        ref={results}
        style={styles.results}
        data={filteredList}
        tabIndex={0}
        windowSize={3}
        keyExtractor={({ title }) => title}
        renderItem={({ item }) => <Paragraph style={styles.row}>{item.title}</Paragraph>}
      />
    </Section>
  );
}

const styles = StyleSheet.create({
  results: { height: 400 },
  row: { paddingVertical: PADDING_INCREMENT, paddingHorizontal: 2 * PADDING_INCREMENT },
});
