/*
 * Lists the logged results of a circuit as cards, under a card with its personal records.
 * Everything comes from the one record passed in; nothing is loaded or kept here. The user
 * supplies the athlete for the date buttons and the picture beside the notes, while the team comes
 * from each result.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { CircuitHistoryRecord, CircuitResultRecord } from '@/history/api';
import { DateButton } from '@/history/DateButton';
import { PersonalRecordRow, PersonalRecordsCard } from '@/history/exercise/PersonalRecords';
import { HistoryStyles } from '@/history/HistoryStyles';
import { NotesOfPerson } from '@/history/NotesOfPerson';
import type { ViewedUser } from '@/history/viewedUser';

type CircuitHistoryProps = { record: CircuitHistoryRecord; user: ViewedUser };

/** The best scores of a circuit, and every time that it was done. */
export function CircuitHistory({ record: { history, prs }, user }: CircuitHistoryProps) {
  // This is checked before the records are looked at, so with an empty history no records card
  // appears either.
  if (history.length === 0) {
    return (
      <EmptyState
        icon="history"
        headerText="No Logged Entries Found"
        subText="Looks like you haven't completed this exercise yet. Once you log this exercise in a session, it will appear here."
      />
    );
  }
  // The records card is the header of the list and not a sibling above it, so it scrolls away with
  // the results. Without records there is no header at all.
  return (
    <FlatList
      data={history}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <Result result={item} user={user} />}
      style={HistoryStyles.page}
      contentContainerStyle={HistoryStyles.pageContent}
      ListHeaderComponent={
        prs.length > 0 ? (
          <PersonalRecordsCard hasMultiplePRs={prs.length > 1}>
            {prs.map(({ date, formattedValue }) => (
              <PersonalRecordRow
                key={`${date} ${formattedValue}`}
                value={formattedValue}
                day={date}
                athleteId={user.athleteId}
              />
            ))}
          </PersonalRecordsCard>
        ) : undefined
      }
    />
  );
}

/**
 * A result that was a record carries a trophy here, by its own isPr flag and not by a comparison
 * with prs.
 */
const Result = ({ result, user }: { result: CircuitResultRecord; user: ViewedUser }) => (
  <View style={HistoryStyles.card}>
    <DateButton day={result.date} teamId={result.teamId} athleteId={user.athleteId} />
    <View style={styles.score}>
      {result.isPr && <TrophyIcon fillColor={COLORS.BLACK} height={16} />}
      <Paragraph style={HistoryStyles.value}>{result.formattedValue}</Paragraph>
    </View>
    <NotesOfPerson notes={result.notes} imageProfile={user.imageProfile} />
  </View>
);

const styles = StyleSheet.create({
  score: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT, marginTop: PADDING_INCREMENT },
});
