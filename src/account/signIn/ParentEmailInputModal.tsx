/*
 * Asks for the e-mail address of a parent or guardian in a modal card and submits it through
 * useParentEmailInput. The hook supplies the form and the way out, and this component chooses the
 * wording and buttons to suit a sign-up or a login. Whoever renders it decides when it is visible.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { VX_SUPPORT_LINK } from '@/core/links';
import { openLink } from '@/platform/device/links';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { useParentEmailInput } from './useParentEmailInput';

/**
 * Takes over the parameter type of the hook, so an option added there becomes a prop here and
 * reaches the hook through the rest of the props.
 */
type ParentEmailInputModalProps = Parameters<typeof useParentEmailInput>[0] & {
  isVisible: boolean;
  /**
   * Chooses the deadline in the text: 72 hours for a new user, 14 days for others. It is separate
   * from signing up, as the login form passes it too.
   */
  isNewUser: boolean;
};

/** Asks a user under 16, who has just signed in or up, for the address of a parent or guardian. */
export function ParentEmailInputModal({ isVisible, isNewUser, ...options }: ParentEmailInputModalProps) {
  // Both the Cancel button and the system's request to close go through leave, so the two ways out
  // end the form alike.
  const { form, leave } = useParentEmailInput(options);
  // The presence of the option tells the two uses apart. The login form passes no newAccountEmail,
  // so there the button reads "Send email" and the way to customer support is shown. During a
  // sign-up it reads "Submit" and the support button is absent. An empty string would still count
  // as signing up, since the test is for undefined.
  const isSigningUp = options.newAccountEmail !== undefined;
  return (
    <SlidingModal aria-label="Consent of a parent or guardian" visible={isVisible} onRequestClose={leave}>
      <View style={styles.backdrop}>
        <ScrollView
          style={styles.card}
          contentContainerStyle={styles.content}
          automaticallyAdjustKeyboardInsets
          keyboardShouldPersistTaps="handled"
        >
          <H2 isSentence>Parent or legal guardian consent is required</H2>
          <Paragraph>
            Accounts for users under the age of 16 must be verified by a parent or legal guardian.
          </Paragraph>
          <Paragraph>
            An email will be sent to your parent or legal guardian with a link to our consent form. Once they
            grant consent your account will be enabled.
          </Paragraph>
          <Paragraph>
            If parental consent is not granted within{isNewUser ? ' 72 hours' : ' 14 days'}, your account will
            be deleted.
          </Paragraph>
          <FormInputField
            label="Parent or legal guardian email"
            testID="parent-email-field"
            keyboardType="email-address"
            {...form.field('parentGuardianEmail')}
            onSubmitEditing={form.submit}
          />
          <PrimaryButton
            text={isSigningUp ? 'Submit' : 'Send email'}
            testID="parent-email-submit-button"
            showActivity={form.isSending}
            onPress={form.submit}
          />
          <TertiaryButton text="Cancel" onPress={leave} />
          {!isSigningUp && (
            <SecondaryButton text="Contact customer support" onPress={() => openLink(VX_SUPPORT_LINK)} />
          )}
        </ScrollView>
      </View>
    </SlidingModal>
  );
}

/**
 * A ScrollView grows to fill its parent by default. With flexGrow 0 the card follows its content
 * instead, between 70% and 90% of the height, and scrolls beyond that.
 */
const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: {
    flexGrow: 0,
    width: '90%',
    minHeight: '70%',
    maxHeight: '90%',
    borderRadius: PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
  content: { padding: 3 * PADDING_INCREMENT, gap: PADDING_INCREMENT },
});
