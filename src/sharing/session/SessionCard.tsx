/*
 * Frames whatever it is given as children in a white card on a full paper, with the team's picture
 * and the titles at the head and a logo and handle at the foot. The content takes the height that
 * head and foot leave, so the foot stays at the bottom however little there is to show. Sizes
 * follow PaperScale; the Logo isn't a Box, so its height is multiplied by hand.
 */
import { use } from 'react';
import { StyleSheet } from 'react-native';
import { Logo } from '@/common/kit/art/Logo';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Box, fitLines, PAPER, PaperScale, Words } from '@/sharing/story/paper';
import { StoryPicture } from '@/sharing/story/StoryPicture';
import type { TrainingSession } from '@/training/trainingTransform';

type SessionCardProps = { session: TrainingSession; children: React.ReactNode };

/** A session's page: whose it was and what it was called, above what came of it. */
export const SessionCard = ({ session: { teamLogo, teamName, title }, children }: SessionCardProps) => (
  <Box style={styles.page}>
    <Box style={styles.card}>
      <Box style={styles.header}>
        <StoryPicture url={teamLogo} side={44} radius={4} />
        <Box style={styles.titles}>
          <Words style={[styles.team, fitLines(teamName, 12, { width: TITLE_WIDTH, lines: 2 })]}>
            {teamName.toUpperCase()}
          </Words>
          <Words role="heading" style={[styles.title, fitLines(title, 17, { width: TITLE_WIDTH, lines: 2 })]}>
            {title}
          </Words>
        </Box>
      </Box>
      <Box style={styles.content}>{children}</Box>
      <Box style={styles.foot}>
        <Logo height={32 * use(PaperScale)} color={COLORS.BLACK} />
        <Words style={styles.handle}>@Vantorix</Words>
      </Box>
    </Box>
  </Box>
);

/**
 * Has to fit beside the picture: the card is 381 wide, and taking off 36 of padding, 44 of picture
 * and 14 of gap leaves 287. On two lines a title of up to 39 characters, with no word over 24,
 * keeps size 17, and one of 50 gets 13. The constant is read only when the card is drawn, so it
 * may stand below the component.
 */
const TITLE_WIDTH = 270;

const styles = StyleSheet.create({
  page: { ...PAPER, alignItems: 'center', paddingTop: 22, paddingBottom: 44 },
  card: {
    flex: 1,
    width: Math.round(0.94 * PAPER.width),
    padding: 18,
    borderRadius: 8,
    backgroundColor: COLORS.WHITE,
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 48 },
  titles: { flex: 1 },
  team: { fontFamily: FontStyles.boldFont, lineHeight: 18, color: COLORS.BLACK },
  title: { fontFamily: FontStyles.regularFont, lineHeight: 24, color: COLORS.BLACK },
  content: { flex: 1, justifyContent: 'center' },
  foot: { alignItems: 'center', gap: 4 },
  handle: { fontFamily: FontStyles.regularFont, fontSize: 14, lineHeight: 20, color: COLORS.BLACK },
});
