import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Typography } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { GUTTER_WIDTH, WorkoutSetListSection } from './WorkoutSetListSection';

export function InstructionBlock({ instruction }: { instruction: string }) {
  return (
    <>
      <H3 allowFontScaling style={styles.title}>
        Coach Instructions
      </H3>
      <WorkoutSetListSection idValue={<Icon name="information-variant" size={20} color={COLORS.BLACK} />}>
        <Paragraph style={[Typography.calendarContent, styles.text]}>{instruction}</Paragraph>
      </WorkoutSetListSection>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginLeft: GUTTER_WIDTH, marginTop: 8 },
  text: { maxWidth: 260, color: COLORS.FOREGROUND },
});
