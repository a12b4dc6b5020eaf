import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';

/** The round button over a list. */
export const calendarDayStyles = StyleSheet.create({
  addButton: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 60,
    height: 60,
    margin: 30,
    borderRadius: 30,
    borderWidth: 0,
    backgroundColor: COLORS.BLUE,
    shadowColor: COLORS.SHADOW,
    shadowOffset: { width: 0, height: 0 },
    shadowRadius: 5,
    shadowOpacity: 0.6,
    elevation: 2,
  },
  addIcon: { color: COLORS.WHITE, fontSize: 24 },
});
