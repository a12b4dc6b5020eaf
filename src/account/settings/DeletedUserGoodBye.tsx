/*
 * Shows a farewell whose one button restarts the app. A hook holds the screen in place for as long
 * as it is mounted, so the restart is the way on from here.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H3 } from '@/common/kit/text/H3';
import { restart } from '@/platform/device/restart';

/** The end: there is no way back to an account that is gone. */
export function DeletedUserGoodBye() {
  usePreventBackNavigation();
  return (
    <View style={styles.screen}>
      <H3>Sorry to see you go!</H3>
      <View style={styles.button}>
        <PrimaryButton text="Go to welcome screen" onPress={() => restart()} />
      </View>
    </View>
  );
}

function usePreventBackNavigation() {
  const navigation = useNavigation();
  // The arrow returns what addListener returns, its unsubscribe function, and useEffect runs that
  // as the cleanup. Wrapped in braces without a return, the listener would outlive the screen.
  useEffect(() => navigation.addListener('beforeRemove', (event) => event.preventDefault()), [navigation]);
}

const styles = StyleSheet.create({
  screen: { flex: 1, padding: 3 * PADDING_INCREMENT, backgroundColor: COLORS.BACKGROUND },
  button: { marginTop: 'auto', marginBottom: 26 },
});
