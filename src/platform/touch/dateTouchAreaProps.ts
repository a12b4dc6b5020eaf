import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

export type DateTouchAreaProps = {
  /** A date like "2024-03-05" in the device's time zone; empty opens on today. */
  value: string;
  onChange: (date: string) => void;
  'aria-label': string;
  children: React.ReactNode;
  theme: 'dark' | 'light';
  /** For the platforms whose picker has no window of its own. */
  sheetStyles: {
    pickerModal: StyleProp<ViewStyle>;
    pickerBackground: StyleProp<ViewStyle>;
    buttonRow: StyleProp<ViewStyle>;
    cancelButton: StyleProp<TextStyle>;
    doneButton: StyleProp<TextStyle>;
  };
};
