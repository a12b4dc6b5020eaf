import { useId, useImperativeHandle, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useAttention } from '@/common/forms/useAttention';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useSayShown } from '@/platform/text/say';
import type { TextInputProps } from '@/platform/text/TextInput';
import { TouchArea } from '@/platform/touch/TouchArea';
import { ParagraphInput } from './ParagraphInput';
import { useFocusManager } from './useFocusManager';

type FormInputFieldProps = TextInputProps & {
  label: string;
  hasInitialFocus?: boolean;
  hasError?: boolean;
  errorText?: string;
  /** Shown in place of the error text when that equals `message`. */
  overrideErrorConfig?: { message: string; component: React.ReactNode };
  showLabel?: boolean;
  /** Of a field in a form: see `useAttention`. */
  attention?: number;
};

export function FormInputField({
  label,
  hasInitialFocus = false,
  secureTextEntry = false,
  hasError = false,
  errorText = '',
  overrideErrorConfig,
  showLabel = true,
  attention,
  onBlur,
  ref,
  ...props
}: FormInputFieldProps) {
  const { inputRef, hasFocus, setFocus, handleFocusChange } = useFocusManager(hasInitialFocus);
  useImperativeHandle(ref, () => inputRef.current as NonNullable<typeof inputRef.current>);
  const [isHidden, setIsHidden] = useState(secureTextEntry);
  const errorId = useId();
  const shownError = hasError ? errorText : '';
  const isInForm = attention !== undefined;
  useSayShown(!isInForm && shownError);
  const [isTold, setIsTold] = useState(false);
  useAttention(
    attention,
    () => {
      setIsTold(true);
      setFocus();
    },
    `${label}: ${shownError}`,
  );

  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={setFocus}
      // A browser's window gives the focus to the first thing in it that takes one. Of a field that is its frame.
      onFocus={({ target, currentTarget }) => {
        if (target === currentTarget) setFocus();
      }}
      style={styles.container}
    >
      {showLabel &&
        (hasFocus || props.value ? (
          <Paragraph key="label" style={styles.label}>
            {label}
          </Paragraph>
        ) : (
          <Paragraph key="empty" testID="empty-label" style={styles.label}>
            {' '}
          </Paragraph>
        ))}
      <View style={styles.inputRow}>
        <ParagraphInput
          aria-label={label}
          aria-invalid={hasError}
          // While the error is said by itself, a browser's screen reader need not read it out with the field, too.
          aria-describedby={isTold ? undefined : errorId}
          maxFontSizeMultiplier={1.5}
          underlineColorAndroid={COLORS.TRANSPARENT}
          placeholder={label}
          maxLength={100}
          autoCapitalize="none"
          // On iPhones a `textContentType` counts in place of `autoComplete`, which says what the field is for.
          textContentType={props.autoComplete ? undefined : 'none'}
          secureTextEntry={isHidden}
          onFocus={() => handleFocusChange(true)}
          {...props}
          ref={inputRef}
          onBlur={(event) => {
            onBlur?.(event);
            handleFocusChange(false);
            setIsTold(false);
          }}
          style={[styles.input, props.style]}
        />
        {secureTextEntry && (
          <TouchArea
            aria-label={isHidden ? 'Show password' : 'Hide password'}
            onPress={() => setIsHidden(!isHidden)}
            style={styles.toggle}
          >
            <Icon name={isHidden ? 'eye-off' : 'eye'} size={24} color={COLORS.DARK_GRAY} />
          </TouchArea>
        )}
      </View>
      <View
        style={[
          styles.underline,
          hasFocus && { backgroundColor: COLORS.BLUE },
          hasError && { backgroundColor: COLORS.RED },
        ]}
      />
      <View id={errorId} role={isInForm ? undefined : 'status'}>
        <ErrorLine text={shownError} override={overrideErrorConfig} />
      </View>
    </Pressable>
  );
}

function ErrorLine({
  text,
  override,
}: {
  text: string;
  override: FormInputFieldProps['overrideErrorConfig'];
}) {
  if (text && text === override?.message) return override.component;
  return <Paragraph style={styles.error}>{text}</Paragraph>;
}

const styles = StyleSheet.create({
  // A least height: larger text needs more room.
  container: { minHeight: 65, marginTop: PADDING_INCREMENT, marginBottom: PADDING_INCREMENT / 2 },
  label: { fontSize: 12, marginBottom: -PADDING_INCREMENT },
  inputRow: { ...Layout.rowRowSpaceBetween, height: 40 },
  input: {
    flex: 1,
    height: 50,
    fontSize: 16,
    color: COLORS.FOREGROUND,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  toggle: { alignSelf: 'center', marginHorizontal: 5 },
  underline: { height: 1, backgroundColor: COLORS.FOREGROUND },
  // Reaches into the margin below, so that the field keeps its height when an error comes.
  error: { fontSize: 12, color: COLORS.RED, marginTop: 4, marginBottom: -PADDING_INCREMENT },
});
