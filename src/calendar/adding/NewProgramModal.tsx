/*
 * Lays a sliding window over the screen that offers one program, with its card, a choice of dates
 * and a button to place it. `useNewProgramModal` holds all the state: which program is offered,
 * whether it shows, the dates and the request under way. The component adds only the screen's
 * focus and the column's height. The dates chosen in the picker go back into the hook through
 * `dateRange`, which is why `submitProgramDate` is not handed them here.
 */
import { useIsFocused } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CalendarPage } from '@/common/kit/art/CalendarPage';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useColumnSize } from '@/platform/windows/columnSize';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { ProgramDateRangePicker } from '@/teams/ProgramDateRangePicker';
import { ProgramCard } from './ProgramCard';
import { useNewProgramModal } from './useNewProgramModal';

/** Asks when a newly joined program is to begin. */
export function NewProgramModal() {
  // The card takes 80% of this height but at least 450, and its `maxHeight` keeps it within its
  // parent. A height of 1000 gives 800; a height of 500 would give 400 and so gets 450. What does
  // not fit is reached by scrolling.
  const { height } = useColumnSize();
  // Whoever has gone on to another screen is not to be interrupted there.
  const isFocused = useIsFocused();
  // `isVisible` is combined with the focus below, so moving to another screen hides the window
  // without calling `closeModal`, and the offer is not dismissed by that.
  const { program, isVisible, isInProgress, dateRange, closeModal, submitProgramDate } = useNewProgramModal();
  // Stays below the hooks, which must run in the same order on every render, also while there is
  // no program.
  if (!program) return null;
  return (
    <SlidingModal
      visible={isVisible && isFocused}
      onRequestClose={closeModal}
      aria-label="New Program"
      testID="NewProgramModal"
    >
      <View style={styles.screen}>
        <View style={[styles.card, { height: Math.max(450, 0.8 * height) }]}>
          <IconButton
            iconKey="close"
            aria-label="Close"
            onPress={closeModal}
            overrideButtonStyle={styles.close}
            overrideIconStyle={styles.closeIcon}
          />
          <ScrollView contentContainerStyle={styles.content}>
            <View style={styles.center}>
              <CalendarPage size={90} />
              <Paragraph role="heading" style={styles.title}>
                New Program
              </Paragraph>
              <Paragraph style={styles.description}>
                Select the dates you want this program added to your calendar. These can always be changed in
                your settings.
              </Paragraph>
            </View>
            <ProgramCard
              title={program.teamName}
              name={program.coachFullName}
              duration={program.duration}
              logo={program.teamLogo}
            />
            <ProgramDateRangePicker {...dateRange} buttonStyle={styles.date} />
            <PrimaryButton text="Add to Calendar" showActivity={isInProgress} onPress={submitProgramDate} />
          </ScrollView>
        </View>
      </View>
    </SlidingModal>
  );
}

/**
 * `screen` fills the window with half-transparent black, so what lies behind shows through dimmed.
 */
const styles = StyleSheet.create({
  screen: { ...Layout.columnJustifyCenter, flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: {
    width: '95%',
    maxHeight: '100%',
    borderRadius: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.CARD_BACKGROUND,
  },
  close: { alignSelf: 'flex-end', margin: PADDING_INCREMENT, marginBottom: 0, borderWidth: 0 },
  closeIcon: { color: COLORS.FOREGROUND, fontSize: 24 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: 3 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
    paddingTop: 0,
  },
  center: { alignItems: 'center', gap: PADDING_INCREMENT },
  title: {
    fontFamily: FontStyles.boldFont,
    fontSize: 24,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  description: { textAlign: 'center' },
  date: { borderRadius: 4, borderColor: COLORS.FOREGROUND },
});
