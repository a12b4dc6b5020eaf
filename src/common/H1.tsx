import { Text, type TextProps } from '@/platform/Text';
import { H1Styles } from './typography';

export function H1({ style, ...props }: TextProps) {
  return (
    <Text
      role="heading"
      aria-level={props.role ? undefined : 1}
      allowFontScaling={false}
      {...props}
      style={[H1Styles.text, style]}
    />
  );
}
