/*
 * Draws the list it gets as its child, with a round button added behind that list's own children.
 * A press calls `onRefresh`; while the caller keeps `refreshing` set, a spinner replaces the arrow
 * and the button takes no presses. Nothing is remembered here, so the caller decides when that
 * ends.
 */
import { cloneElement, type ReactElement, type ReactNode } from 'react';
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { TouchArea } from '@/platform/touch/TouchArea';

export type { RefreshControlProps };

/** How much of a list's height the button takes at its end. */
export const REFRESH_BUTTON_ROOM = 56;

/** Browsers know no pulling down of a list: a button at its end does the same, where it covers nothing. */
export function RefreshControl({
  refreshing,
  onRefresh,
  tintColor,
  progressBackgroundColor: backgroundColor,
  style,
  children,
}: RefreshControlProps) {
  // A colour may also be an opaque platform value; only strings are passed on.
  const color = typeof tintColor === 'string' ? tintColor : undefined;
  // There must be exactly one child element: `cloneElement` replaces its children, so the old ones
  // are handed over again before the button.
  const list = children as ReactElement<{ children: ReactNode }>;
  return (
    <View style={style}>
      {cloneElement(
        list,
        {},
        list.props.children,
        <TouchArea
          aria-label="Refresh"
          aria-busy={refreshing}
          disabled={refreshing}
          onPress={onRefresh}
          style={({ pressed }) => [styles.button, { backgroundColor }, pressed && styles.pressed]}
        >
          {refreshing ? <ActivityIndicator aria-hidden color={color} /> : <Arrow color={color} />}
        </TouchArea>,
      )}
    </View>
  );
}

function Arrow({ color }: { color?: string }) {
  return (
    <Svg aria-hidden width={24} height={24} viewBox="0 0 24 24">
      <Path
        d="M19 12a7 7 0 1 1-2.1-5L20 10M20 4v6h-6"
        fill="none"
        stroke={color}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}

/**
 * Height and lower margin, 40 + 16, add up to `REFRESH_BUTTON_ROOM`.
 */
const styles = StyleSheet.create({
  button: {
    width: 40,
    height: 40,
    marginLeft: 16,
    marginBottom: REFRESH_BUTTON_ROOM - 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
  },
  pressed: { opacity: 0.6 },
});
