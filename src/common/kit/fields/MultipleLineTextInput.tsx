/*
 * Draws a multi-line text field whose height is state here, measured by `useContentHeight` from
 * the field and its text. Each measured height is kept between two bounds before it is drawn,
 * while a parent that lays itself out around the field can hear of it through `onChangeHeight`.
 * The text itself stays with the caller, as `value` and `onChangeText`.
 */
import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { useContentHeight } from '@/platform/scrolling/useContentHeight';
import { TextInput, type TextInputProps } from '@/platform/text/TextInput';

const MIN_HEIGHT = 36;
const MAX_HEIGHT = 250;

type MultipleLineTextInputProps = TextInputProps & { onChangeHeight?: (height: number) => void };

/** A text field that grows with its text or its hint, then scrolls. A caller's `style` replaces all of its own. */
export function MultipleLineTextInput({
  ref,
  value = '',
  onChangeText,
  onChangeHeight,
  ...props
}: MultipleLineTextInputProps) {
  const field = useRef<React.ComponentRef<typeof TextInput>>(null);
  useImperativeHandle(ref, () => field.current as NonNullable<typeof field.current>);

  const [height, setHeight] = useState(MIN_HEIGHT);
  const sizeProps = useContentHeight(field, value, (contentHeight) => {
    // Only the lower bound applies to what the caller is told: content of 300 draws a field of 250
    // but reports 300, and content of 20 gives 36 for both.
    const needed = Math.max(MIN_HEIGHT, contentHeight);
    const next = Math.min(MAX_HEIGHT, needed);
    // Comes before the state change, whose layout it animates. An unchanged height, as when typing
    // goes on within a line, asks for no animation.
    if (next !== height) animateNextLayout();
    setHeight(next);
    onChangeHeight?.(needed);
  });

  return (
    <TextInput
      autoCapitalize="sentences"
      aria-label={props.placeholder}
      style={[styles.input, { height }]}
      placeholderTextColor={QUIET_TEXT_COLOR}
      {...props}
      {...sizeProps}
      ref={field}
      multiline
      underlineColorAndroid={COLORS.TRANSPARENT}
      maxFontSizeMultiplier={2}
      value={value}
      onChangeText={onChangeText}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    paddingTop: 2.5,
    paddingRight: 8,
    textAlignVertical: 'top',
    color: COLORS.BLACK,
    fontFamily: FontStyles.regularFont,
    fontSize: 14,
    includeFontPadding: false,
    // The rounded box around it shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
