import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { MultipleLineTextInput } from '@/common/kit/fields/MultipleLineTextInput';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon, type IconName } from '@/common/kit/pictures/Icon';
import { useRoomBelow } from '@/common/kit/screens/useRoomBelow';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatNumberToLocaleText } from '@/common/text';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { useKept } from '@/common/useKept';
import { now } from '@/core/device/clock';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { post } from '@/core/outbox/post';
import { useUserId } from '@/core/user/useUserId';
import { IS_IOS } from '@/platform/device/flags';
import type { TextInput } from '@/platform/text/TextInput';
import { TouchArea } from '@/platform/touch/TouchArea';
import { GifPicker } from '../attachments/GifPicker';
import { MediaPreview } from '../attachments/MediaPreview';
import { SessionMessagePreview } from '../attachments/SessionMessagePreview';
import { useMedia } from '../attachments/useMedia';
import { MAX_BUBBLE_WIDTH } from '../bubbles/bubbleStyles';
import { type SessionPreviewData, writeBody } from '../messageBody';
import { callFor, lineOf } from './conversation';
import { messageKey, writeMessage } from './halfWritten';

/** The message that is being answered. */
export type Answered = { id: number; name: string };

type ComposerProps = {
  /** The text field. */
  field?: React.Ref<React.ComponentRef<typeof TextInput>>;
  streamId: number;
  /** The session that is talked about. */
  sessionId?: number;
  placeholder: string;
  /** What the person is told was not sent when the server refuses it: "Message to Varsity". */
  name: string;
  /** A line above the field, such as with whom this is shared. */
  note?: string;
  answered?: Answered;
  cancelAnswer?: () => void;
  /** A session that is attached from the start. */
  session?: SessionPreviewData;
  closesKeyboard?: boolean;
  /** Told whether something is written or attached that is not sent. */
  onDraft?: (isThere: boolean) => void;
  onSent: () => void;
};

/**
 * Where a message is written. Nothing else reads what is typed, so that a letter draws nothing else. What is not sent is
 * there again when the screen has been left; its text also when the phone has ended the app.
 */
export function Composer({
  field,
  streamId,
  sessionId,
  placeholder,
  name,
  note,
  answered,
  cancelAnswer,
  session: firstSession,
  closesKeyboard = false,
  onDraft,
  onSent,
}: ComposerProps) {
  const dispatch = useAppDispatch();
  const hasGifs = useFeatureFlag()(FEATURES.MOBILE_MESSAGING_GIF_V1);
  const userId = useUserId();
  const [draft] = useState(() => messageKey(userId, streamId, firstSession?.sessionId));
  const { media, choose, retry, clear } = useMedia(draft);
  const [gif, setGif] = useKept<string | undefined>(`GIF of ${draft}`, undefined);
  const [session, setSession] = useState(firstSession);
  const [isChoosingGif, setIsChoosingGif] = useState(false);
  const { text, setText, empty } = useText(draft);
  const roomBelow = useRoomBelow();

  const prompt = answered ? `Replying to ${answered.name}` : placeholder;
  const hasAttachment = Boolean(media || gif || session);
  // Blanks alone would be an empty bubble.
  const written = text.trim() ? text : '';
  const isTooLong = text.length > LONGEST_TEXT;
  const canSend = !isTooLong && (media ? media.url !== undefined : Boolean(gif || session || written));

  const hasDraft = text !== '' || hasAttachment;
  const tellOfDraft = useEffectEvent((isThere: boolean) => onDraft?.(isThere));
  useEffect(() => tellOfDraft(hasDraft), [hasDraft]);

  // A second tap may come before a busy phone has drawn the emptied field.
  const isSent = useRef(false);
  useEffect(() => {
    isSent.current = false;
  });

  function send() {
    if (isSent.current) return;
    isSent.current = true;
    const photo = media?.url ?? '';
    const body = {
      type: photo ? (1 as const) : (0 as const),
      content: writeBody(written, { gif, session }),
      photo_url: photo,
      photoUrl: photo,
      access_level: 0 as const,
      parent_feed_item_id: answered?.id ?? null,
    };
    dispatch(post(lineOf(streamId), name, callFor(streamId, body), { sessionId }));
    empty();
    clear();
    setGif(undefined);
    setSession(undefined);
    if (closesKeyboard) Keyboard.dismiss();
    onSent();
  }

  return (
    <View style={styles.composer}>
      {isChoosingGif && <GifPicker onSelected={setGif} closePicker={() => setIsChoosingGif(false)} />}
      <View style={[styles.bar, { paddingBottom: PADDING_INCREMENT + roomBelow }]}>
        {note && <Paragraph style={styles.note}>{note}</Paragraph>}
        {isTooLong && (
          // What is pasted is not cut off: its end would be missing, and nobody would know.
          <Paragraph role="status" style={[styles.note, styles.tooLong]}>
            {`Too long: ${formatNumberToLocaleText(text.length)} of ${formatNumberToLocaleText(LONGEST_TEXT)} characters.`}
          </Paragraph>
        )}
        <View style={styles.row}>
          <AttachButton
            icon="camera"
            label="Add a photo or video"
            disabled={hasAttachment}
            onPress={choose}
          />
          {hasGifs && (
            <AttachButton
              icon="file-gif-box"
              label="Add a GIF"
              disabled={hasAttachment}
              onPress={() => {
                Keyboard.dismiss();
                setIsChoosingGif(true);
              }}
            />
          )}
          <View style={styles.box}>
            {answered && (
              <View style={styles.answer}>
                <RemoveButton label="Cancel the reply" onPress={cancelAnswer} />
                <Paragraph style={styles.answerText}>{`Replying to ${answered.name}`}</Paragraph>
              </View>
            )}
            {(media || gif) && (
              <View style={styles.preview}>
                <MediaPreview
                  media={media ?? { uri: gif ?? '', isVideo: false, progress: 1 }}
                  retry={retry}
                />
                <RemoveButton
                  label="Remove the attachment"
                  onPress={() => {
                    clear();
                    setGif(undefined);
                  }}
                />
              </View>
            )}
            {session && <SessionMessagePreview metadata={session} onRemove={() => setSession(undefined)} />}
            <View style={styles.input}>
              <View style={styles.field}>
                {text === '' && (
                  // Not the field's own placeholder: a long one would be broken into lines, of which only one is seen.
                  <Paragraph aria-hidden numberOfLines={1} maxFontSizeMultiplier={2} style={styles.prompt}>
                    {prompt}
                  </Paragraph>
                )}
                <MultipleLineTextInput ref={field} value={text} onChangeText={setText} aria-label={prompt} />
              </View>
              <TouchArea
                reach={14}
                aria-label="Send"
                aria-disabled={!canSend}
                disabled={!canSend}
                onPress={send}
              >
                <Paragraph maxFontSizeMultiplier={2} style={[styles.send, !canSend && styles.disabled]}>
                  Send
                </Paragraph>
              </TouchArea>
            </View>
          </View>
        </View>
      </View>
    </View>
  );
}

