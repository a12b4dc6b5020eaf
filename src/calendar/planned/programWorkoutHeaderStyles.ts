import { StyleSheet } from 'react-native';
import { TEAM_LOGO_RADIUS_SMALL, TEAM_LOGO_SIZE } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Typography } from '@/common/kit/look/typography';

/** The row that names a planned session's team, on its card and in its editor. */
export const ProgramWorkoutHeaderStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingTop: 8, paddingLeft: 16 },
  logo: {
    width: TEAM_LOGO_SIZE,
    height: TEAM_LOGO_SIZE,
    borderRadius: TEAM_LOGO_RADIUS_SMALL,
    marginRight: 9,
  },
  teamTitle: { ...StyleSheet.flatten(Typography.calendarPrimaryHeader) },
  sessionTitle: { fontSize: 12, color: COLORS.FOREGROUND },
});
