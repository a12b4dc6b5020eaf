import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { CalendarNavigation } from '@/calendar/routes';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H4Styles } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { actionOn } from '@/common/text';
import { getToday } from '@/common/weeks';
import { useAppDispatch } from '@/core/hooks';
import { TouchArea } from '@/platform/touch/TouchArea';

type CalendarHeaderProps = { left: React.ReactNode; children: React.ReactNode; right: React.ReactNode };

/** The row of controls above the dates, the month in its middle. */
export function CalendarHeader({ left, children, right }: CalendarHeaderProps) {
  return (
    <View style={styles.header}>
      <View style={styles.side}>{left}</View>
      {children}
      <View style={[styles.side, styles.right]}>{right}</View>
    </View>
  );
}

export function TodayButton() {
  const dispatch = useAppDispatch();
  return (
    <TouchArea onPress={() => dispatch(goToDate(getToday()))} style={styles.button}>
      <Paragraph allowFontScaling={false} numberOfLines={1} adjustsFontSizeToFit style={H4Styles.text}>
        Today
      </Paragraph>
    </TouchArea>
  );
}

type CalendarSwitcherButtonProps = {
  /** Whose calendar is open. */
  owner?: string;
  icon?: string | null;
  /** The picture of a person. */
  rounded?: boolean;
};

/** The picture of the calendar that is open; a tap offers the others. */
export function CalendarSwitcherButton({ owner = '', icon, rounded = false }: CalendarSwitcherButtonProps) {
  const navigation = useNavigation<CalendarNavigation>();
  return (
    <TouchArea
      aria-label={actionOn(owner, 'Switch calendar')}
      onPress={() => navigation.navigate('CalendarSwitcher')}
      style={Layout.rowRowJustifiedLeft}
    >
      {rounded ? <Avatar url={icon} diameter={32} /> : <TeamLogo url={icon} style={styles.logo} />}
      <Icon name="chevron-down" size={24} color={COLORS.BLACK} />
    </TouchArea>
  );
}

const styles = StyleSheet.create({
  header: {
    ...Layout.rowRowSpaceBetween,
    minHeight: 52,
    paddingVertical: 4,
    paddingHorizontal: 1.5 * PADDING_INCREMENT,
    backgroundColor: COLORS.BACKGROUND,
  },
  side: { ...Layout.rowRowJustifiedLeft, gap: 1.5 * PADDING_INCREMENT, minWidth: 88 },
  right: { justifyContent: 'flex-end' },
  logo: { width: 32, height: 32, borderRadius: 4 },
  button: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.BLACK,
    borderRadius: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
  },
});
