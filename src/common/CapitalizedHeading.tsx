import type { TextProps } from '@/platform/Text';
import { Heading } from './Heading';
import { capitalizeEachWord } from './text';

type Content = string | number;

export type CapitalizedHeadingProps = TextProps & { children?: Content | Content[] };

/** A heading whose words all begin with a capital, whatever was typed. */
export function CapitalizedHeading({ children = '', ...props }: CapitalizedHeadingProps & { level: number }) {
  return <Heading {...props}>{capitalizeEachWord([children].flat().join(''))}</Heading>;
}
