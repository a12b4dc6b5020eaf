import { useFocusEffect } from '@react-navigation/native';
import { createContext, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { closeOnBack } from '@/platform/backButton';
import { useOccupation } from '@/platform/occupation';
import { calendarDayStyles } from './calendarDayStyles';

/** Closes the menu around it. */
export const CloseMenuContext = createContext(() => {});

type FloatingActionButtonProps = {
  /** What the button does, for screen readers. */
  label: string;
  /** The items of its menu. */
  children: React.ReactNode;
  /** What was chosen is being carried out. */
  isBusy: boolean;
  /** The menu was closed without a choice. */
  onClose: () => void;
};

/** A round button over the corner of its page, with a menu above it. */
export function FloatingActionButton({ label, children, isBusy, onClose }: FloatingActionButtonProps) {
  const [isOpen, setIsOpen] = useState(false);
  useOccupation(isOpen);
  function close() {
    setIsOpen(false);
    onClose();
  }
  useFocusEffect(() => (isOpen ? closeOnBack(close) : undefined));
  return (
    <>
      {isOpen && <Pressable aria-hidden tabIndex={-1} onPress={close} style={styles.scrim} />}
      <IconButton
        iconKey={isOpen ? 'close' : 'plus'}
        isBusy={isBusy}
        aria-label={isOpen ? 'Close menu' : label}
        onPress={isOpen ? close : () => setIsOpen(true)}
        overrideButtonStyle={[calendarDayStyles.addButton, styles.button]}
        overrideIconStyle={styles.icon}
      />
      {isOpen && (
        <CloseMenuContext value={() => setIsOpen(false)}>
          <View style={styles.items}>{children}</View>
        </CloseMenuContext>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  button: { right: 1, bottom: 1, margin: 2 * PADDING_INCREMENT },
  icon: { color: COLORS.BACKGROUND, fontSize: 24 },
  items: { position: 'absolute', left: PADDING_INCREMENT, right: 0, bottom: 90, pointerEvents: 'box-none' },
});
