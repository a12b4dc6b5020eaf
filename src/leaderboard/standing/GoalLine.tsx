/*
 * Draws a flame beside one sentence of at most two lines, in the singular for exactly one person:
 * 1 gives "Pass 1 person by hitting", 4 gives "Pass 4 people by hitting".
 */
import { View } from 'react-native';
import { Flame } from '@/common/kit/art/Flame';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { MOST_TEXT_SCALE, standingStyles as styles } from './standingStyles';

/** The next result to reach, and how many people it passes. */
export function GoalLine({ people, goal }: { people: number; goal: string }) {
  return (
    <View style={styles.goal}>
      <Flame size={20} />
      <Paragraph maxFontSizeMultiplier={MOST_TEXT_SCALE} numberOfLines={2} style={styles.goalText}>
        {`Pass ${people} ${people === 1 ? 'person' : 'people'} by hitting ${goal}`}
      </Paragraph>
    </View>
  );
}
