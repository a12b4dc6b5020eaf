/*
 * Shows a card with one record that opens to show the rest, the rep maxes before the records of a
 * single value. PersonalRecords decides what is shown, PersonalRecordsCard gives the frame and
 * title, and PersonalRecordRow makes a pressable line. Whether navigateToRevevOv is given changes
 * where the rep maxes lead: to the comparison with it, to the day of the record without it.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { formatDay } from '@/common/dates';
import { InfoButton } from '@/common/kit/buttons/InfoButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { LiftPRRecord, SingleParamPRRecord } from '@/history/api';
import { useGoToDay } from '@/history/DateButton';
import { HistoryStyles } from '@/history/HistoryStyles';
import { MOST_COMPARED_REPS } from '@/leaderboard/standing/LiftStanding';
import { OpenCloseButton } from './OpenCloseButton';

type PersonalRecordsProps = {
  /**
   * The first one is what the closed card shows, so the order given matters. The rows are keyed by
   * reps, so no count of reps may come twice.
   */
  liftPRs: LiftPRRecord[];
  /**
   * Rows for these get no navigateToRevevOv and therefore lead to their day. Description and units
   * together make the key, so that pair must be unique.
   */
  singleParamPRs: SingleParamPRRecord[];
  athleteId?: number;
  /**
   * Called on opening and on closing alike.
   */
  scrollToTop: () => void;
  /** Shows how others compare at these reps. */
  navigateToRevevOv?: (reps: number) => void;
};

/** The best of an exercise: one of them, until the others are asked for. */
export function PersonalRecords({
  liftPRs,
  singleParamPRs,
  athleteId,
  scrollToTop,
  navigateToRevevOv,
}: PersonalRecordsProps) {
  // Starts closed, and is kept here rather than by the parent.
  const [isOpen, setIsOpen] = useState(false);
  // Counts both kinds, shown or not: 0 gives the message, more than 1 the plural title and the
  // arrow button.
  const count = liftPRs.length + singleParamPRs.length;
  const shownLifts = isOpen ? liftPRs : liftPRs.slice(0, 1);
  // A closed card shows one record in total. With 3 rep maxes and 2 singles it shows the first rep
  // max and no single; with 0 and 2 it shows the first single.
  const shownSingles = isOpen ? singleParamPRs : singleParamPRs.slice(0, liftPRs.length > 0 ? 0 : 1);

  function toggle() {
    setIsOpen(!isOpen);
    // The button sits at the foot of a card whose height has just changed, so the view goes back
    // to where the card can be read from its start.
    scrollToTop();
  }
  return (
    <PersonalRecordsCard hasMultiplePRs={count > 1}>
      {count === 0 && (
        <Paragraph style={HistoryStyles.message}>
          When you log this exercise you’ll see your rep maxes appear here.
        </Paragraph>
      )}
      {shownLifts.length > 0 && (
        <View style={styles.headings}>
          <Paragraph style={styles.heading}>Rep Maxes</Paragraph>
          {navigateToRevevOv && (
            <View style={styles.compared}>
              <Paragraph style={styles.heading}>RevevOv Percentiles</Paragraph>
              <InfoButton title="RevevOv Percentile" body="RevevOv works for performances of 1-15 reps" />
            </View>
          )}
        </View>
      )}
      {shownLifts.map(({ reps, weight, units, dateCompleted }) => (
        <PersonalRecordRow
          key={reps}
          value={`${reps} @ ${weight}${units}`}
          day={dateCompleted}
          athleteId={athleteId}
          navigateToRevevOv={navigateToRevevOv && (() => navigateToRevevOv(reps))}
          hasPercentile={reps <= MOST_COMPARED_REPS}
        />
      ))}
      {shownSingles.map(({ description, value, units, dateCompleted }) => (
        <View key={`${description} ${units}`}>
          <Paragraph style={styles.heading}>{description}</Paragraph>
          <PersonalRecordRow value={`${value}${units}`} day={dateCompleted} athleteId={athleteId} />
        </View>
      ))}
      {navigateToRevevOv && liftPRs.length > 0 && (
        <Pressable role="button" onPress={() => navigateToRevevOv(1)} style={styles.link}>
          <Paragraph style={styles.linkText}>See How I RevevOv</Paragraph>
        </Pressable>
      )}
      {count > 1 && (
        <View style={styles.footer}>
          <OpenCloseButton name="all records" isOpen={isOpen} onPress={toggle} />
        </View>
      )}
    </PersonalRecordsCard>
  );
}

type PersonalRecordsCardProps = { hasMultiplePRs: boolean; children: React.ReactNode };

/**
 * Exported apart from the records, so the same frame can hold other children. With no record at
 * all the title is singular, as the flag means more than one.
 */
export const PersonalRecordsCard = ({ hasMultiplePRs, children }: PersonalRecordsCardProps) => (
  <View style={HistoryStyles.card}>
    <View style={HistoryStyles.cardHeader}>
      <TrophyIcon fillColor={COLORS.BLACK} height={24} />
      <Paragraph role="heading" style={HistoryStyles.cardTitle}>
        {hasMultiplePRs ? 'Personal Records' : 'Personal Record'}
      </Paragraph>
    </View>
    {children}
  </View>
);

type PersonalRecordRowProps = {
  value: string;
  /**
   * Shown through formatDay, and passed unformatted to goToDay.
   */
  day: string;
  athleteId?: number;
  /**
   * When given, it replaces the way to the day as what a press does.
   */
  navigateToRevevOv?: () => void;
  /**
   * Matters only together with navigateToRevevOv: it adds the label and keeps the arrow. Rows that
   * lead to their day have the arrow without it.
   */
  hasPercentile?: boolean;
};

/** A record, which leads to how others compare, or to its day. */
export function PersonalRecordRow({
  value,
  day,
  athleteId,
  navigateToRevevOv,
  hasPercentile,
}: PersonalRecordRowProps) {
  // Called even if the press leads elsewhere, because a hook can't depend on a condition.
  const goToDay = useGoToDay(athleteId);
  return (
    <Pressable
      role="button"
      onPress={navigateToRevevOv ?? (() => goToDay(day))}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.record}>
        <Paragraph>{value}</Paragraph>
        <Paragraph style={styles.date}>{formatDay(day)}</Paragraph>
      </View>
      {navigateToRevevOv && hasPercentile && <Paragraph style={styles.linkText}>Percentile</Paragraph>}
      {(!navigateToRevevOv || hasPercentile) && <Icon name="chevron-right" color={COLORS.BLUE} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  headings: {
    ...Layout.rowRowSpaceBetween,
    flexWrap: 'wrap',
    columnGap: PADDING_INCREMENT,
    marginTop: PADDING_INCREMENT,
  },
  heading: { fontSize: 14, fontWeight: 'bold' },
  compared: { ...Layout.rowJustifiedCentered, gap: PADDING_INCREMENT },
  row: { ...Layout.rowRowJustifiedLeft, minHeight: 56 },
  pressed: { opacity: 0.6 },
  record: { flex: 1 },
  date: { fontSize: 12, fontWeight: 'bold' },
  link: { ...Layout.rowJustifiedCentered, minHeight: 44 },
  linkText: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
  footer: { alignItems: 'center' },
});
