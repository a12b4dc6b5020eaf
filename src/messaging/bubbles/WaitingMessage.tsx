/*
 * Draws a message from the outbox in one of three forms: among several people, as an answer, or as
 * one's own in a conversation of two. The sender is the current user, so face and name come from
 * the user's own data and not from the entry. Below the content, Progress shows how the sending
 * stands: without a refusal the message is still on its way, with one the reason appears, and the
 * entry can be posted again or removed by its key.
 */
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { OnlineContext } from '@/common/OnlineContext';
import { explain } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { Posted } from '@/core/outbox/outbox';
import { postAgain, removePosted } from '@/core/outbox/post';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';
import { TouchArea } from '@/platform/touch/TouchArea';
import { messageIn } from '../conversation/conversation';
import { WAITS } from '../conversation/waiting';
import { HeardAuthor } from './HeardAuthor';
import { MessageContent } from './MessageContent';

type WaitingMessageProps = {
  posted: Posted;
  isAnswer?: boolean;
  /** In a conversation of two what is one's own stands on the right, without a face. */
  isDirect?: boolean;
  /** On the dark ground of a thread that is being answered. */
  isOnDark?: boolean;
};

/** What was written and has not arrived yet, with the reason where it never will. */
export function WaitingMessage({
  posted,
  isAnswer = false,
  isDirect = false,
  isOnDark = false,
}: WaitingMessageProps) {
  const picture = useProfileImageUrl();
  // The trim below drops the blank that is left when one of the names is empty: "Ann" and "" give
  // "Ann", without a space at the end.
  const { name_first, name_last } = useCurrentUser();
  // The photo is handed on as imageUrl, the name under which MessageContent also finds it in a
  // message that has arrived. No long press is passed, so reactions are not offered from here.
  const { content, photo_url } = messageIn(posted);
  return (
    <View style={[styles.row, isAnswer && styles.answer, isDirect && styles.direct]}>
      {isDirect ? <HeardAuthor name="You" /> : <Avatar url={picture} diameter={isAnswer ? 24 : 40} />}
      <View style={[styles.message, isDirect && styles.directMessage]}>
        <MessageContent
          message={{ content, imageUrl: photo_url }}
          sender={isDirect ? undefined : `${name_first} ${name_last}`.trim()}
          isOwn={isDirect}
        />
        <Progress posted={posted} isOnDark={isOnDark} />
      </View>
    </View>
  );
}

/**
 * The refusal is looked at before the connection: a refused message keeps its reason and both
 * choices while the phone is offline.
 */
function Progress({ posted: { key, refusal }, isOnDark }: { posted: Posted; isOnDark: boolean }) {
  const dispatch = useAppDispatch();
  const { online } = use(OnlineContext);
  // Stands last in each style list, as later styles win: on the dark ground the reason is white
  // instead of red, and the choices are white instead of blue.
  const onDark = isOnDark && styles.onDark;
  if (!refusal) {
    return <Paragraph style={[styles.progress, onDark]}>{online ? 'sending...' : WAITS}</Paragraph>;
  }
  // The deleted message may be the one that this one answers, or this one itself, if it had arrived and its answer was lost.
  const gone = 'You are no longer in this conversation, or the message was deleted.';
  // A refusal as 'gone' has its own wording here; any other is put into words by explain.
  const reason = refusal.reason === 'gone' ? gone : explain(refusal);
  return (
    <>
      <Paragraph style={[styles.progress, styles.refused, onDark]}>{`Not sent. ${reason}`}</Paragraph>
      <View style={styles.choices}>
        <TouchArea reach={12} onPress={() => dispatch(postAgain(key))}>
          <Paragraph style={[styles.choice, onDark]}>Send Again</Paragraph>
        </TouchArea>
        <TouchArea reach={12} onPress={() => dispatch(removePosted(key))}>
          <Paragraph style={[styles.choice, onDark]}>Remove</Paragraph>
        </TouchArea>
      </View>
    </>
  );
}

/**
 * The row's paddings and the indent of 32 for an answer equal those in ThreadMessage. If they
 * differ, a message shifts sideways when the arrived one takes its place.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT / 2,
  },
  answer: { marginLeft: 32 },
  direct: { justifyContent: 'flex-end' },
  message: { flex: 1, alignItems: 'flex-start' },
  directMessage: { alignItems: 'flex-end' },
  progress: { marginLeft: PADDING_INCREMENT, fontSize: 13, color: QUIET_TEXT_COLOR },
  refused: { color: COLORS.RED },
  choices: { flexDirection: 'row', gap: 3 * PADDING_INCREMENT, marginLeft: PADDING_INCREMENT },
  choice: { minHeight: 24, fontSize: 13, fontWeight: 'bold', color: COLORS.BLUE },
  onDark: { color: COLORS.ALWAYS_WHITE },
});
