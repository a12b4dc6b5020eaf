import { StyleSheet } from 'react-native';
import { readColumnSize } from '@/platform/windows/columnSize';
import { COLORS } from './theme';

/** The unit of all margins and paddings: use its multiples and halves. */
export const PADDING_INCREMENT = 8;

/** What the app had of the window at start: turning the phone does not change them. */
export const { width: SCREEN_WIDTH, height: SCREEN_HEIGHT } = readColumnSize();

/** For style sheets: the colour of surfaces. The ground behind them is `COLORS.BACKGROUND`. */
export const BACKGROUND_COLOR = COLORS.WHITE;

export const TEAM_LOGO_SIZE = 36;
// By the size of the logo. The large one is for logos that stand alone.
export const TEAM_LOGO_RADIUS_SMALL = 4;
export const TEAM_LOGO_RADIUS_MEDIUM = 6;
export const TEAM_LOGO_RADIUS_LARGE = 8;

/** A preset for each way in which things stand beside or below each other, whether a screen needs it yet or not. */
export const Layout = StyleSheet.create({
  rowJustifiedCentered: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  rowRowJustifiedLeft: { flexDirection: 'row', justifyContent: 'flex-start', alignItems: 'center' },
  rowRowJustifiedTopLeft: { flexDirection: 'row', justifyContent: 'flex-start', alignItems: 'flex-start' },
  rowRowJustifiedRight: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center' },
  rowRowSpaceBetween: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  rowJustifySpaceApart: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  rowJustifySpaceEvenly: { flexDirection: 'row', justifyContent: 'flex-start', alignItems: 'center' },
  columnJustifyCenter: { flexDirection: 'column', justifyContent: 'center', alignItems: 'center' },
  columnJustifyLeft: { flexDirection: 'column', justifyContent: 'flex-start', alignItems: 'flex-start' },
  columnJustifyRight: { flexDirection: 'column', justifyContent: 'flex-end', alignItems: 'flex-end' },
  columnJustifySpaceEvenly: { flexDirection: 'column', justifyContent: 'space-evenly', alignItems: 'center' },
  fullScreen: { flex: 1, marginTop: 0, backgroundColor: COLORS.BACKGROUND },
  fullArea: { flex: 1 },
});

/** Handed to every `showActionSheet` of the app's menus. */
export const ActionSheetStyles = StyleSheet.create({
  container: { borderRadius: 16 },
  titleTextStyle: {
    fontSize: 16,
    fontWeight: 'bold',
    color: COLORS.ALWAYS_BLACK,
    textAlign: 'center',
    width: '100%',
  },
  textStyle: { fontSize: 16, textAlign: 'center', width: '100%' },
});
