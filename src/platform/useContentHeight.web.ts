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
    function measure(measured: HTMLTextAreaElement) {
      // A browser's field never reports less than its own height, so it is measured without one.
      const { height } = measured.style;
      measured.style.height = '0';
      const contentHeight = measured.scrollHeight;
      measured.style.height = height;
      if (contentHeight !== lastHeight.current) report(contentHeight);
      lastHeight.current = contentHeight;
    }
    measure(node);
    // A page that is drawn before it shows has no width yet, and thus no lines.
    const resizing = new ResizeObserver(() => measure(node));
    resizing.observe(node);
    return () => resizing.disconnect();
  }, [field, text]);

  return {};
}
