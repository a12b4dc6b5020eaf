import { type ComponentRef, startTransition, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextInput, View, type ViewStyle } from 'react-native';
import { ParagraphInput } from '@/common/kit/fields/ParagraphInput';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { TouchArea } from '@/platform/touch/TouchArea';

type SearchBarProps = {
  placeholder: string;
  value: string;
  onChangeText: (text: string) => void;
  clearSearch: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The field keeps its text itself. Handed down by the searching screen, each letter would wait until that is drawn. */
export function SearchBar({ placeholder, value, onChangeText, clearSearch, style }: SearchBarProps) {
  const [hasFocus, setHasFocus] = useState(false);
  // The default value never changes: phones would write a new one into the field, over what was typed meanwhile.
  const [firstText] = useState(value);
  /** What was typed when `value` was made: by now there may be more in the field. */
  const [typed, setTyped] = useState(value);
  const field = useRef<ComponentRef<typeof TextInput>>(null);

  // The search may also be cleared from outside. The field is emptied with the same drawing: later, a letter that was typed
  // meanwhile would be lost.
  const follow = useEffectEvent((text: string) => {
    if (text === '' && typed !== '') field.current?.clear();
  });
  useLayoutEffect(() => follow(value), [value]);

  function clear() {
    // The last letters may not have reached `value` yet: then it does not change, and `follow` is not called.
    field.current?.clear();
    clearSearch();
  }

  return (
    <View style={[styles.strip, style]}>
      <View style={[styles.field, hasFocus && styles.focused]}>
        <ParagraphInput
          ref={field}
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={QUIET_TEXT_COLOR}
          maxFontSizeMultiplier={1.5}
          defaultValue={firstText}
          onChangeText={(text) =>
            startTransition(() => {
              setTyped(text);
              onChangeText(text);
            })
          }
          autoCorrect={false}
          autoCapitalize="words"
          returnKeyType="done"
          onFocus={() => setHasFocus(true)}
          onBlur={() => setHasFocus(false)}
          style={styles.input}
        />
        <TouchArea aria-label="Clear search" reach={14} onPress={clear}>
          <Icon name="close" size={16} color={COLORS.DARK_GRAY} />
        </TouchArea>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { backgroundColor: COLORS.WHITE, padding: 16 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: COLORS.BACKGROUND,
    backgroundColor: COLORS.BACKGROUND,
  },
  focused: { borderColor: COLORS.BLUE },
  // Taller than the field that it stands in, so that a thumb finds it.
  input: {
    flex: 1,
    height: 44,
    fontSize: 14,
    color: COLORS.FOREGROUND,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