/** A little less than the server takes, as a GIF or a session is sent in the text. */
const LONGEST_TEXT = 9000;

const AUTOCORRECTION_MS = 300;

function useText(key: string) {
  const dispatch = useAppDispatch();
  const text = useAppSelector(({ halfWritten }) => halfWritten[key] ?? '');
  const setText = (next: string) => dispatch(writeMessage(key, next));
  const emptiedAt = useRef(0);
  return {
    text,
    setText(next: string) {
      // An iPhone puts the word that it has just corrected back into the emptied field.
      const isPutBack = IS_IOS && next.length > 1 && now() - emptiedAt.current < AUTOCORRECTION_MS;
      setText(isPutBack ? '' : next);
    },
    empty() {
      emptiedAt.current = now();
      setText('');
    },
  };
}

type AttachButtonProps = { icon: IconName; label: string; disabled: boolean; onPress: () => void };

const AttachButton = ({ icon, label, disabled, onPress }: AttachButtonProps) => (
  <TouchArea aria-label={label} disabled={disabled} onPress={onPress} style={styles.attach}>
    <Icon name={icon} size={24} color={disabled ? COLORS.DISABLED_GRAY : COLORS.ICON_GRAY} />
  </TouchArea>
);

const RemoveButton = ({ label, onPress }: { label: string; onPress?: () => void }) => (
  <IconButton
    iconKey="close"
    aria-label={label}
    onPress={onPress}
    overrideButtonStyle={styles.remove}
    overrideIconStyle={styles.removeIcon}
  />
);

const styles = StyleSheet.create({
  // While the keyboard is open there is not enough room for a whole panel, such as that of the GIFs.
  composer: { flexShrink: 1 },
  bar: {
    paddingTop: PADDING_INCREMENT,
    paddingHorizontal: PADDING_INCREMENT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.BACKGROUND,
  },
  note: { marginLeft: 78, fontSize: 12, fontFamily: FontStyles.italicFont, color: QUIET_TEXT_COLOR },
  tooLong: { color: COLORS.RED },
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  attach: { padding: PADDING_INCREMENT },
  box: {
    flex: 1,
    marginLeft: PADDING_INCREMENT / 2,
    paddingHorizontal: 1.5 * PADDING_INCREMENT,
    borderRadius: 24,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.GRAY,
    backgroundColor: COLORS.WHITE,
  },
  answer: {
    ...Layout.rowRowJustifiedLeft,
    alignSelf: 'flex-start',
    marginTop: PADDING_INCREMENT,
    paddingVertical: 4,
    paddingHorizontal: PADDING_INCREMENT,
    borderRadius: 16,
    backgroundColor: COLORS.ALWAYS_BLUE,
  },
  answerText: { marginLeft: PADDING_INCREMENT, fontSize: 12, color: COLORS.ALWAYS_WHITE },
  preview: {
    ...Layout.rowRowJustifiedTopLeft,
    width: MAX_BUBBLE_WIDTH - 40,
    height: MAX_BUBBLE_WIDTH - 70,
    marginTop: PADDING_INCREMENT,
    borderRadius: 20,
    overflow: 'hidden',
  },
  remove: { width: 20, height: 20, margin: 0, borderWidth: 0, backgroundColor: COLORS.ALWAYS_WHITE },
  removeIcon: { fontSize: 14, color: COLORS.ALWAYS_BLUE },
  input: { ...Layout.rowRowSpaceBetween, minHeight: 44 },
  field: { flex: 1, paddingTop: 9 },
  prompt: {
    position: 'absolute',
    top: 11,
    left: 2,
    right: PADDING_INCREMENT,
    fontSize: 14,
    color: QUIET_TEXT_COLOR,
    pointerEvents: 'none',
  },
  send: { fontFamily: FontStyles.boldFont, fontSize: 14, color: COLORS.BLUE },
  disabled: { color: COLORS.DISABLED_GRAY },
});
