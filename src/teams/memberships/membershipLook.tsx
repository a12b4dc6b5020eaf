/*
 * Holds what the cards of teams and programs have in common: the head with logo, names and last
 * day, the frame of the card and the status that marks a pending cancellation. Each card decides
 * for itself whether its membership is ending and passes that in, along with its own buttons.
 */
import { StyleSheet, View } from 'react-native';
import { formatDay } from '@/common/dates';
import { Layout, PADDING_INCREMENT, TEAM_LOGO_RADIUS_MEDIUM } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { SubscriptionEntry } from '@/teams/api';

/**
 * Necessary for a last day but not sufficient: a team must also be subscribed, and a program must
 * not be in the `COMPED` cycle.
 */
export const CANCEL_PENDING = 3;

type MembershipHeadProps = {
  membership: SubscriptionEntry;
  /**
   * Shows the expiry date, so `expiresDate` should be set when this is true.
   */
  isEnding: boolean;
  /** A line of text between the name of the organisation and the last day. */
  details?: string;
  /** Buttons or signs at the right edge. */
  children: React.ReactNode;
};

/** What the cards of teams and programs begin with. */
export function MembershipHead({ membership, isEnding, details, children }: MembershipHeadProps) {
  const { title, orgTitle, logo, expiresDate } = membership;
  // The optional texts use a ternary with null because `&&` would leave an empty string directly
  // in the View, and React Native wants strings inside a Text.
  return (
    <View style={styles.head}>
      <TeamLogo url={logo} style={styles.logo} />
      <View style={styles.text}>
        <Paragraph style={styles.title}>{title}</Paragraph>
        {orgTitle ? <Paragraph style={styles.small}>{`by ${orgTitle}`}</Paragraph> : null}
        {details ? <Paragraph style={styles.small}>{details}</Paragraph> : null}
        {isEnding && <Paragraph style={styles.end}>{`Expires on ${formatDay(expiresDate)}.`}</Paragraph>}
      </View>
      {children}
    </View>
  );
}

export const membershipStyles = StyleSheet.create({
  card: {
    padding: 2 * PADDING_INCREMENT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.WHITE,
  },
});

/**
 * The text column takes all the free width, which makes long titles wrap and holds the children at
 * the right edge.
 */
const styles = StyleSheet.create({
  head: { ...Layout.rowRowSpaceBetween, gap: 1.5 * PADDING_INCREMENT },
  logo: { width: 40, height: 40, borderRadius: TEAM_LOGO_RADIUS_MEDIUM },
  text: { flex: 1 },
  title: { fontSize: 16 },
  small: { fontSize: 12, color: COLORS.FOREGROUND },
  end: { fontSize: 12, fontStyle: 'italic', color: COLORS.BLACK },
});
