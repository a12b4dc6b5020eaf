import { Text as PlatformText, type TextProps as PlatformTextProps } from 'react-native';
import { adaptText } from './textScale';

export type TextProps = PlatformTextProps & {
  ref?: React.Ref<React.ComponentRef<typeof PlatformText>>;
  'aria-level'?: number;
};

/** Text that follows the person's text size, on phones and in the browser. */
export function Text(props: TextProps) {
  return <PlatformText {...adaptText(props)} />;
}
