/*
 * Frames a preview in a sliding window, with a logo, the title and a close button above the
 * contents and the actions below them. It has no state of its own: `preview`, from `usePreview`,
 * says whether the window is open, and supplies the functions and the date picker's props. The
 * caller provides the contents, so sessions and programs can share the window.
 */
import { StyleSheet, View } from 'react-native';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { DatePickerModal } from '@/common/kit/fields/DatePickerModal';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { CenteredCard } from '@/common/kit/windows/CenteredCard';
import { TouchArea } from '@/platform/touch/TouchArea';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import type { Preview } from './usePreview';

type PreviewModalProps = {
  preview: Preview;
  logo: React.ReactNode;
  /** Without it there is nothing to edit. */
  edit?: () => void;
  children: React.ReactNode;
};

/** Shows a session or a program as it will be, and adds it to a calendar. */
export function PreviewModal({ preview, logo, edit, children }: PreviewModalProps) {
  // `isAddingFromInside` decides where the date picker is mounted: within the sliding window, or
  // beside it, where it does not depend on the window being shown. There is only one at a time, as
  // both places take the same `datePicker` props. When the flag changes, React mounts the picker
  // anew and any state inside it is lost.
  const { title, isOpen, close, addToCalendar, datePicker, isAddingFromInside } = preview;
  return (
    <>
      <SlidingModal visible={isOpen} aria-label={title} onRequestClose={close}>
        <CenteredCard style={styles.card}>
          <View style={styles.header}>
            {logo}
            <H3 style={styles.title}>{title}</H3>
            <TouchArea aria-label="Close" onPress={close}>
              <Icon name="close" />
            </TouchArea>
          </View>
          {children}
          <View style={styles.buttons}>
            {edit && <TertiaryButton text="Edit" onPress={edit} />}
            <TertiaryButton text="Add to Calendar" onPress={addToCalendar} />
          </View>
        </CenteredCard>
        {isAddingFromInside && <DatePickerModal {...datePicker} />}
      </SlidingModal>
      {!isAddingFromInside && <DatePickerModal {...datePicker} />}
    </>
  );
}

const styles = StyleSheet.create({
  card: { width: '95%', maxWidth: 600 },
  header: { ...Layout.rowRowJustifiedLeft, gap: 1.5 * PADDING_INCREMENT, marginBottom: PADDING_INCREMENT },
  title: { flex: 1 },
  buttons: { ...Layout.rowJustifiedCentered, gap: 2 * PADDING_INCREMENT },
});
