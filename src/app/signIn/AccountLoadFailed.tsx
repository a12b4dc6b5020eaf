import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { signOut } from '@/core/authStore';
import { reset } from '@/core/navigation';

export function AccountLoadFailed({ onTryAgain }: { onTryAgain: () => void }) {
  return (
    <View style={styles.screen}>
      <H2>Your account did not load</H2>
      <Paragraph style={styles.text}>
        Check your connection and try again. What you logged on this device is saved.
      </Paragraph>
      <PrimaryButton text="Try Again" onPress={onTryAgain} />
      <SecondaryButton
        text="Log Out"
        onPress={() => {
          signOut();
          reset('Welcome');
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    ...Layout.columnJustifyCenter,
    flex: 1,
    padding: 3 * PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
  text: { marginTop: PADDING_INCREMENT, textAlign: 'center' },
});
