import { createContext, type ReactNode, use, useState } from 'react';
import { View } from 'react-native';
import { keyboardHeight } from '@/logging/keypad/keyboardStyles';
import { useOccupation } from '@/platform/occupation';
import type { PrescriptionCell } from '@/programming/sets/prescription';

type KeyboardState = {
  /** The value that the open keypad writes. */
  cell: PrescriptionCell | null;
  openCell: (cell: PrescriptionCell | null) => void;
};

export const KeyboardContext = createContext<KeyboardState>({ cell: null, openCell: () => {} });

/** Whatever is inside shares one keypad, which a `KeyboardLocation` draws. */
export function KeyboardProvider({ children }: { children: ReactNode }) {
  const [cell, openCell] = useState<PrescriptionCell | null>(null);
  useOccupation(cell !== null);
  return <KeyboardContext value={{ cell, openCell }}>{children}</KeyboardContext>;
}

/** At the end of what scrolls: lets its last rows rise above the open keypad. */
export function KeyboardSpacer() {
  const { cell } = use(KeyboardContext);
  return <View style={{ height: cell ? keyboardHeight : 0 }} />;
}
