/*
 * Lets a new athlete choose between joining a coach and training alone, and leads to the screen
 * that fits. The two cards only set `choice`; nothing is reported or opened until "Next" is
 * tapped. Then `goOn` first tracks the choice and after that navigates, either to the entry of an
 * access code or straight to the personalization.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { WelcomePage } from './WelcomePage';

type Choice = 'CONNECT' | 'LOG_YOUR_OWN_TRAINING';

/** Asks a new athlete whether a coach has invited them. */
export function CoachDecision() {
  const navigation = useNavigation();
  const vxUserId = useUserId();
  // Undefined until a card is tapped: neither card is selected at first, and "Next" stays
  // disabled.
  const [choice, setChoice] = useState<Choice>();

  // Relies on the disabled button: without a choice the `else` below would treat the athlete as
  // one who trains alone.
  function goOn() {
    // With 'CONNECT' the event has `isAccessCodeEntry` true and `isUnattached` false, with the
    // other choice the reverse. `isMarketplace` is false for both.
    EventTrackingService.track(SEGMENT_EVENTS.AthleteOnboardingPath.key, {
      isAccessCodeEntry: choice === 'CONNECT',
      isMarketplace: false,
      isUnattached: choice === 'LOG_YOUR_OWN_TRAINING',
      vxUserId,
    });
    // The personalization gets no params here, hence no access code, and its photo steps show no
    // coach.
    if (choice === 'CONNECT') navigation.navigate('AccessCodeEntry');
    else navigation.navigate('AccountPersonalization');
  }

  return (
    <WelcomePage
      title="Getting started"
      button={
        <PrimaryButton text="Next" testID="chooseCoachDecisionButton" disabled={!choice} onPress={goOn} />
      }
    >
      <View role="radiogroup" aria-label="How do you train?" style={styles.choices}>
        <CoachDecisionButton
          title={'Connect with my\u00a0coach'}
          subtitle={'My coach invited me to\u00a0Vantorix.'}
          selected={choice === 'CONNECT'}
          onPress={() => setChoice('CONNECT')}
          testID="CoachDecisionButton-ConnectWithCoach"
        />
        <CoachDecisionButton
          title={'Log your own\u00a0training'}
          subtitle={'Build your own training. Track your progress. Perfect for the DIY\u00a0athlete.'}
          selected={choice === 'LOG_YOUR_OWN_TRAINING'}
          onPress={() => setChoice('LOG_YOUR_OWN_TRAINING')}
          testID="CoachDecisionButton-LogYourOwnTraining"
        />
      </View>
    </WelcomePage>
  );
}

type CoachDecisionButtonProps = {
  title: string;
  subtitle: string;
  selected: boolean;
  onPress: () => void;
  testID: string;
};

/**
 * One card of the radio group; the parent holds the selection. The title gives up its own role,
 * since it is part of the radio button's label.
 */
const CoachDecisionButton = ({ title, subtitle, selected, onPress, testID }: CoachDecisionButtonProps) => (
  <Pressable
    role="radio"
    aria-checked={selected}
    onPress={onPress}
    testID={testID}
    style={[styles.card, selected && { borderColor: COLORS.BLUE }]}
  >
    <View style={styles.texts}>
      <H2 role="none">{title}</H2>
      <Paragraph style={styles.subtitle}>{subtitle}</Paragraph>
    </View>
    <Icon
      name={selected ? 'check-circle' : 'circle-outline'}
      size={32}
      color={selected ? COLORS.BLUE : COLORS.LIGHT_GRAY}
    />
  </Pressable>
);

/**
 * The border is 2 wide in both states and only changes its colour, so a card does not move when
 * selected. `texts` takes the room beside the icon, which makes a long subtitle wrap.
 */
const styles = StyleSheet.create({
  choices: { gap: 2 * PADDING_INCREMENT },
  card: {
    ...Layout.rowRowSpaceBetween,
    gap: 2 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  texts: { flex: 1 },
  subtitle: { fontSize: 14 },
});
