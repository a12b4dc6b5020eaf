/*
 * Opens the app's alerts and action sheets from buttons and prints the last answer that came back.
 * Answers arrive through callbacks, either from the button pressed in an alert or as an index from
 * a sheet. The offline alert and the pair of questions report nothing here, so the printed answer
 * stays as it was.
 */
import { useState } from 'react';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { showActionSheet } from '@/platform/windows/actionSheet';
import { showAlert } from '@/platform/windows/dialog';
import { TertiaryButton } from '../../src/common/kit/buttons/TertiaryButton';
import { ActionSheetStyles } from '../../src/common/kit/look/layout';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { Section } from './Section';

/**
 * The order matters: the sheet below refers to entries by position, 3 for 'Delete Session' and 4
 * for 'Cancel'. An entry put in before them has to move both numbers.
 */
const menu = ['Reschedule Session', 'Move Session', 'Copy Session', 'Delete Session', 'Cancel'];

export function DialogSection() {
  const [answer, setAnswer] = useState('none');
  const { showOfflineAlert } = useOfflineAlertMode();

  const askToDelete = () =>
    showAlert(
      'Delete Session?',
      'If you delete this session, any athlete logged values will also be deleted.',
      [
        { text: 'No thanks', style: 'cancel', onPress: () => setAnswer('No thanks') },
        { text: 'Yes!', style: 'destructive', onPress: () => setAnswer('Yes!') },
      ],
    );

  // Its one button is the only answer offered, as cancelable is false.
  const askToUpdate = () =>
    showAlert(
      'Update Required',
      'This version is no longer supported.',
      [{ text: 'Update', onPress: () => setAnswer('Update') }],
      { cancelable: false },
    );

  // The second alert is asked for without waiting for the first to be answered, which shows how
  // the two are handled together.
  const askTwice = () => {
    showAlert('First question');
    showAlert('Second question');
  };

  const openMenu = () =>
    showActionSheet(
      {
        title: 'UPPER BODY STRENGTH',
        options: menu,
        cancelButtonIndex: 4,
        destructiveButtonIndex: 3,
        showSeparators: true,
        containerStyle: ActionSheetStyles.container,
        titleTextStyle: ActionSheetStyles.titleTextStyle,
        textStyle: ActionSheetStyles.textStyle,
      },
      (index) => setAnswer(menu[index]),
    );

  // Prints the bare index, so 'Choose From Gallery' reads "1", and does without title, styles or a
  // destructive entry.
  const openPlainMenu = () =>
    showActionSheet(
      { options: ['Take Photo', 'Choose From Gallery', 'Cancel'], cancelButtonIndex: 2 },
      (index) => setAnswer(String(index)),
    );

  return (
    <Section title="Dialogs">
      <Paragraph>Answer: {answer}</Paragraph>
      <TertiaryButton text="Delete a session" onPress={askToDelete} />
      <TertiaryButton text="Force an update" onPress={askToUpdate} />
      <TertiaryButton text="Ask twice" onPress={askTwice} />
      <TertiaryButton text="Be offline" onPress={showOfflineAlert} />
      <TertiaryButton text="Open a menu" onPress={openMenu} />
      <TertiaryButton text="Open a plain menu" onPress={openPlainMenu} />
    </Section>
  );
}
