import { StyleSheet, View, type ViewProps } from 'react-native';
import { H4 } from '@/common/H4';
import { Paragraph } from '@/common/Paragraph';
import { FontStyles } from '@/common/typography';

type FinishScreenStatProps = ViewProps & {
  label: string;
  numerator?: string | number | null;
  denominator?: string | number;
};

/** One figure under its name; "-" where there is none. */
export function FinishScreenStat({ numerator, denominator, label, ...props }: FinishScreenStatProps) {
  return (
    <View {...props}>
      <H4 role="none">{label}</H4>
      <Paragraph maxFontSizeMultiplier={1.5} style={styles.numerator}>
        {numerator ?? '-'}
        {denominator ? <Paragraph style={styles.denominator}>{`/${denominator}`}</Paragraph> : null}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  numerator: { fontFamily: FontStyles.boldFont, fontSize: 26, lineHeight: 34 },
  denominator: { fontFamily: FontStyles.boldFont, fontSize: 20 },
});
