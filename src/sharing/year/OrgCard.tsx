/*
 * Draws the page of the year's story that thanks one organisation. Its logo and upper-cased name
 * stand above a fixed text of thanks, and a drawing takes the height that is left.
 */
import { StyleSheet } from 'react-native';
import type { Organisation } from '@/sharing/api';
import { Box, fitLines, Words } from '@/sharing/story/paper';
import { Sketch } from '@/sharing/story/Sketch';
import { StoryPicture } from '@/sharing/story/StoryPicture';
import { Card } from './Card';
import { LINE, YEAR_COLORS, yearStyles } from './look';

/**
 * A long name is fitted to the width between the margins in at most two lines, starting from 22.
 * The fitting style comes last in the array so that it wins over the size that bold brings.
 */
export const OrgCard = ({ name, logo }: Organisation) => (
  <Card>
    <Box style={styles.organisation}>
      <StoryPicture url={logo} side={112} radius={8} />
      <Words style={[yearStyles.bold, styles.name, fitLines(name, 22, { ...LINE, lines: 2 })]}>
        {name.toUpperCase()}
      </Words>
    </Box>
    <Words style={[yearStyles.loud, styles.thanks]}>
      {'YOU CRUSHED\nYOUR GOALS\nTHANKS TO AN\nAMAZING COACH!'}
    </Words>
    <Box style={yearStyles.drawing}>
      <Sketch of="whistle" width={230} marker="scribbled" markerColor={YEAR_COLORS.PINK} />
    </Box>
  </Card>
);

const styles = StyleSheet.create({
  organisation: { alignItems: 'center', gap: 14, marginBottom: 20 },
  name: { textAlign: 'center' },
  thanks: { fontSize: 36, lineHeight: 46, textAlign: 'center', color: YEAR_COLORS.YELLOW },
});
