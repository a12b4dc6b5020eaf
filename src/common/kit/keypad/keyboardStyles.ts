import { StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useColumnSize } from '@/platform/windows/columnSize';

const HEADER_HEIGHT = 60;
const LOWEST_ROW = 36;
const LEAST_ROOM_BETWEEN_KEYS = 4;

/**
 * The keypad is as large as the window lets it be: the typed value stays in sight above it, also in a low or much enlarged
 * window. In a low and wide window, such as that of a phone on its side, it has two long rows of keys in place of four.
 */
export function useKeypadSize() {
  const { width, height } = useColumnSize();
  const isLong = height < 500 && width >= 480;
  const rows = isLong ? 2 : 4;
  const largestKey = isLong ? 44 : width < 380 ? 54 : 64;
  const roomForRow = (height / 2 - HEADER_HEIGHT - 2 * PADDING_INCREMENT) / rows;
  const row = Math.max(LOWEST_ROW, Math.min(largestKey + 2 * PADDING_INCREMENT, Math.floor(roomForRow)));
  return {
    isLong,
    row,
    key: Math.min(largestKey, row - LEAST_ROOM_BETWEEN_KEYS),
    /** What a page keeps free below its content while a keypad is open. */
    height: HEADER_HEIGHT + rows * row + 2 * PADDING_INCREMENT,
  };
}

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
    backgroundColor: COLORS.CARD_BACKGROUND,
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
  numberButtonContainer: {
    ...Layout.columnJustifyCenter,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.BLACK,
  },
  numberButtonText: { color: COLORS.BLACK },
  actionButtonContainerFilled: { ...Layout.columnJustifyCenter, backgroundColor: COLORS.BLUE },
  actionButtonFilledText: {
    fontWeight: 'bold',
    textAlign: 'center',
    color: COLORS.WHITE,
  },
});
