/*
 * Draws a menu as a sheet that rises from the bottom over a dimmed background. It does not
 * remember a choice: a tap on an option reports its index through `onSelect`, and whoever draws
 * the sheet takes it away. Closing it without a choice reports the index of the cancel option, so
 * the receiver needs no separate case for that.
 */
import { Animated, Pressable, ScrollView, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { useEntrance } from '@/common/kit/look/useEntrance';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { ActionSheetRequest } from '@/platform/windows/actionSheet';
import { useColumnSize } from '@/platform/windows/columnSize';
import { TopLayer } from '@/platform/windows/TopLayer';
import { Backdrop } from './Backdrop';

export function ActionSheet({
  options,
  cancelButtonIndex,
  destructiveButtonIndex,
  title,
  message,
  showSeparators = false,
  containerStyle,
  titleTextStyle,
  textStyle,
  onSelect,
}: ActionSheetRequest) {
  const { height } = useColumnSize();
  // As the entrance runs from 0 to 1, the sheet moves up from half the column's height: with a
  // height of 800 it starts 400 lower.
  const translateY = useEntrance(250).interpolate({ inputRange: [0, 1], outputRange: [height / 2, 0] });
  const close = () => {
    // Without a cancel option there is no index to report, so closing does nothing and an option
    // has to be chosen. The comparison is with `undefined` because 0 is an index too.
    if (cancelButtonIndex !== undefined) onSelect(cancelButtonIndex);
  };
  // The area around the sheet fills the layer above the backdrop, so `box-none` is needed to let
  // taps beside the sheet through to it. The option texts are the React keys and must differ
  // within one sheet. The first option gets a separator only below a title, the later ones
  // whenever separators are on.
  return (
    <TopLayer label={title || message || 'Options'} onClose={close}>
      <Backdrop onPress={close} />
      <SafeAreaView edges={['top', 'bottom']} style={styles.bottom} pointerEvents="box-none">
        <Animated.View style={[styles.sheet, containerStyle, { transform: [{ translateY }] }]}>
          <ScrollView alwaysBounceVertical={false}>
            {title && <Paragraph style={[styles.title, titleTextStyle]}>{title}</Paragraph>}
            {message && <Paragraph style={styles.message}>{message}</Paragraph>}
            {options.map((option, index) => (
              <Pressable
                key={option}
                role="button"
                onPress={() => onSelect(index)}
                style={({ pressed }) => [
                  styles.option,
                  showSeparators && (index > 0 || title) ? styles.separated : null,
                  pressed && styles.pressed,
                ]}
              >
                <Paragraph
                  style={[
                    styles.optionText,
                    textStyle,
                    index === destructiveButtonIndex && styles.destructive,
                    index === cancelButtonIndex && styles.cancel,
                  ]}
                >
                  {option}
                </Paragraph>
              </Pressable>
            ))}
          </ScrollView>
        </Animated.View>
      </SafeAreaView>
    </TopLayer>
  );
}

/**
 * `maxHeight` holds the sheet within the padded area, so a long menu scrolls inside it. `overflow`
 * cuts the background of a pressed option off at the rounded corners.
 */
const styles = StyleSheet.create({
  bottom: { flex: 1, justifyContent: 'flex-end', alignItems: 'center', padding: PADDING_INCREMENT },
  // Light in both themes, as the titles that the menus hand over are always black.
  sheet: {
    width: '100%',
    maxWidth: 480,
    maxHeight: '100%',
    overflow: 'hidden',
    borderRadius: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.BACKGROUND_PICKER,
  },
  title: { padding: 2 * PADDING_INCREMENT, color: COLORS.ALWAYS_BLACK },
  message: {
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingBottom: 2 * PADDING_INCREMENT,
    fontSize: 14,
    textAlign: 'center',
    color: COLORS.ALWAYS_BLACK,
  },
  option: { minHeight: 52, justifyContent: 'center', padding: 1.5 * PADDING_INCREMENT },
  separated: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: COLORS.GRAY },
  pressed: { backgroundColor: COLORS.GRAY04 },
  optionText: { color: COLORS.ALWAYS_BLACK },
  destructive: { color: COLORS.R500 },
  cancel: { fontWeight: 'bold' },
});
