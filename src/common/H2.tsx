import { Text, type TextProps } from '@/platform/Text';
import { StringUtility } from './text';
import { H2Styles } from './typography';

type Content = string | number;

export function H2({ style, children = '', ...props }: TextProps & { children?: Content | Content[] }) {
  const content = Array.isArray(children) ? children.join('') : children;
  return (
    <Text
      role="heading"
      aria-level={props.role ? undefined : 2}
      allowFontScaling={false}
      {...props}
      style={[H2Styles.text, style]}
    >
      {StringUtility.capitalizeEachWord(content)}
    </Text>
  );
}
