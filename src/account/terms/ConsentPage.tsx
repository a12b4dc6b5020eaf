/*
 * Collects a date of birth and a parent's email address, posts them as a request for consent, and
 * has a second page that confirms the sending. The form hook holds the values while the page is
 * mounted; the page supplies the rules, the request and the texts for errors. Values come in
 * through `initial` and go out through `onSent` or `goBack`, so the caller has to store them if
 * they are to outlive the page.
 */
import { DateOfBirthInput } from '@/account/signUp/DateOfBirthInput';
import { isDateOfBirth, isMinor } from '@/common/age';
import { required, useForm } from '@/common/forms/useForm';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { H2 } from '@/common/kit/text/H2';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { agreeToTermsOfUseOrRequestConsent } from './api';

type Consent = { parentGuardianEmail: string; dateOfBirth: string };

type ConsentPageProps = {
  initial: Consent;
  onSent: (sent: Consent) => void;
  /**
   * Receives the values as they stand in the form, without a check, so they may be empty or half
   * typed.
   */
  goBack: (typed: Consent) => void;
  onFailure: () => void;
  /**
   * The "Not now" button exists only when this is given.
   */
  putOff?: () => void;
};

/** Whoever is under 16 names a parent. */
export function ConsentPage({ initial, onSent, goBack, onFailure, putOff }: ConsentPageProps) {
  const form = useForm({
    initial,
    rules: {
      // The order matters: a date that cannot be read gets its own message, and `isMinor` is asked
      // only about a valid one. Returning undefined accepts the value.
      dateOfBirth: (date) => {
        if (!isDateOfBirth(date)) return 'Please enter a valid date of birth';
        // A date of birth that makes the user an adult is an error here, because this page can
        // only send the minor's form of the agreement.
        return isMinor(date) ? undefined : 'Must be under 16';
      },
      parentGuardianEmail: required,
    },
    send: async (consent) => {
      const { error } = await agreeToTermsOfUseOrRequestConsent({ isMinor: true, ...consent });
      // A refusal that names fields is about what was typed and can be corrected in the form, so
      // it does not count as a failure. Every other error is reported to the caller as well, and
      // either kind is returned to the form.
      if (error && !(error.reason === 'refused' && error.fields)) onFailure();
      return { error };
    },
    onSent,
    failureTitle: 'There was an error in updating your account.',
  });
  return (
    <>
      <H2 isSentence>Parent or legal guardian consent required</H2>
      <Paragraph>
        Accounts for users under the age of 16 must be verified by a parent or legal guardian.
      </Paragraph>
      <Paragraph>
        An email will be sent to your parent or legal guardian with a link to our consent form.{' '}
        <Paragraph style={{ fontWeight: 'bold' }}>
          If we do not receive consent in 24 hours, your account will be locked until we receive consent.
        </Paragraph>
      </Paragraph>
      <H3 isSentence>Date of birth</H3>
      <DateOfBirthInput
        dateOfBirth={form.values.dateOfBirth}
        setDateOfBirth={(date) => form.set('dateOfBirth', date)}
        errorText={form.errorOf('dateOfBirth')}
        attention={form.attentionTo('dateOfBirth')}
      />
      <H3 isSentence>Parent or guardian email address</H3>
      <FormInputField
        label="Parent or legal guardian email"
        showLabel={false}
        keyboardType="email-address"
        autoCorrect={false}
        onSubmitEditing={form.submit}
        {...form.field('parentGuardianEmail')}
      />
      <PrimaryButton text="Submit" showActivity={form.isSending} onPress={form.submit} />
      <SecondaryButton text="Go back" onPress={() => goBack(form.values)} />
      {putOff && <SecondaryButton text="Not now" onPress={putOff} />}
    </>
  );
}

type ConsentSentPageProps = { parentEmail: string; isNewUser: boolean; close: () => void };

/**
 * The period named depends on the account: 72 hours for a new user, 14 days for one who was here
 * before.
 */
export const ConsentSentPage = ({ parentEmail, isNewUser, close }: ConsentSentPageProps) => (
  <>
    <H2 isSentence>Parent or legal guardian consent request has been sent</H2>
    <Paragraph>{`Email has been sent to ${parentEmail}.`}</Paragraph>
    <Paragraph>
      {`If consent is not granted within ${isNewUser ? '72 hours' : '14 days'}, your account will be deleted.`}
    </Paragraph>
    <PrimaryButton text="Got it" onPress={close} />
  </>
);
