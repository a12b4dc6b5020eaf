/*
 * Shows a program's logo beside its title, coach and length, purely from its props. The lines take
 * the width that the logo leaves, so a long title wraps instead of pushing past the edge.
 */
import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { FontStyles } from '@/common/kit/look/typography';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { Paragraph } from '@/common/kit/text/Paragraph';

type ProgramCardProps = {
  logo?: string | null;
  title: string;
  /** Its coach. */
  name: string;
  /** Whole weeks. */
  duration: number;
};

/** What a program is, in three lines. */
export function ProgramCard({ logo, title, name, duration }: ProgramCardProps) {
  // Only a duration of exactly 1 drops the plural ending: 1 gives "Length: 1 week", 6 gives
  // "Length: 6 weeks" and 0 gives "Length: 0 weeks".
  return (
    <View style={styles.row}>
      <TeamLogo url={logo} style={styles.logo} />
      <View style={styles.lines}>
        <Paragraph style={styles.programTitle}>{title}</Paragraph>
        <Paragraph>{`By: ${name}`}</Paragraph>
        <Paragraph>{`Length: ${duration} week${duration === 1 ? '' : 's'}`}</Paragraph>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedTopLeft, gap: 1.5 * PADDING_INCREMENT },
  logo: { width: 32, height: 32, borderRadius: 5 },
  lines: { flex: 1 },
  programTitle: { fontFamily: FontStyles.boldFont, fontSize: 20, textTransform: 'uppercase' },
});
