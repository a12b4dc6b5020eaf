/*
 * A touchable row with a play icon and a label that opens YouTube through the app's own link
 * helper. It takes no props, keeps no state and hands nothing back: a link that the person finds
 * there reaches the form only when they put it into the link field themselves.
 */
import { StyleSheet } from 'react-native';
import { LocalizedStrings } from '@/calendar/calendarStrings';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { YOUTUBE } from '@/core/links';
import { openLink } from '@/platform/device/links';
import { TouchArea } from '@/platform/touch/TouchArea';

export const BrowseYoutubeButton = () => (
  <TouchArea role="link" onPress={() => openLink(YOUTUBE)} style={styles.row}>
    <Icon name="play-circle" size={22} color={COLORS.RED} />
    <Paragraph style={styles.text}>{LocalizedStrings.BrowseYouTube}</Paragraph>
  </TouchArea>
);

const styles = StyleSheet.create({
  row: { ...Layout.rowJustifiedCentered, gap: PADDING_INCREMENT, paddingVertical: PADDING_INCREMENT },
  text: { fontSize: 12, fontWeight: 'bold', color: COLORS.BLUE },
});
