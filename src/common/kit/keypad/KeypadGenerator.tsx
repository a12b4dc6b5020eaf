import { type ReactNode, useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { Icon, type IconName } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { toPlainDigits } from '@/platform/text/digits';
import { useKeypadKeys } from '@/platform/text/keypad';
import { expectAnotherTap } from '@/platform/touch/strayTaps';
import { KeyboardStyles, useKeypadSize } from './keyboardStyles';
import type { ValueKey } from './pressCustomKey';
import { ToggleButton } from './ToggleButton';

/** The keys that do something else than to add their label. */
export const SPECIAL_KEYS = {
  BLANK: 'blank',
  DELETE: 'delete',
  LOG: 'log',
  AUTOFILL: 'autofill',
  MISS: 'miss',
  RX: 'rx',
  MAX: 'max',
} as const;

type Key = ValueKey | (typeof SPECIAL_KEYS)[keyof typeof SPECIAL_KEYS];

/** Sixteen, from left to right: four rows of four, or two longer ones. */
type KeyLayout = readonly Key[];

type KeypadGeneratorProps = {
  keyLayout: KeyLayout;
  enterValue: (key: ValueKey) => void;
  deleteValue: () => void;
  onLog?: () => void;
  /** What "Enter" on a keyboard does; without it, the same as "Log". */
  onEnter?: () => void;
  onAutofill?: () => void;
  isMade?: boolean;
  toggleMadeAndMissed?: () => void;
  isRx?: boolean;
  toggleRxAndScaled?: () => void;
  setMax?: () => void;
};

/** The app's own keypad: each caller says which keys it has and what they do. */
export function KeypadGenerator({ keyLayout, onEnter, ...handlers }: KeypadGeneratorProps) {
  // After the tap that has opened the keypad people type at once, also on a key that has come under the finger.
  useEffect(expectAnotherTap, []);
  useKeypadKeys((pressed) => {
    // In countries that write decimals with a comma, the number pad of a keyboard has a comma in place of the point.
    const typed = pressed === ',' ? '.' : toPlainDigits(pressed);
    const key = keyLayout.find((each) => String(each) === typed);
    if (typeof key === 'number' || key === '.') handlers.enterValue(key);
    else if (pressed === 'Backspace' || pressed === 'Delete') handlers.deleteValue();
    else if (pressed === 'Enter') (onEnter ?? handlers.onLog)?.();
  });
  const { isLong, row: height } = useKeypadSize();
  const short = [0, 4, 8, 12].map((start) => keyLayout.slice(start, start + 4));
  const rows = isLong ? [joinRows(short[0], short[1]), joinRows(short[2], short[3])] : short;
  return rows.map((row, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: keys have their places
    <View key={index} style={[styles.row, { height }]}>
      {row.map((key, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two may be blank
        <View key={column} style={styles.cell}>
          {drawKey(key, handlers)}
        </View>
      ))}
    </View>
  ));
}

/** Makes one long row of two. The last key of each, such as "Log", goes to the end of the long one. */
const joinRows = (one: KeyLayout, other: KeyLayout) => [
  ...one.slice(0, 3),
  ...other.slice(0, 3),
  one[3],
  other[3],
];

function drawKey(key: Key, handlers: Omit<KeypadGeneratorProps, 'keyLayout' | 'onEnter'>): ReactNode {
  const { enterValue, deleteValue, isMade = false, isRx = false } = handlers;
  switch (key) {
    case SPECIAL_KEYS.BLANK:
      return null;
    case SPECIAL_KEYS.DELETE:
      return <KeyboardButton label="Delete" icon="backspace-outline" onPress={deleteValue} />;
    case SPECIAL_KEYS.LOG:
      return <KeyboardButton isAction label="Log" onPress={handlers.onLog} />;
    case SPECIAL_KEYS.AUTOFILL:
      return <KeyboardButton isAction label="Autofill" onPress={handlers.onAutofill} />;
    case SPECIAL_KEYS.MAX:
      return <KeyboardButton isWord label="MAX" onPress={handlers.setMax} />;
    case SPECIAL_KEYS.MISS:
      return (
        <ToggleButton
          text="Miss"
          width={85}
          isOn={!isMade}
          onPress={handlers.toggleMadeAndMissed}
          onSwitchColor="#E30013"
        />
      );
    case SPECIAL_KEYS.RX:
      return (
        <ToggleButton
          text="Rx"
          width={72}
          isOn={isRx}
          onPress={handlers.toggleRxAndScaled}
          onSwitchColor="#00BD75"
        />
      );
    default:
      return <KeyboardButton label={String(key)} onPress={() => enterValue(key)} />;
  }
}

type KeyboardButtonProps = {
  label: string;
  icon?: IconName;
  isAction?: boolean;
  isWord?: boolean;
  onPress?: () => void;
};

/** On smaller circles than these a word is not readable: its key gets longer. */
const LEAST_CIRCLE_OF_WORD = 54;
const WIDTH_OF_LONG_KEY = 68;

/** It takes the taps of its whole cell, not only those on its circle. */
function KeyboardButton({ label, icon, isAction = false, isWord = false, onPress }: KeyboardButtonProps) {
  const { key: size } = useKeypadSize();
  const isNumber = !isAction && !isWord;
  const width = isNumber || size >= LEAST_CIRCLE_OF_WORD ? size : WIDTH_OF_LONG_KEY;
  const fontSize = isNumber ? Math.min(32, 0.6 * size) : (isAction ? 14 : 20) * Math.min(1, width / 64);
  const [container, text] = isAction
    ? [KeyboardStyles.actionButtonContainerFilled, KeyboardStyles.actionButtonFilledText]
    : [KeyboardStyles.numberButtonContainer, KeyboardStyles.numberButtonText];
  return (
    <Pressable role="button" aria-label={label} onPress={onPress} style={styles.button}>
      {({ pressed }) => (
        <View style={[container, { width, height: size, borderRadius: size / 2 }, pressed && styles.pressed]}>
          {icon ? (
            <Icon name={icon} size={fontSize} />
          ) : (
            <Paragraph
              numberOfLines={1}
              adjustsFontSizeToFit
              maxFontSizeMultiplier={1.1}
              style={[text, { fontSize }]}
            >
              {label}
            </Paragraph>
          )}
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { flex: 1, justifyContent: 'center' },
  button: { ...Layout.columnJustifyCenter, flex: 1 },
  pressed: { opacity: 0.4 },
});
