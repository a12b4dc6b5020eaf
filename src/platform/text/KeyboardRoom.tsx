import { KeyboardAvoidingView, StyleSheet } from 'react-native';

/**
 * Ends above the keyboard. Android's whole app and every window above a screen stand in one (`InsetsWrapper`,
 * `WindowFrame`), so that this is all a screen does to keep what is typed in sight:
 *
 * - A list or a form with fields is a scroll view with `automaticallyAdjustKeyboardInsets`. iOS then scrolls to the
 *   field that has the focus; Android does so by itself when the room gets smaller.
 * - A field that gets the focus after a choice in a menu, a dialog or a sheet gets it by `focusField`.
 */
export function KeyboardRoom({ children }: { children: React.ReactNode }) {
  // It compares its place in its parent with the keyboard's on the screen, so the parent has to fill the window.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.room}>
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ room: { flex: 1 } });
