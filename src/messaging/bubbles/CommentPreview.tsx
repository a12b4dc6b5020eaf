import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { StreamComment } from '../api';
import { isVideo, readBody } from '../messageBody';
import { Age } from './Age';

/** What was said last, on a card that leads to all of it. It is on the first screen, and so takes little of the rest. */
export function CommentPreview({ comment }: { comment: StreamComment }) {
  const { content, imageUrl, thumbnailUrl, authorName, authorLogo, timestamp } = comment;
  const { text, gif } = readBody(content);
  const picture = thumbnailUrl || (isVideo(imageUrl ?? '') ? null : imageUrl) || gif;
  return (
    <View style={styles.row}>
      <Avatar url={authorLogo} />
      <View style={styles.message}>
        {picture ? <RemoteImage url={picture} alt="Attached picture" style={styles.picture} /> : null}
        <View style={styles.bubble}>
          <Paragraph style={styles.sender}>{authorName}</Paragraph>
          <Paragraph style={styles.text}>{text || (picture ? 'Sent a picture' : 'Sent a message')}</Paragraph>
        </View>
        <Age timestamp={timestamp} />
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
});
