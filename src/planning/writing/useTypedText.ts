import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { typedTexts } from './typedTexts';

/** A text of a record while somebody types it. It is kept when its field is left, whatever the way out. */
export function useTypedText(stored: string, save: (text: string) => void) {
  const [typed, setTyped] = useState<string>();
  const [hasFocus, setHasFocus] = useState(false);

  const kept = useRef<string>(undefined);
  function keepTyped() {
    if (typed === undefined || typed === kept.current) return;
    kept.current = typed;
    save(typed);
  }
  const keep = useEffectEvent(keepTyped);

  function showStored() {
    kept.current = undefined;
    setTyped(undefined);
  }
  const giveWay = useEffectEvent(() => {
    if (typed?.trim() && typed === kept.current && typed.trim() !== stored.trim()) showStored();
  });
  // Once the typed text is saved, a later one of somebody else takes its place, even with the cursor still in the field. An
  // emptied field stays as it is: somebody is about to type there.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text is stored
  useEffect(() => giveWay(), [stored]);
  useEffect(() => {
    const keepNow = () => keep();
    typedTexts.add(keepNow);
    // A field that is removed while it has the focus gets no `onBlur`: its text is saved here.
    return () => {
      typedTexts.delete(keepNow);
      keep();
    };
  }, []);

  return {
    hasFocus,
    fieldProps: {
      value: typed ?? stored,
      onChangeText: setTyped,
      onFocus: () => setHasFocus(true),
      onBlur() {
        setHasFocus(false);
        keepTyped();
        showStored();
      },
    },
  };
}
