/*
 * Takes a free text from the user and sends it together with the app version and the phone's
 * details. The form hook holds the text, its check and the sending, while the send button sits in
 * the navigator's header and has to be handed over again whenever the form changes. After a
 * successful send a message goes to the store and the screen closes.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useForm } from '@/common/forms/useForm';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { ParagraphInput } from '@/common/kit/fields/ParagraphInput';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { sendFeedback } from '@/core/server/api';
import { SUPPORT_EMAIL } from '@/core/user/accountTexts';
import {
  appVersion,
  brand,
  buildNumber,
  deviceId,
  model,
  systemName,
  systemVersion,
} from '@/platform/device/device';
import { SupportText } from './SupportText';

/**
 * The line breaks and leading blanks inside the template are part of what is sent. The text "Hi"
 * gives an empty line, then " Feedback: Hi", then the version, system and phone on lines of their
 * own.
 */
const formatFeedback = (text: string) => `
 Feedback: ${text}
 Version: ${appVersion} (${buildNumber})
 OS: ${systemName.toLowerCase()} ${systemVersion}
 Phone: ${brand} ${model} (${deviceId})`;

/** What people find wrong or missing, with the phone that they found it on. */
export function Feedback() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  // A text of blanks alone counts as missing. The trimming serves the check: the rule passes no
  // trimmed text on.
  const { values, set, submit, isSending } = useForm({
    initial: { text: '' },
    rules: { text: (text) => (text.trim() ? undefined : 'Missing required entry') },
    send: ({ text }) => sendFeedback(formatFeedback(text)),
    // The thanks go into the store and not into this screen's state, as goBack then takes the
    // screen away.
    onSent: () => {
      const thanks = "We'll get back to you as quickly as possible.";
      dispatch(setFeedback('Thank you for your feedback!', thanks, FEEDBACK_TYPES.SUCCESS));
      navigation.goBack();
    },
    failureTitle: 'Feedback Not Sent',
  });
  // The same test as the form's rule, so three blanks leave the button disabled.
  const isEmpty = values.text.trim() === '';

  // biome-ignore lint/correctness/useExhaustiveDependencies: the button sends what stands in the field by then
  useEffect(() => {
    // The header is drawn by the navigator, outside this component's own tree, and keeps the
    // button it was last given. Going from "a" to "ab" changes neither isEmpty nor isSending, so
    // without values.text among the dependencies the button would hold on to the submit of an
    // earlier render.
    navigation.setOptions({
      headerRight: () => (
        <IconButton
          iconKey="send"
          aria-label="Send feedback"
          disabled={isEmpty}
          isBusy={isSending}
          onPress={submit}
          overrideButtonStyle={styles.send}
        />
      ),
    });
  }, [navigation, isEmpty, isSending, values.text]);

  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
      contentContainerStyle={styles.content}
    >
      <Paragraph>Use this to report mobile app bugs or feature requests to the Vantorix team.</Paragraph>
      <SupportText text={`For all other inquiries, please email ${SUPPORT_EMAIL}.`} />
      <Paragraph>{'To contact your coach, use one of the in-app messaging\u00a0features.'}</Paragraph>
      <ParagraphInput
        aria-label="Your feedback"
        placeholder="Your feedback"
        autoFocus
        multiline
        autoCorrect
        maxLength={2048}
        value={values.text}
        onChangeText={(text) => set('text', text)}
        style={styles.field}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { padding: 2 * PADDING_INCREMENT, gap: 2 * PADDING_INCREMENT },
  send: { borderWidth: 0 },
  field: {
    minHeight: 160,
    padding: PADDING_INCREMENT,
    fontSize: 16,
    textAlignVertical: 'top',
    color: COLORS.BLACK,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.GRAY,
  },
});
