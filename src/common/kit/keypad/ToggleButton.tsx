/*
 * Draws a pill-shaped switch whose knob and label trade sides when `isOn` changes. One animated
 * value, 0 for off and 1 for on, drives both, so they cannot get out of step. The colours are not
 * animated: they change with the render, and the glide follows in an effect. `onPress` carries no
 * new state, so nothing moves until the owner passes another `isOn`.
 */
import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { move } from '@/common/kit/look/move';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';

type ToggleButtonProps = {
  text: string;
  width: number;
  isOn: boolean;
  onPress?: () => void;
  onSwitchColor: string;
};

const SWITCH_WIDTH = 20;
const OFF_COLOR = '#868686';

/** A switch with its name inside. It shows what it is told: a tap only asks for the other state. */
export function ToggleButton({ text, width, isOn, onPress, onSwitchColor }: ToggleButtonProps) {
  // Made once and begun at the place that fits the first `isOn`, so a switch that is first shown
  // as on does not slide there.
  const [position] = useState(() => new Animated.Value(isOn ? 1 : 0));
  useEffect(() => {
    // The `stiffness` key is what makes `move` choose a spring over a timing.
    move(position, {
      toValue: isOn ? 1 : 0,
      stiffness: 100,
      damping: 100,
      overshootClamping: true,
      useNativeDriver: true,
    }).start();
  }, [isOn, position]);

  // Both parts lie at `left: 0` and are shifted from there, as the native driver moves transforms
  // but not layout. With a width of 100 and a padding of 8, the knob goes from 8 to 72 and the
  // text from 36 to 16.
  const glide = (off: number, on: number) => ({
    transform: [{ translateX: position.interpolate({ inputRange: [0, 1], outputRange: [off, on] }) }],
  });
  const color = isOn ? onSwitchColor : OFF_COLOR;
  return (
    <Pressable role="switch" aria-label={text} aria-checked={isOn} onPress={onPress} style={styles.button}>
      <View style={[styles.pill, { width }]}>
        <View style={[styles.background, { backgroundColor: color }]} />
        <Animated.View
          style={[
            styles.knob,
            { backgroundColor: color },
            glide(PADDING_INCREMENT, width - SWITCH_WIDTH - PADDING_INCREMENT),
          ]}
        />
        <Animated.Text
          allowFontScaling={false}
          style={[
            styles.text,
            isOn && styles.textOn,
            glide(SWITCH_WIDTH + 2 * PADDING_INCREMENT, 2 * PADDING_INCREMENT),
          ]}
        >
          {text}
        </Animated.Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { ...Layout.columnJustifyCenter, flex: 1 },
  pill: { height: 40, justifyContent: 'center' },
  background: {
    ...StyleSheet.absoluteFill,
    borderRadius: 18,
    opacity: currentTheme === 'dark' ? 0.26 : 0.16,
  },
  knob: {
    position: 'absolute',
    left: 0,
    width: SWITCH_WIDTH,
    height: SWITCH_WIDTH,
    borderRadius: SWITCH_WIDTH / 2,
    shadowColor: '#A9A9A9',
    shadowOffset: { width: 1, height: 1 },
    shadowOpacity: 0.6,
    shadowRadius: 5,
  },
  text: {
    position: 'absolute',
    left: 0,
    fontFamily: FontStyles.boldFont,
    fontSize: 16,
    color: currentTheme === 'dark' ? COLORS.GRAY04 : '#5D5D5D',
  },
  textOn: { color: COLORS.BLACK },
});
