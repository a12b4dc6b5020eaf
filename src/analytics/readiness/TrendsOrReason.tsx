import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { ObfuscatedComponent } from './ObfuscatedComponent';

type TrendsOrReasonProps<Trends> = {
  trends?: Trends;
  /** The period has no scores: the trends are earlier ones, or a sample. */
  isDimmed?: boolean;
  error?: React.ComponentProps<typeof LoadFailed>['error'];
  retry: () => void;
  /** About the height of the trends. It is kept free for them, so that they push nothing away when they come. */
  height: number;
  children: (trends: Trends) => React.ReactNode;
};

/** Trends; or why there are none: they are on their way, or did not come. */
export function TrendsOrReason<Trends>({
  trends,
  isDimmed,
  error,
  retry,
  height,
  children,
}: TrendsOrReasonProps<Trends>) {
  if (trends) {
    return (
      <ObfuscatedComponent
        obfuscationLabel={isDimmed ? 'Log readiness to see trends and analysis.' : undefined}
      >
        {children(trends)}
      </ObfuscatedComponent>
    );
  }
  if (error) return <LoadFailed what="Trends" error={error} retry={retry} />;
  return (
    <View style={[styles.loading, { height }]}>
      <ActivityIndicator aria-label="Loading" size="large" color={COLORS.BLACK} />
    </View>
  );
}

const styles = StyleSheet.create({ loading: { paddingVertical: 100 } });
