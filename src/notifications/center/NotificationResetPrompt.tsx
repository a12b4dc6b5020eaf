/*
 * Shows a card that asks about changed notification settings and then confirms the choice. A
 * single state, face, decides what is drawn; it is set from the cached query data at mount and
 * afterwards only by the user's answers. Each answer goes to the server first, and the face
 * changes when that has succeeded.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { outdate } from '@/core/server/serverData';
import {
  answerNotificationReset,
  setOnboardingNotificationSettings,
  useNotificationResetQuery,
} from '../api';

/**
 * The question leads to any of the other three, and the two confirmations lead to closed. From
 * closed there is no way back until the component is mounted anew.
 */
type Face = 'question' | 'accepted' | 'declined' | 'closed';

/** Asks once whether the user takes over what the server now proposes to tell of, if that is known by now. */
export function NotificationResetPrompt() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { data } = useNotificationResetQuery();
  const { isBusy, run } = useBusy();
  // It stands above a list: what the server answers later would move that under the finger.
  const [face, setFace] = useState<Face>(data && !data.resetDate ? 'question' : 'closed');
  // Stands below all the hooks, so that their order stays the same when the card closes.
  if (face === 'closed') return null;

  // Saves the settings if accepted, then records the answer, then shows the next face. Because
  // run() wraps it all, the buttons reflect isBusy until the last step.
  const answer = (next: Face) =>
    run(async () => {
      // Only acceptance changes settings, for push and email together. Any other answer gives an
      // empty array, so the next step goes straight to recording the answer.
      const changes =
        next === 'accepted'
          ? await Promise.all([
              setOnboardingNotificationSettings('push', true),
              setOnboardingNotificationSettings('email', true),
            ])
          : [];
      // Holds the first change that failed or else the result of recording the answer, so it may
      // well be a success; its error decides. If push is saved and email fails, the email result
      // lands here, the answer is not recorded, and the question stays open for another try.
      const failed = changes.find(({ error }) => error) ?? (await answerNotificationReset());
      // Done even after a failure, since one of the two settings may have been saved while the
      // other was not.
      outdate('NotificationSettings');
      if (failed.error) dispatch(reportFailure('Settings Not Changed', failed.error));
      else setFace(next);
    });
  // Closing the question counts as an answer: it is recorded without changing settings, and the
  // card stays if that fails. Closing a confirmation is local, as its answer is already recorded.
  const close = () => (face === 'question' ? answer('closed') : setFace('closed'));

  return (
    <View style={[styles.card, face === 'accepted' && styles.row]}>
      {face === 'question' && (
        <>
          <Paragraph style={styles.heading}>
            We’ve made some changes to which notifications we send to ensure they are relevant to you
          </Paragraph>
          <Paragraph>You can always customize your notifications in settings.</Paragraph>
          <View style={styles.buttons}>
            <SecondaryButton
              text="Keep my notifications"
              disabled={isBusy}
              onPress={() => answer('declined')}
            />
            <PrimaryButton text="Yes, update" showActivity={isBusy} onPress={() => answer('accepted')} />
          </View>
        </>
      )}
      {face === 'declined' && (
        <>
          <Paragraph style={styles.heading}>Got it!</Paragraph>
          <Paragraph>You can customize your notifications in settings.</Paragraph>
          <SecondaryButton
            text="Notifications settings"
            onPress={() => navigation.navigate('NotificationSettings')}
          />
        </>
      )}
      {face === 'accepted' && (
        <>
          <Icon name="check-circle" size={20} color={COLORS.GREEN} />
          <Paragraph>Changes accepted</Paragraph>
        </>
      )}
      <IconButton
        iconKey="close"
        aria-label="Close"
        disabled={isBusy}
        onPress={close}
        overrideButtonStyle={styles.close}
        overrideIconStyle={{ color: COLORS.DARK_GRAY }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
    paddingRight: 5 * PADDING_INCREMENT,
    backgroundColor: COLORS.LIGHT_GRAY,
  },
  row: Layout.rowRowJustifiedLeft,
  heading: { fontWeight: 'bold' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: PADDING_INCREMENT },
  close: {
    position: 'absolute',
    top: 5,
    right: 5,
    width: 20,
    height: 20,
    margin: 0,
    borderColor: COLORS.TRANSPARENT,
  },
});
