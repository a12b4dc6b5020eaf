/*
 * Draws the heading of a session, with an editable title on the athlete's own calendar and the
 * team's name over a plain title elsewhere. The focus state lives here because two parties need
 * it: the title field reads and sets it, and useEditSessionTitle gets the setter. What that hook
 * returns is spread into the field as its text and handlers.
 */
import { type ComponentRef, type RefObject, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PADDING_INCREMENT, TEAM_LOGO_RADIUS_MEDIUM, TEAM_LOGO_SIZE } from '@/common/kit/look/layout';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { TextInput } from '@/platform/TextInput';
import { TouchArea } from '@/platform/TouchArea';
import { EditableSessionTitle } from '@/programming/EditableSessionTitle';
import type { TrainingSession } from '@/training/trainingTransform';
import { useEditSessionTitle } from './useEditSessionTitle';

type SessionListHeaderProps = {
  session: TrainingSession;
  isAthleteCalendar: boolean;
  /**
   * Called from the "Moved from" line, which is the only part here that opens the session.
   */
  launchSession: () => void;
  /**
   * Created by the parent, which can then focus the title field itself; it stays null while the
   * title is plain text.
   */
  editableTitleRef: RefObject<ComponentRef<typeof TextInput> | null>;
};

/** Whose session it is, its title, and where it was moved from. */
export function SessionListHeader({
  session,
  isAthleteCalendar,
  launchSession,
  editableTitleRef,
}: SessionListHeaderProps) {
  // Follows the window, so the text is measured anew when the device is turned or the window
  // resized.
  const { width } = useWindowDimensions();
  const [editableTitleHasFocus, setEditableTitleHasFocus] = useState(false);
  // The result is spread first into EditableSessionTitle, so the focus props and the ref written
  // after it win over any of the same name.
  const title = useEditSessionTitle(session, setEditableTitleHasFocus);
  return (
    <View style={styles.row}>
      {isAthleteCalendar ? (
        <Avatar url={session.teamLogo} />
      ) : (
        <RemoteImage url={session.teamLogo} style={styles.teamLogo} />
      )}
      <View style={[styles.text, { width: width - ROOM_FOR_LOGO_AND_MENU }]}>
        {isAthleteCalendar ? (
          <EditableSessionTitle
            {...title}
            editableTitleHasFocus={editableTitleHasFocus}
            setEditableTitleHasFocus={setEditableTitleHasFocus}
            editableTitleRef={editableTitleRef}
          />
        ) : (
          <>
            <H3>{session.teamName}</H3>
            <Paragraph style={styles.title}>{session.title}</Paragraph>
          </>
        )}
        {session.prescribedDateString !== session.dateString && (
          <TouchArea onPress={launchSession}>
            <Paragraph style={styles.movedFrom}>{`Moved from ${session.prescribedDateString}`}</Paragraph>
          </TouchArea>
        )}
      </View>
    </View>
  );
}

/**
 * Room for the picture on the left and for what stands at the right edge. In a window 400 wide the
 * text gets 250.
 */
const ROOM_FOR_LOGO_AND_MENU = 150;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', padding: 2 * PADDING_INCREMENT },
  teamLogo: { width: TEAM_LOGO_SIZE, height: TEAM_LOGO_SIZE, borderRadius: TEAM_LOGO_RADIUS_MEDIUM },
  text: { marginLeft: 12, alignItems: 'stretch' },
  title: { fontSize: 12 },
  movedFrom: { fontSize: 12, color: QUIET_TEXT_COLOR },
});
