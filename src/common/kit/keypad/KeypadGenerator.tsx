import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Icon, type IconName } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useKeypadKeys } from '@/platform/text/keypad';
import { KeyboardStyles } from './keyboardStyles';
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

/** Four rows of four, from left to right. */
export type KeyLayout = readonly Key[];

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

const COLUMNS = 4;

/** The app's own keypad: each caller says which keys it has and what they do. */
export function KeypadGenerator({ keyLayout, onEnter, ...handlers }: KeypadGeneratorProps) {
  useKeypadKeys((pressed) => {
    // Where a comma parts the decimals, number pads have one.
    const key = keyLayout.find((each) => String(each) === (pressed === ',' ? '.' : pressed));
    if (typeof key === 'number' || key === '.') handlers.enterValue(key);
    else if (pressed === 'Backspace' || pressed === 'Delete') handlers.deleteValue();
    else if (pressed === 'Enter') (onEnter ?? handlers.onLog)?.();
  });
  const rows = Array.from({ length: keyLayout.length / COLUMNS }, (_, row) =>
    keyLayout.slice(row * COLUMNS, (row + 1) * COLUMNS),
  );
  return rows.map((row, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: keys have their places
    <View key={index} style={styles.row}>
      {row.map((key, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two may be blank
        <View key={column} style={styles.cell}>
          {drawKey(key, handlers)}
        </View>
      ))}
    </View>
  ));
}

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

/** It takes the taps of its whole cell, not only those on its circle. */
function KeyboardButton({ label, icon, isAction = false, isWord = false, onPress }: KeyboardButtonProps) {
  const [container, text] = isAction
    ? [KeyboardStyles.actionButtonContainerFilled, KeyboardStyles.actionButtonFilledText]
    : [KeyboardStyles.numberButtonContainer, KeyboardStyles.numberButtonText];
  return (
    <Pressable role="button" aria-label={label} onPress={onPress} style={styles.button}>
      {({ pressed }) => (
        <View style={[container, pressed && styles.pressed]}>
          {icon ? (
            <Icon name={icon} style={text} />
          ) : (
            <Paragraph
              numberOfLines={1}
              adjustsFontSizeToFit
              maxFontSizeMultiplier={1.1}
              style={[text, isWord && styles.word]}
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
  cell: { ...Layout.columnJustifyCenter, flex: 1 },
  button: { alignSelf: 'stretch', alignItems: 'center', paddingVertical: PADDING_INCREMENT },
  pressed: { opacity: 0.4 },
  word: { fontSize: 20 },
});
