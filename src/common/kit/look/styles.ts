import { StyleSheet } from 'react-native';
import { COLORS } from './theme';

/** For plain forms and lists, which need no styles of their own. What the kit draws itself brings its own. */
export const STYLES = StyleSheet.create({
  tabBarStyle: {
    borderTopWidth: 1,
    borderTopColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.BACKGROUND,
    opacity: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  col: { flex: 1, flexDirection: 'column', marginHorizontal: 7 },
  card: { marginTop: 10, paddingTop: 5, paddingHorizontal: 12 },
  flexToCenter: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  flexSpreadOut: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  profileImageLarge: { marginTop: 20 },
  textfield: { height: 38, marginBottom: 20 },
  textfieldWithFloatingLabel: { height: 38, marginBottom: 20 },
  layout: { backgroundColor: COLORS.WHITE, flex: 1 },
  label: { fontSize: 10, fontWeight: '700' },
  textFieldReadonly: { fontSize: 14, color: COLORS.BLACK, marginTop: 10, marginBottom: 0 },
  searchViewStyle: { flex: 1, flexDirection: 'row', alignItems: 'center', height: 40 },
  searchTextStyle: {
    textAlign: 'center',
    flex: 1,
    margin: 15,
    fontSize: 14,
    padding: 3,
    height: 30,
    borderRadius: 8,
    backgroundColor: COLORS.MEDIUM_GRAY,
  },
  subHeadStyle: { marginTop: -5 },
});
