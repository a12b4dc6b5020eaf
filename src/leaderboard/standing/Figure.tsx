import { View } from 'react-native';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { MOST_TEXT_SCALE, standingStyles as styles } from './standingStyles';

/** A result or a place under its name. */
export const Figure = ({ name, value }: { name: string; value: string | number }) => (
  <View>
    <Paragraph maxFontSizeMultiplier={MOST_TEXT_SCALE} style={styles.title}>
      {name}
    </Paragraph>
    <Paragraph maxFontSizeMultiplier={MOST_TEXT_SCALE} style={styles.value}>
      {value}
    </Paragraph>
  </View>
);
