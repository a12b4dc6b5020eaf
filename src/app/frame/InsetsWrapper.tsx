import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { COLORS } from '@/common/kit/look/theme';
import { drawsBehindSystemBars } from '@/platform/device/systemBars';
import { KeyboardRoom } from '@/platform/text/KeyboardRoom';

/** Keeps the app clear of the system's bars and the keyboard on phones that draw it behind them. */
export function InsetsWrapper({ children }: { children: React.ReactNode }) {
  const { top, bottom, left, right } = useSafeAreaInsets();
  if (!drawsBehindSystemBars) return children;
  return (
    <View
      style={[
        styles.screen,
        { paddingTop: top, paddingBottom: bottom, paddingLeft: left, paddingRight: right },
      ]}
    >
      <KeyboardRoom>
        {/* Measures anew: within this frame there is nothing left to keep clear of. */}
        <SafeAreaProvider>{children}</SafeAreaProvider>
      </KeyboardRoom>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: COLORS.BACKGROUND } });
