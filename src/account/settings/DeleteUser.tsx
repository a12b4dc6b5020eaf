/*
 * Asks for a last confirmation before an account is deleted, with a different path for each role.
 * An athlete's confirmation sends the disable request, then signs out and shows the goodbye
 * screen; a coach is only pointed to support by email. Both views share the same layout, in which
 * keeping the account is the primary button.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useBusy } from '@/common/useBusy';
import { VX_SUPPORT_LINK } from '@/core/links';
import { navigate } from '@/core/navigation';
import { askAgain } from '@/core/server/ask';
import { SUPPORT_EMAIL } from '@/core/user/accountTexts';
import { signOut } from '@/core/user/authStore';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useUserId } from '@/core/user/useUserId';
import { openLink } from '@/platform/device/links';
import { showAlert } from '@/platform/windows/dialog';
import { SupportText } from './SupportText';

/** The last question before an account is gone. */
export const DeleteUser = () => (useIsCoach() ? <DeleteCoachUser /> : <DeleteAthleteUser />);

/**
 * Turns the alert into a promise that callers can await. Dismissing it counts as Cancel; without
 * onDismiss the awaiting deletion would never finish.
 */
const askToRetry = () =>
  new Promise<boolean>((resolve) =>
    showAlert(
      'We got some error',
      'You can retry or try a bit later',
      [
        { text: 'Cancel', style: 'cancel', onPress: () => resolve(false) },
        { text: 'Retry', onPress: () => resolve(true) },
      ],
      { onDismiss: () => resolve(false) },
    ),
  );

/**
 * Calls itself again after each "Retry", so the person can repeat without limit. The inner call is
 * awaited, so the promise given to run settles only when the last attempt is over.
 */
async function deleteAccount(userId: number): Promise<void> {
  const { error } = await askAgain(`v5/users/${userId}/disable`, { method: 'POST' });
  // Ends quietly, without the retry question, when the session is already gone.
  if (error?.reason === 'signedOut') return;
  if (error) {
    if (await askToRetry()) await deleteAccount(userId);
    return;
  }
  // Reached only when the request returned no error; a declined retry leaves the person signed in
  // on this screen.
  signOut();
  // Uses the imported navigate, as this function runs outside a component and can't call the
  // useNavigation hook.
  navigate('DeletedUserGoodBye');
}

function DeleteAthleteUser() {
  const userId = useUserId() ?? 0;
  const { isBusy, run } = useBusy();

  return (
    <Question title="Are you sure?">
      <Paragraph>
        This cannot be undone. Your account and all data will be deleted within the next 30 days.
      </Paragraph>
      <Answers>
        <SecondaryButton
          text="Yes, delete my account"
          showActivity={isBusy}
          onPress={() => run(() => deleteAccount(userId))}
          style={{ color: COLORS.RED }}
        />
      </Answers>
    </Question>
  );
}

/**
 * Sends no deletion request: the red button just opens the support link.
 */
const DeleteCoachUser = () => (
  <Question title="Please contact support">
    <SupportText
      text={`Coach accounts can only be created and deleted via email. Please email ${SUPPORT_EMAIL} if you would like to permanently delete your account.`}
    />
    <Answers>
      <SecondaryButton
        text={`Email ${SUPPORT_EMAIL}`}
        onPress={() => openLink(VX_SUPPORT_LINK)}
        style={{ color: COLORS.RED }}
      />
    </Answers>
  </Question>
);

const Question = ({ title, children }: { title: string; children: React.ReactNode }) => (
  <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
    <H3>{title}</H3>
    {children}
  </ScrollView>
);

/**
 * goBack leaves the screen without any request, so nothing has to be undone.
 */
function Answers({ children }: { children: React.ReactNode }) {
  const navigation = useNavigation();
  return (
    <View style={styles.answers}>
      <PrimaryButton text="Keep account" onPress={navigation.goBack} />
      {children}
    </View>
  );
}

/**
 * flexGrow stretches short content to the full height, and the automatic top margin then pushes
 * the answers to the bottom. Longer content scrolls, with the answers after it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.BACKGROUND },
  content: { flexGrow: 1, padding: 3 * PADDING_INCREMENT, gap: 2 * PADDING_INCREMENT },
  answers: { marginTop: 'auto', paddingBottom: 26 },
});
