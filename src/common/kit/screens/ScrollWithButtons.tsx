import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FullScreenView } from './FullScreenView';

type ScrollWithButtonsProps = {
  children: React.ReactNode;
  /** Stay in sight below what scrolls. */
  buttons: React.ReactNode;
};

/** A full screen to fill in or to read, and what leads on from it. */
export function ScrollWithButtons({ children, buttons }: ScrollWithButtonsProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <FullScreenView>
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        {children}
      </ScrollView>
      <View style={[styles.buttons, { paddingBottom: Math.max(16, bottom) }]}>{buttons}</View>
    </FullScreenView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 24 },
  buttons: { paddingHorizontal: 24 },
});
