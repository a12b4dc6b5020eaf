/*
 * Lays out a message as an avatar beside a column of picture, text bubble and time. The content
 * string can carry more than what was typed, so it is cut at its markers first. The picture comes
 * from the media if the message has any, otherwise from the content, and a missing picture or text
 * leaves out its part.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';

type ChannelStreamBubbleProps = {
  id: number;
  sender: string;
  content: string;
  timeSince: string;
  profileImage: string | null;
  hasMedia: boolean;
  mediaConfig: { type: number; photo?: string | null; thumbnail?: string | null };
};

/** One message: who wrote it, its text and picture, and when. */
export function ChannelStreamBubble({
  sender,
  content,
  timeSince,
  profileImage,
  hasMedia,
  mediaConfig,
}: ChannelStreamBubbleProps) {
  // Attachments ride behind the typed text.
  const [beforePreview] = content.split('META: ');
  // What follows "META: " is already cut off, so it cannot end up in the picture's address. "Hi
  // GIF: a" gives the text "Hi " and the picture "a"; without the marker gif is undefined. Content
  // that begins with the marker has an empty text and gets no bubble.
  const [text, gif] = beforePreview.split('GIF: ');
  // An empty or missing thumbnail falls back to the photo.
  const picture = hasMedia ? mediaConfig.thumbnail || mediaConfig.photo : gif;
  return (
    <View style={styles.row}>
      <Avatar url={profileImage} />
      <View style={styles.message}>
        {picture ? <RemoteImage url={picture} alt="Attached picture" style={styles.picture} /> : null}
        {text ? (
          <View style={styles.bubble}>
            <Paragraph style={styles.sender}>{sender}</Paragraph>
            <Paragraph style={styles.text}>{text}</Paragraph>
          </View>
        ) : null}
        <Paragraph style={styles.time}>{timeSince}</Paragraph>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  message: { flex: 1, alignItems: 'flex-start', marginLeft: PADDING_INCREMENT },
  picture: { width: '100%', height: 200, borderRadius: 16, marginBottom: PADDING_INCREMENT / 2 },
  bubble: {
    maxWidth: '100%',
    paddingHorizontal: 1.5 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
    borderRadius: 16,
    backgroundColor: COLORS.BACKGROUND_GRAY,
  },
  sender: { fontSize: 15, fontWeight: '700', color: COLORS.FOREGROUND },
  text: { fontSize: 15 },
  time: { fontSize: 13, marginTop: 4, color: QUIET_TEXT_COLOR },
});
