import { use, useEffect, useEffectEvent, useState } from 'react';
import { typedTexts } from '@/planning/writing/typedTexts';
import { onLeave } from '@/platform/storage/onLeave';
import { KeyboardContext } from '@/programming/keypad/KeyboardProvider';

/** A text of a record while somebody types it. It is kept when its field is left, whatever the way out. */
export function useTypedText(stored: string, save: (text: string) => void) {
  const { openCell } = use(KeyboardContext);
  const [typed, setTyped] = useState<string>();
  const [hasFocus, setHasFocus] = useState(false);

  const keep = useEffectEvent(() => {
    if (typed !== undefined) save(typed);
  });
  useEffect(() => {
    const keepNow = () => keep();
    const stop = onLeave(keepNow);
    typedTexts.add(keepNow);
    // A field that goes with the focus does not say that it has lost it.
    return () => {
      typedTexts.delete(keepNow);
      stop();
      keep();
    };
  }, []);

  return {
    hasFocus,
    fieldProps: {
      value: typed ?? stored,
      onChangeText: setTyped,
      onFocus() {
        setHasFocus(true);
        openCell(null);
      },
      onBlur() {
        setHasFocus(false);
        if (typed !== undefined) save(typed);
        setTyped(undefined);
      },
    },
  };
}
