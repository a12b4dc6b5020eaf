/*
 * Shows a rounded search field with a button that clears it. The text lives with the caller:
 * typing goes out through onChangeText and comes back as value.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TouchArea } from '@/platform/TouchArea';
import { Icon } from './Icon';
import { ParagraphInput } from './ParagraphInput';
import { COLORS } from './theme';

type SearchBarProps = {
  placeholder: string;
  value: string;
  onChangeText: (text: string) => void;
  /**
   * Has to empty the caller's value, since the bar keeps no text of its own.
   */
  clearSearch: () => void;
  style?: StyleProp<ViewStyle>;
};

export function SearchBar({ placeholder, value, onChangeText, clearSearch, style }: SearchBarProps) {
  // The placeholder is also the field's label, so it should make sense when read aloud. The clear
  // button is there even while the field is empty.
  return (
    <View style={[styles.strip, style]}>
      <View style={styles.field}>
        <ParagraphInput
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={COLORS.DISABLED_GRAY}
          value={value}
          onChangeText={onChangeText}
          autoCorrect={false}
          autoCapitalize="words"
          returnKeyType="done"
          style={styles.input}
        />
        <TouchArea aria-label="Clear search" reach={14} onPress={clearSearch}>
          <Icon name="close" size={16} color={COLORS.DARK_GRAY} />
        </TouchArea>
      </View>
    </View>
  );
}

/**
 * The field's radius of 16 is half its height of 32, which makes its ends round; change them
 * together.
 */
const styles = StyleSheet.create({
  strip: { backgroundColor: COLORS.WHITE, padding: 16 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: COLORS.BACKGROUND,
  },
  // Taller than the field that it stands in, so that a thumb finds it.
  input: { flex: 1, height: 44, color: COLORS.FOREGROUND },
});
