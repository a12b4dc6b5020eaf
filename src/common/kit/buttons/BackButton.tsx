import { HeaderBackButton } from '@react-navigation/elements';
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { IS_IOS } from '@/platform/device/flags';

export function BackButton({ canGoBack = true }: { canGoBack?: boolean }) {
  const navigation = useNavigation();
  if (!canGoBack) return null;
  return (
    <HeaderBackButton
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
