/*
 * Wraps the content it is given and lays a control over its lower left corner. The `refreshing`
 * prop alone decides which: a spinner while it is true, so that no second refresh can be pressed
 * meanwhile, and otherwise a button that calls `onRefresh`. No state is kept here, so the parent
 * has to set the prop.
 */
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { TouchArea } from './TouchArea';

export type { RefreshControlProps };

/** Browsers know no pulling down of a list: a button over its corner does the same. */
export function RefreshControl({
  refreshing,
  onRefresh,
  tintColor,
  progressBackgroundColor: backgroundColor,
  style,
  children,
}: RefreshControlProps) {
  // A tint can also be a platform colour object, or null; only plain strings are passed on.
  const color = typeof tintColor === 'string' ? tintColor : undefined;
  return (
    <View style={style}>
      {children}
      <View style={styles.corner}>
        {refreshing ? (
          <ActivityIndicator aria-label="Refreshing" color={color} />
        ) : (
          <TouchArea aria-label="Refresh" onPress={onRefresh} style={[styles.button, { backgroundColor }]}>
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
          </TouchArea>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Lists have their menus on the right.
  corner: { position: 'absolute', bottom: 16, left: 16 },
  button: { padding: 8, borderRadius: 20 },
});
