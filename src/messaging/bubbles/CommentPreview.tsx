/*
 * Draws one message as a face, a picture if there is one, a bubble with name and text, and a line
 * with its age and reactions. The body is parsed once, and the attachment then decides both which
 * picture is drawn and which words stand in for a missing text. Nothing here can be pressed or
 * changes the message.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { MessageReaction, StreamComment } from '../api';
import { isVideo, readBody } from '../messageBody';
import { ReactionCounts } from '../reactions/ReactionCounts';
import { useReactions } from '../reactions/useReactions';
import { Age } from './Age';
import { VideoStill } from './VideoStill';

/**
 * What was said last, on a card that leads to all of it. It stands on the app's first screen, and so imports little of the
 * code for conversations, which is loaded later.
 */
export function CommentPreview({ comment }: { comment: StreamComment }) {
  const { content, imageUrl, thumbnailUrl, authorName, authorLogo, timestamp, reactions } = comment;
  const { text, gif } = readBody(content);
  // The address of the file decides this, not the thumbnail: a message without a file counts as no
  // video.
  const hasVideo = isVideo(imageUrl ?? '');
  // With || an empty address also falls through to the next one. For a video without a thumbnail
  // this ends up as the address of the video itself, which is why hasVideo has to be asked first
  // below: otherwise it would be given to RemoteImage.
  const picture = thumbnailUrl || imageUrl || gif;
  // Shown only where the text is empty. A GIF counts as a picture, and a body with neither text,
  // file nor GIF gives "Sent a message".
  const sent = hasVideo ? 'Sent a video' : picture ? 'Sent a picture' : 'Sent a message';
  return (
    <View style={styles.row}>
      <Avatar url={authorLogo} />
      <View style={styles.message}>
        {hasVideo ? (
          <VideoStill picture={thumbnailUrl} style={styles.picture} />
        ) : picture ? (
          <RemoteImage url={picture} alt="Attached picture" style={styles.picture} />
        ) : null}
        <View style={styles.bubble}>
          <Paragraph style={styles.sender}>{authorName}</Paragraph>
          <Paragraph style={styles.text}>{text || sent}</Paragraph>
        </View>
        <View style={styles.below}>
          <Age timestamp={timestamp} />
          {reactions.length > 0 && <PlacedReactions placed={reactions} />}
        </View>
      </View>
    </View>
  );
}

/**
 * A component of its own so that useReactions runs only for messages that have reactions: a hook
 * can't be called under a condition inside CommentPreview.
 */
const PlacedReactions = ({ placed }: { placed: MessageReaction[] }) => (
  <ReactionCounts placed={placed} reactions={useReactions()} />
);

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
  below: { flexDirection: 'row', justifyContent: 'space-between', alignSelf: 'stretch' },
  sender: { fontSize: 15, fontWeight: '700', color: COLORS.FOREGROUND },
  text: { fontSize: 15 },
});
