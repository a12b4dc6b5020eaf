import { Text, type TextProps } from '@/platform/text/Text';

/** What the four headings have in common. Their size shows their rank, so it does not follow the person's text size. */
export function Heading({ level, ...props }: TextProps & { level: number }) {
  return (
    <Text role="heading" aria-level={props.role ? undefined : level} allowFontScaling={false} {...props} />
  );
}
