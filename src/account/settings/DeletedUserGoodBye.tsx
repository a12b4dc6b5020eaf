import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { H3 } from '@/common/kit/text/H3';
import { restart } from '@/platform/device/restart';

/** The end: there is no way back to an account that is gone. */
export function DeletedUserGoodBye() {
  usePreventBackNavigation();
  return (
    <FullScreenView style={styles.screen}>
      <H3>Sorry to see you go!</H3>
      <View style={styles.button}>
        <PrimaryButton text="Go to welcome screen" onPress={() => restart()} />
      </View>
    </FullScreenView>
  );
}

function usePreventBackNavigation() {
  const navigation = useNavigation();
  useEffect(() => navigation.addListener('beforeRemove', (event) => event.preventDefault()), [navigation]);
}

const styles = StyleSheet.create({
  screen: { padding: 3 * PADDING_INCREMENT },
  button: { marginTop: 'auto', marginBottom: 26 },
});
