import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAge } from '../age';

/** How long ago something was said. Drawn by itself, as nothing else about a message changes with time. */
export const Age = ({ timestamp, color = QUIET_TEXT_COLOR }: { timestamp: number; color?: string }) => (
  <Paragraph maxFontSizeMultiplier={2} style={{ fontSize: 13, color }}>
    {useAge(timestamp)}
  </Paragraph>
);
