import { type ComponentRef, useRef } from 'react';
import { View } from 'react-native';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useKeypadFocus } from '@/platform/text/keypad';
import { KeyboardStyles } from './keyboardStyles';
import { useSaidValue } from './useSaidValue';

type KeypadValueProps = {
  /** Which value it is: "Set 2, Lb". */
  name: string;
  text: string;
  /** Its unit, or the choice of one. */
  children: React.ReactNode;
};

/** The number above the keys as it is typed. It has the focus, so that it is heard with each key. */
export function KeypadValue({ name, text, children }: KeypadValueProps) {
  const value = useRef<ComponentRef<typeof View>>(null);
  useKeypadFocus(value);
  const heard = text || 'empty';
  useSaidValue(heard, value);
  return (
    <View style={KeyboardStyles.valueDisplay}>
      <View
        ref={value}
        accessible
        tabIndex={0}
        role="spinbutton"
        aria-label={name}
        aria-valuetext={heard}
        style={KeyboardStyles.valueFrame}
      >
        <Paragraph testID="keypad-value" allowFontScaling={false} style={KeyboardStyles.keyboardValue}>
          {text || '_'}
        </Paragraph>
      </View>
      {children}
    </View>
  );
}
