import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { ObfuscatedComponent } from './ObfuscatedComponent';

type TrendsOrReasonProps<Trends> = {
  trends?: Trends;
  hasScores: (trends: Trends) => boolean;
  /** Shown, dimmed, to an athlete without scores. */
  getSample: () => Trends;
  error?: React.ComponentProps<typeof LoadFailed>['error'];
  retry: () => void;
  children: (trends: Trends) => React.ReactNode;
};

/** Trends; or why there are none: they are on their way, did not come, or nothing was logged for them. */
export function TrendsOrReason<Trends>({
  trends,
  hasScores,
  getSample,
  error,
  retry,
  children,
}: TrendsOrReasonProps<Trends>) {
  if (trends && hasScores(trends)) return children(trends);
  if (trends) {
    return (
      <ObfuscatedComponent obfuscationLabel="Log readiness to see trends and analysis.">
        {children(getSample())}
      </ObfuscatedComponent>
    );
  }
  if (error) return <LoadFailed what="Trends" error={error} retry={retry} />;
  return (
    <View style={styles.loading}>
      <ActivityIndicator aria-label="Loading" size="large" color={COLORS.BLACK} />
    </View>
  );
}

const styles = StyleSheet.create({ loading: { height: 250, justifyContent: 'center' } });
