import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { createRequests } from './requests';

type ActionSheetOptions = {
  options: string[];
  /** The option that closing the sheet stands for; without one, only a choice closes it. */
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number;
  title?: string;
  message?: string;
  showSeparators?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  titleTextStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
};

export type ActionSheetRequest = ActionSheetOptions & { onSelect: (index: number) => void };

/** The sheets that wait for a choice; `ActionSheetHost` draws them. */
export const actionSheets = createRequests<ActionSheetRequest>();

/** Offers options at the bottom of the screen, from anywhere in the app, and reports the chosen index. */
export function showActionSheet(options: ActionSheetOptions, onSelect: (index: number) => void) {
  actionSheets.add({ ...options, onSelect });
}
