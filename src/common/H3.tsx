import { Text, type TextProps } from '@/platform/Text';
import { StringUtility } from './text';
import { H3Styles } from './typography';

type Content = string | number;

export function H3({ style, children = '', ...props }: TextProps & { children?: Content | Content[] }) {
  const content = Array.isArray(children) ? children.join('') : children;
  return (
    <Text
      role="heading"
      aria-level={props.role ? undefined : 3}
      allowFontScaling={false}
      {...props}
      style={[H3Styles.text, style]}
    >
      {StringUtility.capitalizeEachWord(content)}
    </Text>
  );
}
