/*
 * Shows one feedback message over the top of the screen, sliding in at mount. The component
 * doesn't remove itself: both the timer and a tap call onClose, and the owner has to take it away.
 * The look follows from the status of the feedback, which its own style and image can change.
 */
import { useEffect } from 'react';
import { Animated, Image, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/common/Icon';
import { Layout, PADDING_INCREMENT } from '@/common/layout';
import { Paragraph } from '@/common/Paragraph';
import { COLORS } from '@/common/theme';
import { useEntrance } from '@/common/useEntrance';
import type { UserFeedback } from '@/core/feedback';

const CLOSE_AFTER_MS = 5000;

const BACKGROUNDS = {
  info: '#868686',
  success: COLORS.GREEN,
  error: COLORS.RED,
  custom: COLORS.BLACK,
};

/** A message that slides in from the top and goes by itself, or at a tap. */
export function DropDownAlert({ feedback, onClose }: { feedback: UserFeedback; onClose: () => void }) {
  const { top } = useSafeAreaInsets();
  // Moves from 200 above its place down to 0 as the entrance runs from 0 to 1; halfway it stands
  // at -100.
  const translateY = useEntrance(300).interpolate({ inputRange: [0, 1], outputRange: [-200, 0] });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new message gets its full time.
  useEffect(() => {
    // A new feedback clears the old timer and starts another. So does a new onClose, so the caller
    // should pass a stable function, or its renders keep putting off the closing.
    const closing = setTimeout(onClose, CLOSE_AFTER_MS);
    return () => clearTimeout(closing);
  }, [feedback, onClose]);

  const { title, message, status, customStyle, customImage } = feedback;
  // A success without an image of its own gets the tick and the tinted green. With an image it
  // takes the plain green of BACKGROUNDS, and a missing status counts as info. customStyle comes
  // last in the style list, so it can override the background and the padding.
  const isPlainSuccess = status === 'success' && !customImage;
  const backgroundColor = isPlainSuccess ? COLORS.GREEN_TINT : BACKGROUNDS[status ?? 'info'];
  return (
    <Animated.View style={[styles.container, { transform: [{ translateY }] }]}>
      <Pressable
        role="alert"
        onPress={onClose}
        style={[styles.alert, { backgroundColor, paddingTop: top + 2 * PADDING_INCREMENT }, customStyle]}
      >
        {isPlainSuccess && <Icon name="check" size={24} color={COLORS.ALWAYS_WHITE} />}
        {customImage && <Image source={customImage} style={styles.image} />}
        <View style={styles.texts}>
          {title ? <Paragraph style={styles.title}>{title}</Paragraph> : null}
          <Paragraph style={styles.message}>{message}</Paragraph>
        </View>
      </Pressable>
    </Animated.View>
  );
}

/**
 * The container is laid over the screen and pushes nothing down. The inset is added to the padding
 * of the alert, not to the container, so the colour reaches up behind the status bar while the
 * text stays below it.
 */
const styles = StyleSheet.create({
  container: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1000 },
  alert: { ...Layout.rowRowJustifiedLeft, padding: 2 * PADDING_INCREMENT, gap: PADDING_INCREMENT },
  image: { width: 36, height: 36 },
  texts: { flex: 1 },
  title: { color: COLORS.ALWAYS_WHITE, fontWeight: 'bold', textAlign: 'left' },
  message: { color: COLORS.ALWAYS_WHITE, fontSize: 14 },
});
