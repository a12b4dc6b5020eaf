/*
 * Watches the feedback in the store and shows it as a drop-down alert. A timer and a tap both end
 * in the same close, which clears the store; the alert then disappears because the feedback is
 * gone. The same text goes to useSayShown, so the message does not depend on sight alone.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { Animated, Image, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getState, getStore } from '@/app/store';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { useEntrance } from '@/common/kit/look/useEntrance';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { clearFeedback, type UserFeedback } from '@/core/feedback';
import { useSayShown } from '@/platform/text/say';
import { NoticeLayer } from '@/platform/windows/NoticeLayer';

const subscribe = (onChange: () => void) => getStore().subscribe(onChange);
const currentFeedback = () => getState().userFeedback;
const close = () => getStore().dispatch(clearFeedback());

/** Shows what `setFeedback` puts into the store, above every screen and window. */
export function FeedbackAlert() {
  const feedback = useSyncExternalStore(subscribe, currentFeedback);
  // Each new feedback cancels the timer of the one before, so a second message that comes after 4
  // seconds still gets its full 5. Without feedback there is no timer, and clearing undefined does
  // nothing.
  useEffect(() => {
    const closing = feedback && setTimeout(close, CLOSE_AFTER_MS);
    return () => clearTimeout(closing ?? undefined);
  }, [feedback]);
  // Empty parts drop out: "Saved" and "Well done" become "Saved. Well done", while a message alone
  // has no stray full stop.
  const text = [feedback?.title, feedback?.message].filter(Boolean).join('. ');
  useSayShown(text);
  return (
    feedback && (
      <NoticeLayer>
        <DropDownAlert feedback={feedback} onClose={close} />
      </NoticeLayer>
    )
  );
}

const CLOSE_AFTER_MS = 5000;

// White is hard to read on the lighter ones, above all in the sun.
const LOOKS = {
  info: { backgroundColor: '#868686', color: COLORS.ALWAYS_BLACK },
  success: { backgroundColor: COLORS.GREEN, color: COLORS.ALWAYS_BLACK },
  plainSuccess: { backgroundColor: COLORS.GREEN_TINT, color: COLORS.ALWAYS_BLACK },
  error: {
    backgroundColor: COLORS.RED,
    color: currentTheme === 'dark' ? COLORS.ALWAYS_BLACK : COLORS.ALWAYS_WHITE,
  },
  custom: { backgroundColor: COLORS.ALWAYS_BLACK, color: COLORS.ALWAYS_WHITE },
};

/** A message that slides in from the top and goes by itself, or at a tap. */
function DropDownAlert({ feedback, onClose }: { feedback: UserFeedback; onClose: () => void }) {
  const { top } = useSafeAreaInsets();
  // Maps the entrance from 0 to 1 onto an offset from -200 to 0, so halfway in the alert still
  // sits 100 too high.
  const translateY = useEntrance(300).interpolate({ inputRange: [0, 1], outputRange: [-200, 0] });
  const { title, message, status, customStyle, customImage } = feedback;
  // A success with its own image keeps the stronger green and gets no check mark.
  const isPlainSuccess = status === 'success' && !customImage;
  // Feedback without a status looks like info.
  const { backgroundColor, color } = LOOKS[isPlainSuccess ? 'plainSuccess' : (status ?? 'info')];
  // Keeps the text below the notch while the colour runs up behind it. If the increment were 8, an
  // inset of 47 would give 47 + 16 = 63, and no inset 16 + 16 = 32.
  const paddingTop = Math.max(top, 2 * PADDING_INCREMENT) + 2 * PADDING_INCREMENT;
  return (
    <Animated.View style={[styles.container, { transform: [{ translateY }] }]}>
      <Pressable
        role="alert"
        onPress={onClose}
        style={[styles.alert, { backgroundColor, paddingTop }, customStyle]}
      >
        {isPlainSuccess && <Icon name="check" size={24} color={color} />}
        {customImage && <Image source={customImage} style={styles.image} />}
        <View style={styles.texts}>
          {title ? <Paragraph style={[styles.title, { color }]}>{title}</Paragraph> : null}
          <Paragraph style={[styles.message, { color }]}>{message}</Paragraph>
        </View>
      </Pressable>
    </Animated.View>
  );
}

/**
 * The container is taken out of the layout, so an alert covers the screen instead of pushing it
 * down.
 */
const styles = StyleSheet.create({
  container: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1000 },
  alert: { ...Layout.rowRowJustifiedLeft, padding: 2 * PADDING_INCREMENT, gap: PADDING_INCREMENT },
  image: { width: 36, height: 36 },
  texts: { flex: 1 },
  title: { fontWeight: 'bold', textAlign: 'left' },
  message: { fontSize: 14 },
});
