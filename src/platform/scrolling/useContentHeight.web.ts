import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

type Field = React.RefObject<React.ComponentRef<typeof TextInput> | null>;

/**
 * The height of the field's text, or of its hint while it is empty. A browser never reports less than the field's own
 * height, so that is taken away for the moment.
 */
function measureText(field: HTMLTextAreaElement) {
  const { height } = field.style;
  field.style.height = '0';
  const textHeight = field.scrollHeight;
  field.style.height = height;
  return textHeight;
}

/** Reports how high the text of a multi-line field is: spread the result on the field. */
export function useContentHeight(field: Field, text: string, onChange: (height: number) => void) {
  const lastHeight = useRef(0);
  const report = useEffectEvent(onChange);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another height.
  useLayoutEffect(() => {
    const node = field.current as unknown as HTMLTextAreaElement | null;
    if (!node) return;
    const update = () => {
      const height = measureText(node);
      if (height !== lastHeight.current) report(height);
      lastHeight.current = height;
    };
    update();
    // A page that is drawn before it shows has no width yet, and thus no lines.
    const resizing = new ResizeObserver(update);
    resizing.observe(node);
    return () => resizing.disconnect();
  }, [field, text]);

  return {};
}
