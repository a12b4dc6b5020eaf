import { capitalizeEachWord } from '@/common/text';
import type { TextProps } from '@/platform/text/Text';
import { Heading } from './Heading';

type Content = string | number;

export type CapitalizedHeadingProps = TextProps & {
  children?: Content | Content[];
  /** Written as it stands. */
  isSentence?: boolean;
};

/** A heading whose words all begin with a capital, whatever was typed, unless they are a sentence. */
export function CapitalizedHeading({
  children = '',
  isSentence = false,
  ...props
}: CapitalizedHeadingProps & { level: number }) {
  const text = [children].flat().join('');
  return <Heading {...props}>{isSentence ? text : capitalizeEachWord(text)}</Heading>;
}
