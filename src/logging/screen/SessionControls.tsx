/*
 * Fills the card at the bottom of the session with a Back button, a middle part and a Next button.
 * The parent owns both the page and the open state of the timer, and this code only reports
 * presses and pulls through the callbacks. The card tells its content whether it is collapsed: the
 * page buttons exist only then, so an open timer has the whole width. On the survey page the
 * middle shows the count of answers instead of the timer, and the card can't be pulled up.
 */
import type { ComponentRef, Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon, type IconName } from '@/common/kit/pictures/Icon';
import { useTurningFocus } from '@/common/kit/screens/useTurningFocus';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import { TimerController } from '@/timers/TimerController';
import { BottomCard } from './BottomCard';

type SessionControlsProps = {
  sessionId: number;
  goBack: () => void;
  goForward: () => void;
  isOnFirstPage: boolean;
  isOnLastPage: boolean;
  isOnSurveyPage: boolean;
  /**
   * Held by the parent and passed on to the card, which reports pulls through the setter below.
   */
  isTimerOpen: boolean;
  setIsTimerOpen: (isOpen: boolean) => void;
};

/** The way through the pages, and between the two buttons the timer. */
export function SessionControls({
  sessionId,
  goBack,
  goForward,
  isOnFirstPage,
  isOnLastPage,
  isOnSurveyPage,
  isTimerOpen,
  setIsTimerOpen,
}: SessionControlsProps) {
  // The refs go to the two buttons, and the hook is told when either of them is at its end, since
  // a button that gets disabled can't keep the keyboard focus.
  const { back, forward, notePress } = useTurningFocus(isOnFirstPage, isOnLastPage);
  // Wraps a page change into a press handler. The press is noted first, so the hook knows of it
  // before the new page can disable the pressed button, as Back is after going from the second
  // page to the first.
  const turn = (toPage: () => void) => () => {
    notePress();
    toPage();
  };
  return (
    <BottomCard isExpandable={!isOnSurveyPage} isPulledUp={isTimerOpen} setIsPulledUp={setIsTimerOpen}>
      {({ isCollapsed, expand }) => (
        <>
          {isCollapsed && (
            <PageButton
              ref={back}
              text="Back"
              icon="arrow-left"
              isAtEnd={isOnFirstPage}
              onPress={turn(goBack)}
            />
          )}
          <View style={styles.middle}>
            {isOnSurveyPage ? (
              <SurveyProgress sessionId={sessionId} />
            ) : (
              <TimerController isCollapsed={isCollapsed} expandBottomCard={expand} />
            )}
          </View>
          {isCollapsed && (
            <PageButton
              ref={forward}
              text="Next"
              icon="arrow-right"
              isAtEnd={isOnLastPage}
              onPress={turn(goForward)}
            />
          )}
        </>
      )}
    </BottomCard>
  );
}

/**
 * Until a survey is in the store for this session, both counts fall back to zero and the text
 * reads "Completed 0 / 0".
 */
function SurveyProgress({ sessionId }: { sessionId: number }) {
  const survey = useAppSelector(({ training }) => training.surveyLookup[sessionId]);
  return (
    <Paragraph style={styles.progress}>
      {`Completed ${survey?.surveyItemsCompleted ?? 0} / ${survey?.totalSurveyItems ?? 0}`}
    </Paragraph>
  );
}

type PageButtonProps = {
  ref: Ref<ComponentRef<typeof View>>;
  text: string;
  icon: IconName;
  /**
   * True for Back on the first page and for Next on the last one.
   */
  isAtEnd: boolean;
  onPress: () => void;
};

/**
 * At its end the button is disabled and turns grey but stays mounted. It keeps its fixed width, so
 * the middle part doesn't shift from page to page.
 */
function PageButton({ ref, text, icon, isAtEnd, onPress }: PageButtonProps) {
  return (
    <Pressable
      ref={ref}
      role="button"
      disabled={isAtEnd}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon name={icon} color={isAtEnd ? COLORS.LIGHT_GRAY : COLORS.BLUE} />
      <Paragraph maxFontSizeMultiplier={1.3} style={[styles.text, isAtEnd && styles.textAtEnd]}>
        {text}
      </Paragraph>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  middle: { ...Layout.columnJustifyCenter, flex: 1 },
  button: { ...Layout.columnJustifyCenter, width: 64 },
  pressed: { opacity: 0.6 },
  text: { fontSize: 14, fontWeight: 'bold' },
  textAtEnd: { color: QUIET_TEXT_COLOR },
  progress: { fontWeight: 'bold', textAlign: 'center' },
});
