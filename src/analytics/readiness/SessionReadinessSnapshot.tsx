/*
 * Draws a card for one session's record: picture, date, readiness, the athlete's own words if
 * there are some, and the five subscores. Whose picture it is depends on athleteId; all else comes
 * from the record.
 */
import { StyleSheet, View } from 'react-native';
import type { TrendRecord } from '@/analytics/api';
import { formatDay } from '@/common/dates';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';
import { useCoachedAthlete } from '@/teams/coached';
import { SubscoreColumns } from './SubscoreColumns';

type SessionReadinessSnapshotProps = { record: TrendRecord; athleteId?: number };

/** How the athlete felt at one session. */
export function SessionReadinessSnapshot({ record, athleteId }: SessionReadinessSnapshotProps) {
  // Both pictures are looked up on every render, whichever is used, because hooks may not be
  // called conditionally.
  const ownPictureUrl = useProfileImageUrl();
  const athlete = useCoachedAthlete(athleteId);
  // For an athlete who is not found the address stays undefined. It does not fall back to the
  // user's own picture, which would put the wrong face beside the scores.
  const pictureUrl = athleteId ? athlete?.imageProfile : ownPictureUrl;
  const { date, readiness, sessionReflection } = record;
  // Without a reflection the whole row goes, icon included.
  return (
    <View style={[raisedCard, styles.card]}>
      <View style={styles.row}>
        <Avatar url={pictureUrl} />
        <View>
          <Paragraph maxFontSizeMultiplier={1.5} style={styles.date}>
            {formatDay(date)}
          </Paragraph>
          <Paragraph style={styles.readiness}>
            {'Readiness '}
            <Paragraph style={[styles.readiness, styles.value]}>{readiness.value}</Paragraph>
          </Paragraph>
        </View>
      </View>
      {sessionReflection ? (
        <View style={styles.row}>
          <Icon name="message-text" />
          <Paragraph style={styles.reflection}>{sessionReflection}</Paragraph>
        </View>
      ) : null}
      <SubscoreColumns>{(key) => <Paragraph>{record[key].value}</Paragraph>}</SubscoreColumns>
    </View>
  );
}

/**
 * The reflection takes the width left beside the icon, so long text wraps within the card.
 */
const styles = StyleSheet.create({
  card: { margin: 2 * PADDING_INCREMENT, padding: PADDING_INCREMENT },
  row: { ...Layout.rowRowJustifiedLeft, gap: 2 * PADDING_INCREMENT, padding: PADDING_INCREMENT },
  date: { fontWeight: 'bold', textTransform: 'uppercase' },
  readiness: { fontSize: 14 },
  value: { fontWeight: 'bold' },
  reflection: { flex: 1 },
});
