import { capitalizeEachWord } from '@/common/text';
import type { TextProps } from '@/platform/text/Text';
import { Heading } from './Heading';

type Content = string | number;

export type CapitalizedHeadingProps = TextProps & { children?: Content | Content[] };

/** A heading whose words all begin with a capital, whatever was typed. */
export function CapitalizedHeading({ children = '', ...props }: CapitalizedHeadingProps & { level: number }) {
  return <Heading {...props}>{capitalizeEachWord([children].flat().join(''))}</Heading>;
}
