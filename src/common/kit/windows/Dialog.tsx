/*
 * Draws a question with its buttons on a card that grows into place over a dimmed background. Each
 * way out ends in `onAnswer`, which gets the handler to run, if there is one: a button hands over
 * its `onPress`, and closing without a button hands over what `dismiss` finds. No handler is
 * called here, so the receiver can take the dialog away first and decide whether the answer still
 * counts.
 */
import { Animated, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { useEntrance } from '@/common/kit/look/useEntrance';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { AlertButton, AlertRequest } from '@/platform/windows/dialog';
import { TopLayer } from '@/platform/windows/TopLayer';
import { Backdrop } from './Backdrop';

/** What closing without a button answers: "cancel" where there is one, the only button where it harms nothing. */
function findHarmlessAnswer(buttons: AlertButton[]) {
  // A lone "OK" also answers a tap beside the dialog; a lone button in the destructive style does
  // not. With two buttons and no "cancel" among them the result is undefined, as it is for an
  // empty list.
  const [only, ...others] = buttons;
  return (
    buttons.find(({ style }) => style === 'cancel') ??
    (others.length === 0 && only?.style !== 'destructive' ? only : undefined)
  );
}

/**
 * `respond` is left out when the answer has nothing to run; the dialog is to close all the same.
 */
type DialogProps = AlertRequest & { onAnswer: (respond?: () => void) => void };

export function Dialog({ title, message, buttons, cancelable = true, onDismiss, onAnswer }: DialogProps) {
  const scale = useEntrance(150).interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] });
  const dismiss = () => {
    // `onDismiss` goes before the handler of a button. Where neither exists, `onAnswer` is still
    // called, with nothing to run. If `cancelable` is false, closing has no effect and only the
    // buttons answer.
    if (cancelable) onAnswer(onDismiss ?? findHarmlessAnswer(buttons)?.onPress);
  };
  // The label leaves out an empty message: "Copy?" stays "Copy?", without a trailing full stop.
  // `box-none` lets taps beside the card reach the backdrop under it. The buttons stand outside
  // the scrolling part, so a long message does not push them out of reach; their texts are the
  // React keys and must differ.
  return (
    <TopLayer label={[title, message].filter(Boolean).join('. ')} onClose={dismiss}>
      <Backdrop onPress={dismiss} />
      <View style={styles.center} pointerEvents="box-none">
        <Animated.View style={[styles.card, { transform: [{ scale }] }]}>
          <ScrollView alwaysBounceVertical={false}>
            <Paragraph maxFontSizeMultiplier={2} style={styles.title}>
              {title}
            </Paragraph>
            {message !== '' && (
              <Paragraph maxFontSizeMultiplier={2} style={styles.message}>
                {message}
              </Paragraph>
            )}
          </ScrollView>
          <View style={styles.buttons}>
            {buttons.map(({ text, style, onPress }) => (
              <Pressable
                key={text}
                role="button"
                onPress={() => onAnswer(onPress)}
                style={({ pressed }) => [styles.button, pressed && styles.pressed]}
              >
                <Paragraph
                  maxFontSizeMultiplier={2}
                  style={[styles.buttonText, style === 'destructive' && styles.destructive]}
                >
                  {text}
                </Paragraph>
              </Pressable>
            ))}
          </View>
        </Animated.View>
      </View>
    </TopLayer>
  );
}

/**
 * Buttons that do not fit beside each other wrap onto another row, still aligned to the end.
 */
const styles = StyleSheet.create({
  center: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: 3 * PADDING_INCREMENT },
  card: {
    width: '100%',
    maxWidth: 340,
    maxHeight: '100%',
    paddingTop: 3 * PADDING_INCREMENT,
    paddingBottom: PADDING_INCREMENT,
    borderRadius: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.CARD_BACKGROUND,
  },
  title: { paddingHorizontal: 3 * PADDING_INCREMENT, fontFamily: FontStyles.boldFont, fontSize: 18 },
  message: { paddingHorizontal: 3 * PADDING_INCREMENT, marginTop: PADDING_INCREMENT, fontSize: 14 },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    marginTop: 2 * PADDING_INCREMENT,
    paddingHorizontal: PADDING_INCREMENT,
  },
  button: { minWidth: 64, minHeight: 48, justifyContent: 'center', paddingHorizontal: 2 * PADDING_INCREMENT },
  pressed: { opacity: 0.6 },
  buttonText: {
    fontFamily: FontStyles.boldFont,
    fontSize: 14,
    textAlign: 'center',
    color: COLORS.BLUE,
  },
  destructive: { color: COLORS.RED },
});
