/*
 * Asks for the age group and, from 16 on, for agreement to the terms. The chosen age governs the
 * rest: it enables or clears the checkbox, decides whether submitting calls the server and picks
 * the callback at the end. A minor leaves through onMinor without a request, anybody else through
 * onAgreed after a successful one. A failed request is reported through onFailure and leaves the
 * page open to another try.
 */
import { type ComponentRef, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { RadioButton } from '@/account/RadioButton';
import { TermsOfUseCheckbox } from '@/account/signUp/TermsOfUseCheckbox';
import { useAttention } from '@/common/forms/useAttention';
import { useForm } from '@/common/forms/useForm';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { moveFocus } from '@/platform/touch/moveFocus';
import { agreeToTermsOfUseOrRequestConsent } from './api';

type AgreementPageProps = {
  /** The person has said before that they are under 16, and has come back to this page. */
  isKnownMinor: boolean;
  onAgreed: () => void;
  onMinor: () => void;
  onFailure: () => void;
  /** Closes the dialog until the next start. Only given after a failure. */
  putOff?: () => void;
};

/** Terms and age. */
export function AgreementPage({ isKnownMinor, onAgreed, onMinor, onFailure, putOff }: AgreementPageProps) {
  // A known minor finds "under" chosen already. Otherwise the age starts empty, which its rule
  // refuses until a choice is made.
  const form = useForm({
    initial: { age: isKnownMinor ? 'under' : '', isChecked: false },
    rules: {
      age: (age) => (age ? undefined : 'Please indicate whether you are older or younger than 16'),
      // Only "over" needs the tick. With no age chosen this rule passes, so the age error stands
      // alone.
      isChecked: (isChecked, { age }) =>
        isChecked || age !== 'over' ? undefined : 'Please check the box to continue',
    },
    send: async ({ age }) => {
      // An answer without an error counts as sent, so onSent runs and calls onMinor although
      // nothing went to the server.
      if (age === 'under') return {};
      const { error } = await agreeToTermsOfUseOrRequestConsent({ isMinor: false });
      // The owner hears of the failure here, and the form gets the same error below, so onAgreed
      // is not reached.
      if (error) onFailure();
      return { error };
    },
    onSent: ({ age }) => (age === 'under' ? onMinor() : onAgreed()),
    failureTitle: 'There was an error in updating your account.',
  });
  const { age, isChecked } = form.values;
  const choose = (chosen: 'over' | 'under') => () => {
    form.set('age', chosen);
    // Choosing "under" disables the checkbox, so a tick made under "over" has to be cleared here.
    // Going back to "over" then needs a new tick.
    if (chosen === 'under') form.set('isChecked', false);
  };
  const ageError = form.errorOf('age');
  const firstAge = useRef<ComponentRef<typeof View>>(null);
  useAttention(form.attentionTo('age'), () => moveFocus(firstAge), ageError ?? '');

  return (
    <>
      <H2 isSentence>{"We've updated our Terms of Use and Privacy Policy"}</H2>
      <View role="radiogroup" aria-label="Please confirm your age">
        <Paragraph>Please confirm your age</Paragraph>
        <RadioButton
          ref={firstAge}
          text="I am 16 years or older"
          isSelected={age === 'over'}
          onPress={choose('over')}
        />
        <RadioButton
          text="I am younger than 16 years old"
          isSelected={age === 'under'}
          onPress={choose('under')}
        />
      </View>
      {ageError && <Paragraph style={styles.error}>{ageError}</Paragraph>}
      <TermsOfUseCheckbox
        hasAgreed={isChecked}
        setHasAgreed={(hasAgreed) => form.set('isChecked', hasAgreed)}
        errorText={form.errorOf('isChecked')}
        attention={form.attentionTo('isChecked')}
        isDisabled={age !== 'over'}
      />
      <PrimaryButton text="Submit" showActivity={form.isSending} onPress={form.submit} />
      {putOff && <SecondaryButton text="Not now" onPress={putOff} />}
    </>
  );
}

const styles = StyleSheet.create({ error: { fontSize: 12, color: COLORS.RED } });
