/*
 * Draws a button that opens a menu over a dark scrim, with items passed in as children. The open
 * state belongs to the caller. Leaving by the scrim, the button or the back action runs `close`,
 * which also reports through `onClose`. An item closes the menu through the context instead, so
 * that a choice is not reported as a dismissal, and then runs its own action.
 */
import { useFocusEffect } from '@react-navigation/native';
import { createContext, use, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon, type IconName } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { closeOnBack } from '@/platform/windows/backButton';
import { useOccupation } from '@/platform/windows/occupation';
import { calendarDayStyles } from './PlusButton';

/** Closes the menu around it. */
const CloseMenuContext = createContext(() => {});

type FloatingActionButtonProps = {
  /** What the button does, for screen readers. */
  label: string;
  /** The items of its menu. */
  children: React.ReactNode;
  /**
   * The caller must store what `setIsOpen` gets and pass it back here, or the menu neither opens
   * nor closes.
   */
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
  /** What was chosen is being carried out. */
  isBusy: boolean;
  /** The menu was closed without a choice. */
  onClose: () => void;
};

/** A round button over the corner of its page, with a menu above it. */
export function FloatingActionButton({
  label,
  children,
  isOpen,
  setIsOpen,
  isBusy,
  onClose,
}: FloatingActionButtonProps) {
  useOccupation(isOpen);
  // For leaving without a choice. Items must not use it, or each choice would also call `onClose`.
  function close() {
    setIsOpen(false);
    onClose();
  }
  // The callback is new on each render, so the effect is set up again and the back action gets the
  // current `close`. While the menu is shut, nothing is registered.
  useFocusEffect(() => (isOpen ? closeOnBack(close) : undefined));
  // The order matters: later siblings lie over earlier ones, so the scrim comes first and leaves
  // the button and the items within reach.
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

type FloatingActionButtonItemProps = {
  text: string;
  onPress: () => void;
  /** An icon of the icon font, or a picture. */
  icon: IconName | React.ReactElement;
};

/**
 * Has to stand inside the menu: elsewhere the context's default does nothing, and the press would
 * run without closing anything.
 */
export function FloatingActionButtonItem({ text, onPress, icon }: FloatingActionButtonItemProps) {
  const closeMenu = use(CloseMenuContext);
  // Two taps come before a busy phone has closed the menu.
  const isChosen = useRef(false);
  // A ref changes at once, while state would still hold its old value at a second tap before the
  // next render. Closing the menu unmounts the items, so when it opens again each starts with
  // `false`.
  function choose() {
    if (isChosen.current) return;
    isChosen.current = true;
    // Asked for before the action, so the menu closes even if `onPress` throws.
    closeMenu();
    onPress();
  }
  // A string is taken as the name of an icon in the font; an element is drawn as it is and brings
  // its own size and colour.
  return (
    <Pressable
      role="button"
      onPress={choose}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.box}>
        <Paragraph maxFontSizeMultiplier={2} style={styles.text}>
          {text}
        </Paragraph>
      </View>
      <View style={styles.circle}>
        {typeof icon === 'string' ? <Icon name={icon} size={24} color={COLORS.BLACK} /> : icon}
      </View>
    </Pressable>
  );
}

/**
 * `box-none` lets touches beside the rows through to the scrim, which closes the menu. The
 * circle's radius of 22.5 is half its side of 45, so the two change together.
 */
const styles = StyleSheet.create({
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  button: { right: 1, bottom: 1, margin: 2 * PADDING_INCREMENT },
  icon: { color: COLORS.BACKGROUND, fontSize: 24 },
  items: { position: 'absolute', left: PADDING_INCREMENT, right: 0, bottom: 90, pointerEvents: 'box-none' },
  row: {
    ...Layout.rowRowJustifiedRight,
    alignSelf: 'flex-end',
    minHeight: 60,
    paddingRight: 3 * PADDING_INCREMENT,
  },
  pressed: { opacity: 0.6 },
  box: {
    flexShrink: 1,
    borderRadius: 6,
    paddingVertical: PADDING_INCREMENT / 2,
    paddingHorizontal: PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
  text: { fontSize: 14, fontWeight: 'bold' },
  circle: {
    ...Layout.columnJustifyCenter,
    width: 45,
    height: 45,
    marginLeft: 1.5 * PADDING_INCREMENT,
    borderRadius: 22.5,
    backgroundColor: COLORS.WHITE,
    shadowColor: COLORS.SHADOW,
    shadowOffset: { width: 0, height: 0 },
    shadowRadius: 5,
    shadowOpacity: 0.6,
    elevation: 2,
  },
});
