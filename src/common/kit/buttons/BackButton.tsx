/*
 * Renders the navigation library's back button, with the library's own image on iOS and the app's
 * arrow elsewhere. A press goes back in the navigation that surrounds it.
 */
import { HeaderBackButton } from '@react-navigation/elements';
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { IS_IOS } from '@/platform/device/flags';

export function BackButton() {
  const navigation = useNavigation();
  return (
    <HeaderBackButton
      onPress={() => navigation.goBack()}
      tintColor={IS_IOS ? COLORS.BLUE : COLORS.BLACK}
      displayMode={IS_IOS ? 'generic' : 'minimal'}
      // In a browser the library's own arrow is loaded over the network, and missing without a connection.
      backImage={IS_IOS ? undefined : drawArrow}
      style={styles.button}
    />
  );
}

/**
 * Kept outside the component so that it is the same function on each render; BackButton reads it
 * when it renders, after this line has run.
 */
const drawArrow = () => <Icon name="arrow-left" size={24} color={COLORS.BLACK} />;

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, marginLeft: 0, paddingLeft: 0 },
});
