/*
 * Edits the written reflection on a session and, where the session allows it, whether the notes
 * are shared. Text and switch are both held by the parent and reported through `setNotes` and
 * `setIsShared`, so nothing is saved here. `useCanShare` combines the session with the user's
 * teams and decides only whether the switch is drawn.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ParagraphInput } from '@/common/kit/fields/ParagraphInput';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import { MEMBERSHIP_KINDS } from '@/core/user/user';
import type { TrainingSession } from '@/training/trainingTransform';

const PLACEHOLDER = 'How did today’s session go? Leave your notes here for you and your coach.';

type SessionNotesInputProps = {
  session: TrainingSession;
  notes: string;
  setNotes: (notes: string) => void;
  isShared: boolean;
  setIsShared: (isShared: boolean) => void;
};

export function SessionNotesInput({
  session,
  notes,
  setNotes,
  isShared,
  setIsShared,
}: SessionNotesInputProps) {
  // Leaving the switch out doesn't change `isShared`: the parent keeps whatever it had.
  const canShare = useCanShare(session);
  return (
    <View style={styles.section}>
      <H2>Session Reflection</H2>
      <Paragraph style={styles.hint}>This will appear in your readiness analytics</Paragraph>
      <ParagraphInput
        testID="notesInput"
        aria-label="Session Reflection"
        placeholder={PLACEHOLDER}
        value={notes}
        onChangeText={setNotes}
        multiline
        maxLength={2000}
        style={styles.field}
      />
      {canShare && (
        <Pressable
          role="switch"
          aria-checked={isShared}
          onPress={() => setIsShared(!isShared)}
          style={[styles.toggle, isShared && { borderColor: COLORS.BLUE }]}
        >
          <Paragraph style={styles.toggleText}>Share with Coach and Team</Paragraph>
          <Icon
            name={isShared ? 'check-circle' : 'circle-outline'}
            color={isShared ? COLORS.BLUE : COLORS.LIGHT_GRAY}
          />
        </Pressable>
      )}
    </View>
  );
}

/**
 * Whether notes can be shared with the whole team: those on a private calendar can't, nor can those that a coach writes in
 * an athlete's session. Whoever has left the team can only take back what is shared.
 */
function useCanShare({ teamId, athleteId, isClosedToComments, publicNotes }: TrainingSession) {
  // Private means the user's personal team, or a team of theirs whose type is one-to-one. A team
  // that isn't found in the list counts as not private. As the selector gives a boolean, changes
  // elsewhere in the user's record cause no render unless the answer changes.
  const isPrivate = useAppSelector(
    ({ user }) =>
      teamId === user.personalTeam?.id ||
      user.teams?.find(({ id }) => id === teamId)?.type === MEMBERSHIP_KINDS.ONE_TO_ONE,
  );
  // Each of the first two conditions rules sharing out by itself. A session closed to comments
  // passes only if its notes are already public, so that the switch is there to turn them off.
  return !isPrivate && !athleteId && (!isClosedToComments || publicNotes);
}

/**
 * `textAlignVertical` makes the text start at the top on Android, where a tall field would
 * otherwise centre it. `flexShrink` lets a long label wrap instead of pushing the icon out of the
 * row.
 */
const styles = StyleSheet.create({
  section: { alignItems: 'center', paddingHorizontal: 20 },
  hint: { textAlign: 'center' },
  field: {
    width: '100%',
    minHeight: 100,
    marginVertical: 2 * PADDING_INCREMENT,
    padding: PADDING_INCREMENT,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
    fontSize: 14,
    textAlignVertical: 'top',
    color: COLORS.BLACK,
  },
  toggle: {
    ...Layout.rowRowSpaceBetween,
    width: '100%',
    minHeight: 48,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
  },
  toggleText: { flexShrink: 1, fontWeight: 'bold' },
});
