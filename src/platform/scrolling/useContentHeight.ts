import type { TextInput, TextInputProps } from 'react-native';

type Field = React.RefObject<React.ComponentRef<typeof TextInput> | null>;

/** Reports how high the text of a multi-line field is: spread the result on the field. */
export const useContentHeight = (
  _field: Field,
  _text: string,
  onChange: (height: number) => void,
): Pick<TextInputProps, 'onContentSizeChange'> => ({
  onContentSizeChange: ({ nativeEvent }) => onChange(nativeEvent.contentSize.height),
});
