/*
 * Draws one nutrient as a small label above a large figure with an optional unit.
 */
import { StyleSheet, View } from 'react-native';
import { FontStyles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';

type NutrientItemProps = { label: string; value: number; unit?: string };

/**
 * A value of 0 shows as "-" and drops its unit, so 0 with "g" gives "-" while 120 with "g" gives
 * "120 g".
 */
export function NutrientItem({ label, value, unit }: NutrientItemProps) {
  return (
    <View>
      <Paragraph style={styles.label}>{label}</Paragraph>
      <Paragraph style={styles.value}>
        {value || '-'}
        {value > 0 && unit ? <Paragraph style={styles.unit}>{` ${unit}`}</Paragraph> : null}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { fontFamily: FontStyles.mediumFont, fontSize: 12, textTransform: 'uppercase' },
  value: { fontFamily: FontStyles.boldFont, fontSize: 24 },
  unit: { fontFamily: FontStyles.boldFont, fontSize: 12, textTransform: 'uppercase' },
});
