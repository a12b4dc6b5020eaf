/*
 * Renders a pressable row of a label and an optional spinner, with a look that comes mostly from
 * the styles passed in. The press, the test ID and the label for screen readers go to the
 * Pressable, and the remaining text props go on to the Paragraph inside it.
 */
import {
  ActivityIndicator,
  type ColorValue,
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { TextProps } from '@/platform/text/Text';

/**
 * The names left out either mean something else on a button or are replaced: style by separate
 * button and text styles, children by text.
 */
export type AbstractButtonProps = Omit<TextProps, 'onPress' | 'disabled' | 'style' | 'children'> & {
  text?: string;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  /** Shows a spinner beside the label; presses still go through. */
  showActivity?: boolean;
  activityColor?: ColorValue;
  buttonStyle?: StyleProp<ViewStyle>;
  /**
   * Laid over buttonStyle, so it needs to name just what changes; the fade of a press comes after
   * both.
   */
  disabledButtonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /**
   * Laid over textStyle in the same way.
   */
  disabledTextStyle?: StyleProp<TextStyle>;
};

export function AbstractButton({
  text,
  onPress,
  disabled = false,
  showActivity = false,
  activityColor = COLORS.WHITE,
  buttonStyle,
  disabledButtonStyle,
  textStyle,
  disabledTextStyle,
  testID = 'abstract-button',
  'aria-label': label,
  ...textProps
}: AbstractButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={showActivity}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [buttonStyle, disabled && disabledButtonStyle, pressed && styles.pressed]}
    >
      <View style={Layout.rowJustifiedCentered}>
        <Paragraph {...textProps} style={[styles.label, textStyle, disabled && disabledTextStyle]}>
          {text}
        </Paragraph>
        {showActivity && <ActivityIndicator aria-hidden color={activityColor} style={styles.activity} />}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  // A long label wraps beside the spinner instead of pushing it out.
  label: { flexShrink: 1 },
  activity: { marginLeft: 10 },
});
