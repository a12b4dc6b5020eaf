import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

type Field = React.RefObject<React.ComponentRef<typeof TextInput> | null>;

/** Reports how high the text of a multi-line field is: spread the result on the field. */
export function useContentHeight(field: Field, text: string, onChange: (height: number) => void) {
  const lastHeight = useRef(0);
  const report = useEffectEvent(onChange);

  useLayoutEffect(() => {
    const node = field.current as unknown as HTMLTextAreaElement | null;
    if (!node || !text) return;
    // A browser's field never reports less than its own height, so it is measured without one.
    const { height } = node.style;
    node.style.height = '0';
    const contentHeight = node.scrollHeight;
    node.style.height = height;
    if (contentHeight !== lastHeight.current) report(contentHeight);
    lastHeight.current = contentHeight;
  }, [field, text]);

  return {};
}
