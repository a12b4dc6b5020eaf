/*
 * Shows the kit's text fields and switch, most of them tied to state so that they can be typed in
 * and toggled. The fields with an error have a fixed value and no change handler, so they keep
 * showing their error. The last line follows the keyboard as the hook reports it.
 */
import { useState } from 'react';
import { useKeyboardVisibility } from '@/common/useKeyboardVisibility';
import { SecondaryButton } from '../../src/common/kit/buttons/SecondaryButton';
import { Switch } from '../../src/common/kit/buttons/Switch';
import { FormInputField } from '../../src/common/kit/fields/FormInputField';
import { MultipleLineTextInput } from '../../src/common/kit/fields/MultipleLineTextInput';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { Section } from './Section';

export function FieldSection() {
  const [name, setName] = useState('');
  // Starts filled in, so the hidden text can be seen without typing.
  const [password, setPassword] = useState('over the bar');
  // Emptied by the "Send" button, which shows how the field copes with being cleared from outside
  // after several lines.
  const [comment, setComment] = useState('');
  const [isMetric, setIsMetric] = useState(true);
  const isKeyboardShown = useKeyboardVisibility();
  return (
    <Section title="Fields">
      <FormInputField label="First Name" value={name} onChangeText={setName} />
      <FormInputField label="Password" secureTextEntry value={password} onChangeText={setPassword} />
      <FormInputField label="Email" value="sam@" hasError errorText="Enter a valid email address" />
      <FormInputField
        label="Username"
        value="sam"
        hasError
        errorText="Taken"
        overrideErrorConfig={{
          message: 'Taken',
          component: <Paragraph>This name has an account.</Paragraph>,
        }}
      />
      <MultipleLineTextInput placeholder="Write a comment" value={comment} onChangeText={setComment} />
      <SecondaryButton text="Send" onPress={() => setComment('')} />
      <Switch aria-label="Kilograms" value={isMetric} onValueChange={setIsMetric} />
      <Paragraph>{isKeyboardShown ? 'Keyboard is shown' : 'Keyboard is hidden'}</Paragraph>
    </Section>
  );
}
