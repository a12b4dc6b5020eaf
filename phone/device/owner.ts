import type { TextInputProps } from 'react-native';

/** React Native's own field, which tells the phone in the phone's words what belongs there. */
const describe: (props: TextInputProps) => { props: TextInputProps } = jest.requireActual(
  'react-native/Libraries/Components/TextInput/TextInput',
).default;

const [name, email, password] = ['Mia Holt', 'mia@example.com', 'correct horse'];
const OF_IOS: Record<string, string> = { name, emailAddress: email, newPassword: password };
const OF_ANDROID: Record<string, string> = { name, email, 'password-new': password };

/** What the phone, which knows its owner, offers to fill in. */
export function findOffer(field: TextInputProps) {
  const { textContentType, autoComplete } = describe(field).props;
  return OF_IOS[textContentType ?? ''] ?? OF_ANDROID[autoComplete ?? ''];
}
