import { useEffect, useEffectEvent } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

type Field = React.RefObject<React.ComponentRef<typeof TextInput> | null>;

/** Reports how high the text of a multi-line field is: spread the result on the field. */
export function useContentHeight(
  _field: Field,
  text: string,
  onChange: (height: number) => void,
): Pick<TextInputProps, 'onContentSizeChange'> {
  const report = useEffectEvent(onChange);
  // Not every phone tells of a field that was emptied.
  useEffect(() => {
    if (text === '') report(0);
  }, [text]);
  return { onContentSizeChange: ({ nativeEvent }) => onChange(nativeEvent.contentSize.height) };
}
