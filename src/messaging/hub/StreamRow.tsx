/*
 * Draws one conversation of the list and opens it when pressed. The fields of the stream decide
 * everything: the kind of picture, whether the title is bold and has a mark, and which screen
 * opens. The row keeps no state of its own, so a change shows once the list hands over a new
 * stream.
 */
import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { dot } from '@/common/kit/look/dot';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { MessageStream } from '../api';
import { Age } from '../bubbles/Age';
import { isPerson, isUnread } from './conversationLists';
import { MessagePreview } from './MessagePreview';

/**
 * `memo` compares both by identity: a parent that makes a new `onOpen` at each render has its rows
 * drawn again each time.
 */
type StreamRowProps = { stream: MessageStream; onOpen?: () => void };

/** A conversation in the list, with what was said last. */
export const StreamRow = memo(function StreamRow({ stream, onOpen }: StreamRowProps) {
  const navigation = useNavigation();
  const { userId, teamId = 0, title, logo, lastActivity } = stream;
  const isNew = isUnread(stream);
  function open() {
    // Runs before the navigation, so that the caller can act while its own screen is still in
    // front.
    onOpen?.();
    if (userId) navigation.navigate('DirectMessage', { userId, teamId });
    else navigation.navigate('TeamChannel', { teamId });
  }
  // Without a timestamp, or with 0, the row has neither preview nor age. `isUnread` counts that as
  // 0, too.
  return (
    <Pressable role="button" onPress={open} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      {isPerson(stream) ? <Avatar url={logo} diameter={32} /> : <TeamLogo url={logo} style={styles.logo} />}
      <View style={styles.texts}>
        <Paragraph style={[styles.title, isNew && styles.bold]}>{title}</Paragraph>
        {lastActivity?.timestamp ? (
          <>
            <MessagePreview text={lastActivity.content} />
            <Age timestamp={lastActivity.timestamp} />
          </>
        ) : null}
      </View>
      {isNew && <View role="img" aria-label="Unread" style={styles.unread} />}
    </Pressable>
  );
});

/**
 * Used for the dot and for the row's left padding, which have to agree: the dot starts at 1.5
 * steps and is `MARK` wide, and the content starts one step after it, at 2.5 steps plus `MARK`.
 * The dot is positioned absolutely, so titles do not move when it comes or goes.
 */
const MARK = 8;

const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowJustifiedLeft,
    gap: PADDING_INCREMENT,
    minHeight: 56,
    paddingLeft: 2.5 * PADDING_INCREMENT + MARK,
    paddingRight: 1.5 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
  },
  pressed: { opacity: 0.6 },
  // The mark is seen first, on the left, but a screen reader says it last, after the conversation's name.
  unread: { ...dot(MARK, COLORS.BLUE), position: 'absolute', left: 1.5 * PADDING_INCREMENT },
  logo: { width: 32, height: 32, borderRadius: 3 },
  texts: { flex: 1 },
  title: { fontSize: 14 },
  bold: { fontWeight: 'bold' },
});
