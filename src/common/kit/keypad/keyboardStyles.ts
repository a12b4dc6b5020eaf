import { StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT, SCREEN_HEIGHT, SCREEN_WIDTH } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

const IS_NARROW = SCREEN_WIDTH < 380;
const HEADER_HEIGHT = 60;
/** In a low or much enlarged window the typed value stays in sight above the keys. */
const MOST_OF_WINDOW = 0.65;
const roomForKey = (MOST_OF_WINDOW * SCREEN_HEIGHT - HEADER_HEIGHT - 2 * PADDING_INCREMENT) / 4;
const KEY_SIZE = Math.max(28, Math.min(IS_NARROW ? 54 : 64, Math.floor(roomForKey) - 2 * PADDING_INCREMENT));

/** What a page keeps free below its content while a keypad is open. */
export const keyboardHeight = HEADER_HEIGHT + 4 * (KEY_SIZE + 2 * PADDING_INCREMENT) + 2 * PADDING_INCREMENT;

const key = { ...Layout.columnJustifyCenter, width: KEY_SIZE, height: KEY_SIZE, borderRadius: KEY_SIZE / 2 };

/** What the keypads and the values above them look like. */
export const KeyboardStyles = StyleSheet.create({
  keyboardContainer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    zIndex: 200,
    elevation: 10,
    flexDirection: 'row',
    padding: PADDING_INCREMENT,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: COLORS.WHITE,
    shadowColor: COLORS.ALWAYS_BLACK,
    shadowOffset: { width: 0, height: -2 },
    shadowOpacity: 0.2,
    shadowRadius: 8,
  },
  keyboardEntryContainer: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', height: HEADER_HEIGHT },
  valueDisplay: { flex: 3, flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  valueFrame: { paddingHorizontal: PADDING_INCREMENT / 2, borderRadius: PADDING_INCREMENT },
  keyboardValue: { fontSize: 44, lineHeight: HEADER_HEIGHT, fontWeight: '500', color: COLORS.BLACK },
  suffix: { marginLeft: 8, fontSize: 20, textTransform: 'uppercase', color: COLORS.BLACK },
  dismissDisplay: { ...Layout.columnJustifyCenter, flex: 1, alignSelf: 'stretch' },
  dismissIcon: { fontSize: 32, color: COLORS.BLACK },
  numberButtonContainer: { ...key, borderWidth: StyleSheet.hairlineWidth, borderColor: COLORS.BLACK },
  numberButtonText: { fontSize: Math.min(32, 0.6 * KEY_SIZE), color: COLORS.BLACK },
  actionButtonContainerFilled: { ...key, backgroundColor: COLORS.BLUE },
  actionButtonFilledText: {
    fontSize: IS_NARROW ? 12 : 14,
    fontWeight: 'bold',
    textAlign: 'center',
    color: COLORS.WHITE,
  },
});
