import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/theme';

/** The lists of a day, and the round button over a team's. */
export const calendarDayStyles = StyleSheet.create({
  list: { flex: 1, backgroundColor: COLORS.WHITE },
  // An empty day fills its page.
  content: { flexGrow: 1 },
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
