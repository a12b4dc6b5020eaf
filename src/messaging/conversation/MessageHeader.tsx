/*
 * Draws the top row of a conversation: a back button, the picture that the caller hands in, and
 * the name as a heading. It keeps no state.
 */
import { StyleSheet, View } from 'react-native';
import { BackButton } from '@/common/kit/buttons/BackButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { FontStyles } from '@/common/kit/look/typography';
import { H1 } from '@/common/kit/text/H1';
import { TITLE_BAR_HEIGHT } from '@/platform/windows/titleBar';

/** With whom one talks. */
export const MessageHeader = ({ picture, name }: { picture: React.ReactNode; name: string }) => (
  <View style={styles.row}>
    <BackButton />
    {picture}
    <H1 numberOfLines={2} style={styles.name}>
      {name}
    </H1>
  </View>
);

/**
 * `flex: 1` gives the name the width that the button and the picture leave, so a long one wraps
 * there.
 */
const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowJustifiedLeft,
    minHeight: TITLE_BAR_HEIGHT,
    paddingHorizontal: 2 * PADDING_INCREMENT,
  },
  name: {
    flex: 1,
    marginLeft: PADDING_INCREMENT,
    fontFamily: FontStyles.boldFont,
    fontSize: 16,
    fontStyle: 'normal',
  },
});
