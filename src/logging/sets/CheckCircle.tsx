import { Pressable, StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { useSingleTap } from '@/common/useSingleTap';

type CheckCircleProps = {
  label: string;
  mark?: 'check' | 'check-all';
  state: 'open' | 'made' | 'missed';
  onPress: () => void;
};

/** Ticks off a set, or all sets. The whole cell around the circle takes the taps. */
export function CheckCircle({ label, mark = 'check', state, onPress }: CheckCircleProps) {
  const toggle = useSingleTap(onPress);
  return (
    <Pressable
      role="checkbox"
      aria-label={state === 'missed' ? `${label}, missed` : label}
      aria-checked={state !== 'open'}
      hitSlop={6}
      onPress={toggle}
      style={styles.button}
    >
      <View style={[styles.circle, styles[state]]}>
        {state === 'missed' ? (
          <Icon name="close" size={20} color={COLORS.ALWAYS_WHITE} />
        ) : (
          (state === 'made' || mark === 'check-all') && (
            <Icon name={mark} size={20} color={state === 'made' ? COLORS.ALWAYS_BLACK : COLORS.BLACK} />
          )
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { ...Layout.columnJustifyCenter, flex: 1, alignSelf: 'stretch', minHeight: 36 },
  circle: {
    ...Layout.columnJustifyCenter,
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: 2,
    borderColor: COLORS.GREEN_TINT,
  },
  open: {},
  made: { backgroundColor: COLORS.GREEN, borderColor: COLORS.GREEN },
  missed: { backgroundColor: COLORS.RED, borderColor: COLORS.RED },
});
