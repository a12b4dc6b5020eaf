import { type GestureResponderEvent, Pressable, StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { LinkedText } from '@/common/kit/text/LinkedText';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { getVimeoId, getYouTubeId } from '@/library/video/videoLinks';
import type { StreamComment } from '../api';
import { VideoPlayer } from '../attachments/VideoPlayer';
import { isVideo, readBody } from '../messageBody';
import { BubbleStyles } from './bubbleStyles';
import { LinkedVideo } from './LinkedVideo';
import { PictureBubble } from './PictureBubble';
import { SessionBubble } from './SessionBubble';
import { VideoBubble } from './VideoBubble';

type MessageContentProps = {
  message: Pick<StreamComment, 'content' | 'imageUrl' | 'thumbnailUrl'>;
  /** The author's name, which stands in the bubble where several people talk. */
  sender?: string;
  /** Draws the bubble in blue, for one's own messages in a conversation of two. */
  isOwn?: boolean;
  onLongPress?: (event: GestureResponderEvent) => void;
};

/** The text of a message, below its attachment. */
export function MessageContent({ message, sender, isOwn = false, onLongPress }: MessageContentProps) {
  const { text, gif, session } = readBody(message.content);
  const { imageUrl: file, thumbnailUrl: thumbnail } = message;
  const frame = { style: [BubbleStyles.attachment, text && BubbleStyles.aboveText], onLongPress };
  const attachment = file ? (
    isVideo(file) ? (
      <VideoBubble {...frame} picture={thumbnail}>
        <VideoPlayer url={file} style={BubbleStyles.picture} />
      </VideoBubble>
    ) : (
      <PictureBubble {...frame} url={file} alt="Photo" />
    )
  ) : session ? (
    <SessionBubble {...frame} session={session} />
  ) : gif ? (
    <PictureBubble {...frame} url={gif} alt="GIF" />
  ) : (
    (getYouTubeId(text) ?? getVimeoId(text)) && <LinkedVideo {...frame} link={text} />
  );
  return (
    <>
      {attachment}
      {text !== '' && (
        // The reactions open from a button as well: this is no stop for a keyboard or a screen reader.
        <Pressable
          tabIndex={-1}
          accessible={false}
          onLongPress={onLongPress}
          style={[BubbleStyles.text, isOwn && styles.own, attachment && BubbleStyles.belowAttachment]}
        >
          {sender && <Paragraph style={styles.sender}>{sender}</Paragraph>}
          <LinkedText
            text={text}
            style={[styles.text, isOwn && styles.ownText]}
            linkStyle={[styles.link, isOwn && styles.ownText]}
          />
        </Pressable>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  own: { backgroundColor: COLORS.ALWAYS_BLUE },
  sender: { fontSize: 15, fontWeight: '700', color: COLORS.FOREGROUND },
  text: { fontSize: 15 },
  link: { color: COLORS.BLUE, textDecorationLine: 'underline' },
  ownText: { color: COLORS.ALWAYS_WHITE },
});
