import { StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from './layout';
import { COLORS } from './theme';

/** The panels that stand out from a day's list. */
export const { raisedCard } = StyleSheet.create({
  raisedCard: {
    borderRadius: PADDING_INCREMENT,
    backgroundColor: COLORS.CARD_BACKGROUND,
    shadowColor: COLORS.SHADOW,
    shadowOffset: { width: 0, height: 1 },
    shadowRadius: 5,
    shadowOpacity: 0.6,
    elevation: 3,
  },
});
