/*
 * Shows a header button that leads back to the previous screen, coloured and labelled to suit iOS
 * or the other platforms.
 */
import { HeaderBackButton } from '@react-navigation/elements';
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { IS_IOS } from '@/platform/flags';
import { COLORS } from './theme';

export function BackButton({ canGoBack = true, label }: { canGoBack?: boolean; label?: string }) {
  const navigation = useNavigation();
  // This check stays below the hook: React needs the same hooks on every render, even if canGoBack
  // changes.
  if (!canGoBack) return null;
  return (
    <HeaderBackButton
      label={label}
      onPress={() => navigation.goBack()}
      tintColor={IS_IOS ? COLORS.BLUE : COLORS.BLACK}
      displayMode={IS_IOS ? 'generic' : 'minimal'}
      style={styles.button}
    />
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, marginLeft: 0, paddingLeft: 0 },
});
