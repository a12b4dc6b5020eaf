/*
 * Fills the place of a team list with an icon, a line of text and a button that leads to the
 * CreateTeam screen. It takes no props and does not check whether there are teams: whoever renders
 * it decides that.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { CalendarNavigation } from '@/calendar/routes';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';

export function TeamListEmpty() {
  const navigation = useNavigation<CalendarNavigation>();
  return (
    <View style={styles.column}>
      <Icon name="account-multiple" size={48} color={COLORS.ICON_GRAY} />
      <Paragraph style={styles.text}>Build your community.</Paragraph>
      <PrimaryButton text="Create Team" onPress={() => navigation.navigate('CreateTeam')} />
    </View>
  );
}

/**
 * The shared layout is spread first, so that `flex` and `backgroundColor` here win over it.
 */
const styles = StyleSheet.create({
  column: { ...Layout.columnJustifyCenter, flex: 1, backgroundColor: COLORS.WHITE },
  text: { fontWeight: 'bold' },
});
