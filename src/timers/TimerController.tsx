/*
 * Chooses what the bottom card shows for the timer from three things: whether the card is
 * collapsed, whether the store holds a setup, and whether the selection menu is open. It also
 * reports the collapsed state to the store, where the engine's ticking looks at it before it
 * announces the first round. The menu is drawn only on an expanded card, so opening it expands the
 * card as well.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { CollapsedTimerDisplay } from './display/CollapsedTimerDisplay';
import { FullSizeTimerDisplay } from './display/FullSizeTimerDisplay';
import { TimerSelectionMenu } from './forms/TimerSelectionMenu';
import { timerFolded } from './timer';
import { trackDisplay } from './usage';

type TimerControllerProps = { isCollapsed: boolean; expandBottomCard: () => void };

/** The timer's place in the bottom card of the logging screen. */
export function TimerController({ isCollapsed, expandBottomCard }: TimerControllerProps) {
  const dispatch = useAppDispatch();
  const setup = useAppSelector(({ timer }) => timer.setup);
  // A start moment is set during the count-in and stays set through a pause, so both count as
  // running and a pause is not tracked as a new display.
  const isRunning = useAppSelector(({ timer }) => timer.startsAt !== null);
  const [isMenuOpen, setIsMenuOpen] = useState(false);

  useEffect(() => {
    dispatch(timerFolded(isCollapsed));
  }, [dispatch, isCollapsed]);
  useEffect(() => {
    trackDisplay(isRunning, isCollapsed);
  }, [isRunning, isCollapsed]);

  function openTimerMenu() {
    expandBottomCard();
    setIsMenuOpen(true);
  }

  if (isCollapsed)
    return setup ? <CollapsedTimerDisplay setup={setup} /> : <SelectTimer onPress={openTimerMenu} />;
  // Without a setup there is nothing to show at full size, so the menu appears even if nobody
  // opened it, and closing it has no visible effect until a setup exists.
  if (isMenuOpen || !setup) return <TimerSelectionMenu setup={setup} close={() => setIsMenuOpen(false)} />;
  return <FullSizeTimerDisplay setup={setup} openTimerMenu={openTimerMenu} />;
}

const SelectTimer = ({ onPress }: { onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={[Layout.rowJustifiedCentered, styles.select]}>
    <Icon name="timer-outline" size={30} color={COLORS.FOREGROUND} />
    <Paragraph style={styles.selectText}>Select Timer</Paragraph>
  </Pressable>
);

const styles = StyleSheet.create({
  select: { padding: PADDING_INCREMENT, gap: PADDING_INCREMENT },
  selectText: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
});
