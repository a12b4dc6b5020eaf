/*
 * Draws one membership as a row with its logo, title and switch. The row has no state of its own:
 * the switch follows the list of hidden ids, and a press only reports the id to the owner of that
 * list.
 */
import { StyleSheet, View } from 'react-native';
import { Switch } from '@/common/kit/buttons/Switch';
import { Layout, PADDING_INCREMENT, TEAM_LOGO_RADIUS_MEDIUM } from '@/common/kit/look/layout';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { SubscriptionEntry } from '@/teams/userProgramming';

type FilterItemProps = {
  team: SubscriptionEntry;
  /** Ids of the memberships hidden so far. */
  filteredState: readonly number[];
  /**
   * Gets the id and not the new position of the switch, so the receiver has to flip what it holds.
   */
  onChange: (id: number) => void;
};

/**
 * The list names what is hidden, so the switch is its opposite: with [7], team 7 is off and team 9
 * is on.
 */
export function FilterItem({ team, filteredState, onChange }: FilterItemProps) {
  return (
    <View style={styles.row}>
      <RemoteImage url={team.logo} style={styles.logo} />
      <Paragraph numberOfLines={1} style={styles.title}>
        {team.title}
      </Paragraph>
      <Switch
        aria-label={team.title}
        testID="FilterToggleSwitch"
        value={!filteredState.includes(team.id)}
        onValueChange={() => onChange(team.id)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowSpaceBetween,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
  },
  logo: { width: 40, height: 40, borderRadius: TEAM_LOGO_RADIUS_MEDIUM },
  title: { flex: 1, marginHorizontal: 1.5 * PADDING_INCREMENT },
});
