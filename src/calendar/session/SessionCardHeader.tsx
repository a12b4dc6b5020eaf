/*
 * Draws the top of a session card in two forms. On the athlete's own calendar the title is a field
 * that can be edited; elsewhere the team's name and the title are plain text. Typed text goes
 * through useTypedText to the callback here, which tidies it and dispatches a rename only if
 * something changed. The rename updates the store first and then saves.
 */
import type { ComponentRef, RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AppDispatch } from '@/app/store';
import { EditableSessionTitle } from '@/calendar/planned/EditableSessionTitle';
import { PADDING_INCREMENT, TEAM_LOGO_RADIUS_MEDIUM, TEAM_LOGO_SIZE } from '@/common/kit/look/layout';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import { console } from '@/core/logger';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useTypedText } from '@/planning/writing/useTypedText';
import type { TextInput } from '@/platform/text/TextInput';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useColumnSize } from '@/platform/windows/columnSize';
import { saveSessionTitle } from '@/training/saving';
import { ACTIONS } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

type SessionCardHeaderProps = {
  session: TrainingSession;
  isAthleteCalendar: boolean;
  launchSession: () => void;
  /**
   * Owned by the card, so that its menu can focus the field from outside.
   */
  editableTitleRef: RefObject<ComponentRef<typeof TextInput> | null>;
};

/** Whose session it is, its title, and where it was moved from. */
export function SessionCardHeader({
  session,
  isAthleteCalendar,
  launchSession,
  editableTitleRef,
}: SessionCardHeaderProps) {
  // The width of the column, not of the window, as the card may share the window with other
  // columns.
  const { width } = useColumnSize();
  const dispatch = useAppDispatch();
  // The hook keeps the text being typed and the focus, so the store does not change with each
  // letter.
  const { hasFocus, fieldProps } = useTypedText(session.title, (typed) => {
    // A title is never left blank: clearing the field gives the session its date as title. Typing
    // " Legs " over "Legs" trims to the same title, so nothing is dispatched.
    const title = typed.trim() || session.dateString;
    if (title !== session.title) dispatch(modifySessionTitle(session.id, title));
  });
  return (
    <View style={styles.row}>
      {isAthleteCalendar ? (
        <Avatar url={session.teamLogo} />
      ) : (
        <TeamLogo url={session.teamLogo} style={styles.teamLogo} />
      )}
      <View style={[styles.text, { width: width - ROOM_FOR_LOGO_AND_MENU }]}>
        {isAthleteCalendar ? (
          <EditableSessionTitle
            sessionTitle={fieldProps.value}
            setSessionTitle={fieldProps.onChangeText}
            saveSessionTitle={fieldProps.onBlur}
            editableTitleHasFocus={hasFocus}
            setEditableTitleHasFocus={fieldProps.onFocus}
            editableTitleRef={editableTitleRef}
          />
        ) : (
          <>
            <H3>{session.teamName}</H3>
            <Paragraph role="heading" aria-level={4} style={styles.title}>
              {session.title}
            </Paragraph>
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
 * Taken off the column width for the text: a column of 390 leaves 240. The menu lies over the card
 * and does not push the text aside, so without this a long title would run beneath it.
 */
const ROOM_FOR_LOGO_AND_MENU = 150;

/** Shows the new title at once and sends it, or keeps it for the next connection. */
const modifySessionTitle = (id: number, title: string) => async (dispatch: AppDispatch) => {
  // Comes before the save, because saveSessionTitle gets only the id and not the new title.
  dispatch({ type: ACTIONS.SAVE_SESSION_DATA, session: { id, title } });
  EventTrackingService.track(SEGMENT_EVENTS['AthleteSession-RenameSession-Saved'].key, {
    newSessionTitle: title,
  });
  // A failed save is logged and goes no further, so the caller sees no rejection and the new title
  // stays in the store.
  await dispatch(saveSessionTitle(id)).catch(console.warn);
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', padding: 2 * PADDING_INCREMENT },
  teamLogo: { width: TEAM_LOGO_SIZE, height: TEAM_LOGO_SIZE, borderRadius: TEAM_LOGO_RADIUS_MEDIUM },
  text: { marginLeft: 12, alignItems: 'stretch' },
  title: { fontSize: 12 },
  movedFrom: { fontSize: 12, color: QUIET_TEXT_COLOR },
});
