import { type ReactNode, use } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { CircleLabel } from '@/common/kit/pictures/CircleLabel';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useSingleTap } from '@/common/useSingleTap';
import { useProgramWorkoutContext } from '@/planning/ProgramWorkoutContext';
import { KeyboardContext } from '@/programming/keypad/KeyboardProvider';
import { EditButton } from './EditButton';

/** Whether a card is open. The list keeps this: cards that are out of sight are removed, and would forget it. */
export type CardState = { isOpen: boolean; setIsOpen: (isOpen: boolean) => void };

type CollapsibleCardProps = CardState & {
  title: string;
  /** What is asked for, in a line. */
  prescription: string;
  label: string;
  deleteButton: ReactNode;
  isLeaderboard?: boolean;
  children: ReactNode;
};

/** What the athletes read of an exercise or circuit; open, all that can be changed of it. */
export function CollapsibleCard({
  title,
  prescription,
  label,
  deleteButton,
  isLeaderboard = false,
  isOpen,
  setIsOpen,
  children,
}: CollapsibleCardProps) {
  const isReadOnly = useProgramWorkoutContext()?.published ?? false;
  const showsAll = isOpen && !isReadOnly;
  const { openCell } = use(KeyboardContext);
  const toggle = useSingleTap(() => {
    // The keypad may be writing in this card.
    openCell(null);
    setIsOpen(!isOpen);
  });
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <CircleLabel label={label} />
        {/* A tap on the words opens the card, too. They are no button: in one the title would be no heading. */}
        <Pressable
          accessible={false}
          tabIndex={-1}
          disabled={isReadOnly}
          onPress={toggle}
          style={styles.text}
        >
          <H3>{title.trim()}</H3>
          {prescription !== '' && !showsAll && (
            <View style={Layout.rowRowJustifiedLeft}>
              {isLeaderboard && (
                <View style={styles.trophy}>
                  <TrophyIcon fillColor={COLORS.BLUE} height={16} />
                </View>
              )}
              <Paragraph style={styles.prescription}>{prescription}</Paragraph>
            </View>
          )}
        </Pressable>
        {!isReadOnly && (
          <>
            {deleteButton}
            <EditButton subject={title} isEditing={isOpen} onPress={toggle} />
          </>
        )}
      </View>
      {showsAll && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 2 * PADDING_INCREMENT, paddingVertical: PADDING_INCREMENT },
  head: { flexDirection: 'row', alignItems: 'center', gap: PADDING_INCREMENT },
  text: { flex: 1, minHeight: 44, justifyContent: 'center' },
  trophy: { marginRight: 4 },
  prescription: { flexShrink: 1, fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
  body: { paddingTop: PADDING_INCREMENT, gap: PADDING_INCREMENT },
});
