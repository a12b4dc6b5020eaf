/*
 * Shows the team and title of a session as a card that unfolds on a press, with a link to the
 * calendar below it. Whether the blocks are visible depends on two things: the fold state kept
 * here and the keyboard, which hides them while it is up. The link works apart from the folding
 * and hands the session to openDayOfSession.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { openDayOfSession } from '@/calendar/openDay';
import { SessionRollup } from '@/calendar/session/SessionRollup';
import { Layout, PADDING_INCREMENT, TEAM_LOGO_RADIUS_SMALL, TEAM_LOGO_SIZE } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useBusy } from '@/common/useBusy';
import { useKeyboardVisibility } from '@/common/useKeyboardVisibility';
import { useAppDispatch } from '@/core/hooks';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { TouchArea } from '@/platform/touch/TouchArea';
import type { TrainingSession } from '@/training/trainingTransform';

/** What the comments are about. It unfolds into the blocks of the session. */
export function SessionPreview({ session }: { session: TrainingSession }) {
  const { id, title, teamName, teamLogo } = session;
  // Starts folded, and SessionRollup is not mounted until the card is unfolded.
  const [isUnfolded, setIsUnfolded] = useState(false);
  // Hides the blocks without touching isUnfolded, so they come back by themselves when the
  // keyboard goes.
  const isKeyboardShown = useKeyboardVisibility();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  // Serves the calendar link alone; folding does not wait for it.
  const { isBusy, run } = useBusy();

  function toggle() {
    // Has to come before the state change, since it applies to the next layout, which is the one
    // that the change brings about.
    animateNextLayout();
    setIsUnfolded(!isUnfolded);
  }

  // The link passes navigation.isFocused as a function and not its result, so that the question
  // can be asked later, when the user may have left this screen.
  return (
    <View style={styles.preview}>
      <View style={[raisedCard, styles.card]}>
        <Pressable role="button" aria-expanded={isUnfolded} onPress={toggle} style={styles.header}>
          <TeamLogo url={teamLogo} style={styles.logo} />
          <View style={styles.titles}>
            <H3 allowFontScaling maxFontSizeMultiplier={1.5} numberOfLines={3}>
              {teamName}
            </H3>
            <Paragraph maxFontSizeMultiplier={1.5} style={styles.title}>
              {title}
            </Paragraph>
          </View>
          <Icon name={isUnfolded ? 'chevron-up' : 'chevron-down'} size={26} />
        </Pressable>
        {isUnfolded && !isKeyboardShown && (
          <ScrollView style={styles.blocks}>
            <SessionRollup sessionId={id} />
          </ScrollView>
        )}
      </View>
      <TouchArea
        reach={10}
        aria-busy={isBusy}
        onPress={() => run(() => dispatch(openDayOfSession(session, navigation.isFocused)))}
        style={styles.link}
      >
        <Paragraph numberOfLines={1} adjustsFontSizeToFit style={styles.linkText}>
          View Session On Calendar
        </Paragraph>
      </TouchArea>
    </View>
  );
}

/**
 * The blocks scroll within at most 200 points, so a long session does not push the link further
 * down. The titles take the width that logo and chevron leave over.
 */
const styles = StyleSheet.create({
  preview: { flex: 1, paddingRight: 2 * PADDING_INCREMENT },
  card: { marginTop: PADDING_INCREMENT },
  header: { ...Layout.rowRowJustifiedLeft, padding: PADDING_INCREMENT },
  logo: { width: TEAM_LOGO_SIZE, height: TEAM_LOGO_SIZE, borderRadius: TEAM_LOGO_RADIUS_SMALL },
  titles: { flex: 1, marginHorizontal: PADDING_INCREMENT },
  title: { fontSize: 12, color: COLORS.FOREGROUND },
  blocks: { maxHeight: 200, marginBottom: 10, borderRadius: 4 },
  link: { alignSelf: 'center', minHeight: 24, marginVertical: PADDING_INCREMENT },
  linkText: { fontSize: 14, fontWeight: 'bold', textAlign: 'center', color: COLORS.BLUE },
});
