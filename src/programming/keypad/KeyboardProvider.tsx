import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { useKeypadSize } from '@/common/kit/keypad/keyboardStyles';
import { useOnLeavingScreen } from '@/common/useOnLeavingScreen';
import { useAppSelector } from '@/core/hooks';
import { useProgramWorkoutContext } from '@/planning/ProgramWorkoutContext';
import type { TemplateState } from '@/planning/template';
import { isListed } from '@/planning/writing/sendPlans';
import { closeOnBack } from '@/platform/windows/backButton';
import { useColumnSize } from '@/platform/windows/columnSize';
import { InertView } from '@/platform/windows/InertView';
import { useOccupation } from '@/platform/windows/occupation';
import type { PrescriptionCell } from '@/programming/sets/prescription';

type KeyboardState = {
  /** The value that the open keypad writes. */
  cell: PrescriptionCell | null;
  openCell: (cell: PrescriptionCell | null) => void;
};

export const KeyboardContext = createContext<KeyboardState>({ cell: null, openCell: () => {} });

const hasCell = (template: TemplateState, { exerciseId, set }: PrescriptionCell) =>
  isListed(template, `workoutSetExercises/${exerciseId}`) &&
  set <= template.workoutSetExerciseLookup[exerciseId].setCount;

/** Whatever is inside shares one keypad, which a `KeyboardLocation` draws. */
export function KeyboardProvider({ children }: { children: ReactNode }) {
  const [cell, setCell] = useState<PrescriptionCell | null>(null);
  const isOpen = cell !== null;
  const isThere = useAppSelector(({ template }) => cell !== null && hasCell(template, cell));
  // Somebody else may have published the session meanwhile: then its values can't be changed any more.
  const isReadOnly = useProgramWorkoutContext()?.published ?? false;
  if (isOpen && (!isThere || isReadOnly)) setCell(null);
  useOnLeavingScreen(() => setCell(null));
  useOccupation(isOpen);
  useEffect(() => (isOpen ? closeOnBack(() => setCell(null)) : undefined), [isOpen]);

  function openCell(next: PrescriptionCell | null) {
    // The phone's keyboard makes room for the keypad.
    if (next) Keyboard.dismiss();
    setCell(next);
  }
  return <KeyboardContext value={{ cell, openCell }}>{children}</KeyboardContext>;
}

/** For what the open keypad covers: meanwhile it can't be reached. */
export function BelowKeyboard({ children }: { children: ReactNode }) {
  const { cell } = use(KeyboardContext);
  return <InertView isInert={cell !== null}>{children}</InertView>;
}

const LEAST_ROOM_FOR_VALUE = 150;

/** For what stands above the list. It is hidden while it would leave the typed value no room above the keypad. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const { cell } = use(KeyboardContext);
  const { height } = useColumnSize();
  const keypad = useKeypadSize();
  const [ownHeight, setOwnHeight] = useState(0);
  const isInTheWay = cell !== null && height - keypad.height - ownHeight < LEAST_ROOM_FOR_VALUE;
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => {
        if (layout.height > 0) setOwnHeight(layout.height);
      }}
      style={isInTheWay && { display: 'none' }}
    >
      {children}
    </View>
  );
}

/** At the end of what scrolls: lets its last rows rise above the open keypad. */
export function KeyboardSpacer() {
  const { cell } = use(KeyboardContext);
  const { height } = useKeypadSize();
  return <View style={{ height: cell ? height : 0 }} />;
}
