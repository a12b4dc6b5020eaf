import { StyleSheet, View, type ViewProps } from 'react-native';
import { FontStyles } from '@/common/kit/look/typography';
import { H4 } from '@/common/kit/text/H4';
import { Paragraph } from '@/common/kit/text/Paragraph';

type FinishScreenStatProps = ViewProps & {
  label: string;
  numerator?: string | number | null;
  denominator?: string | number;
};

/** How far the text may grow: four of these figures stand in a row. */
const MOST = 1.2;

/** One figure under its name; "-" where there is none. */
export function FinishScreenStat({ numerator, denominator, label, ...props }: FinishScreenStatProps) {
  return (
    <View {...props}>
      <H4 role="none">{label}</H4>
      <Paragraph maxFontSizeMultiplier={MOST} style={styles.numerator}>
        {numerator ?? '-'}
        {denominator ? (
          <Paragraph maxFontSizeMultiplier={MOST} style={styles.denominator}>{`/${denominator}`}</Paragraph>
        ) : null}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  numerator: { fontFamily: FontStyles.boldFont, fontSize: 26, lineHeight: 34 },
  denominator: { fontFamily: FontStyles.boldFont, fontSize: 20 },
});
