/*
 * Renders text as a level 4 heading, unless the caller gives another role.
 */
import { Text, type TextProps } from '@/platform/Text';
import { H4Styles } from './typography';

export function H4({ style, ...props }: TextProps) {
  // The level is left out with a caller's role, since it belongs to headings.
  return (
    <Text
      role="heading"
      aria-level={props.role ? undefined : 4}
      allowFontScaling={false}
      {...props}
      style={[H4Styles.text, style]}
    />
  );
}
