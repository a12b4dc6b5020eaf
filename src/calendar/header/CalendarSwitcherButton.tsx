import { useNavigation } from '@react-navigation/native';
import type { CalendarNavigation } from '@/calendar/routes';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { TouchArea } from '@/platform/TouchArea';

const AVATAR_DIAMETER = 32;

type CalendarSwitcherButtonProps = { icon?: string | null; rounded?: boolean };

/** The picture of the calendar that is open; a tap offers the others. */
export function CalendarSwitcherButton({ icon, rounded = false }: CalendarSwitcherButtonProps) {
  const navigation = useNavigation<CalendarNavigation>();
  const borderRadius = rounded ? AVATAR_DIAMETER / 2 : 4;
  return (
    <TouchArea
      aria-label="Switch calendar"
      onPress={() => navigation.navigate('CalendarSwitcher')}
      style={Layout.rowRowJustifiedLeft}
    >
      <RemoteImage url={icon} style={{ width: AVATAR_DIAMETER, height: AVATAR_DIAMETER, borderRadius }} />
      <Icon name="chevron-down" size={24} color={COLORS.BLACK} />
    </TouchArea>
  );
}
