import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { CalendarNavigation } from '@/calendar/routes';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { Person } from '@/common/kit/art/Person';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H4Styles } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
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

const AVATAR_DIAMETER = 32;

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
  const borderRadius = rounded ? AVATAR_DIAMETER / 2 : 4;
  return (
    <TouchArea
      aria-label={actionOn(owner, 'Switch calendar')}
      onPress={() => navigation.navigate('CalendarSwitcher')}
      style={Layout.rowRowJustifiedLeft}
    >
      <RemoteImage
        url={icon}
        standIn={rounded ? <Person /> : undefined}
        style={{ width: AVATAR_DIAMETER, height: AVATAR_DIAMETER, borderRadius }}
      />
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
  button: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.BLACK,
    borderRadius: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
  },
});
