/*
 * Covers a message with two choices, to keep it or to delete it. Cancel only calls close, while
 * Delete waits for the server call, and both are disabled as long as that is under way. A failure
 * is reported through the store and then the strip closes, so the message can be seen again.
 */
import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { TouchArea } from '@/platform/touch/TouchArea';
import { deleteMessage, type Place } from '../conversation/conversation';

/** Lies over a message that is about to be deleted. */
export function DeleteConfirmation({ place, close }: { place: Place; close: () => void }) {
  const dispatch = useAppDispatch();
  const { isBusy, run } = useBusy();
  const confirm = () =>
    run(async () => {
      const failure = await deleteMessage(place);
      // After a success close is not called: the strip stays until its parent stops drawing it.
      if (!failure) return;
      dispatch(reportFailure('Message Not Deleted', failure));
      close();
    });
  return (
    <View style={styles.strip}>
      <TouchArea disabled={isBusy} onPress={close}>
        <Paragraph style={styles.cancel}>Cancel</Paragraph>
      </TouchArea>
      <TouchArea disabled={isBusy} aria-busy={isBusy} onPress={confirm}>
        <Paragraph style={styles.delete}>{isBusy ? 'Deleting…' : 'Delete'}</Paragraph>
      </TouchArea>
    </View>
  );
}

/**
 * The strip fills its parent, and minHeight keeps both choices within reach over a message of a
 * single short line.
 */
const styles = StyleSheet.create({
  strip: {
    ...StyleSheet.absoluteFill,
    ...Layout.rowJustifiedCentered,
    gap: 5 * PADDING_INCREMENT,
    minHeight: 48,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: COLORS.RED,
    backgroundColor: COLORS.WHITE,
    opacity: 0.95,
  },
  cancel: { fontSize: 20, fontWeight: '500', color: QUIET_TEXT_COLOR },
  delete: { fontSize: 20, fontWeight: 'bold', color: COLORS.RED },
});
