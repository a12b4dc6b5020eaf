/*
 * Pairs a small ringed icon with the modal that explains something. A press opens the modal
 * through the visibility hook and, if an event key was given, reports the opening; the modal gets
 * the same hook's closeModal to close again.
 */
import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { InfoModal } from '@/common/kit/windows/InfoModal';
import { useIsModalVisible } from '@/common/kit/windows/useIsModalVisible';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { TouchArea } from '@/platform/touch/TouchArea';

type InfoButtonProps = {
  /**
   * When it is empty, screen readers hear "More information" instead of "About" and the title.
   */
  title: string;
  body: string;
  /** The usage event to send when the explanation is opened. */
  segmentEventKey?: keyof typeof SEGMENT_EVENTS;
  /**
   * Makes the ring and its icon red instead of blue.
   */
  isAlert?: boolean;
};

export function InfoButton({ title, body, segmentEventKey, isAlert = false }: InfoButtonProps) {
  const { isModalVisible, openModal, closeModal } = useIsModalVisible();
  const color = isAlert ? COLORS.RED : COLORS.BLUE;

  function open() {
    openModal();
    if (segmentEventKey) {
      // The title "Load" with the body "In kilos" is sent as "Load:In kilos".
      EventTrackingService.track(SEGMENT_EVENTS[segmentEventKey].key, { infoOpened: `${title}:${body}` });
    }
  }

  return (
    <>
      <TouchArea
        aria-label={title ? `About ${title}` : 'More information'}
        reach={15}
        onPress={open}
        style={[styles.ring, { borderColor: color }]}
      >
        <Icon name="information-variant" size={12} color={color} />
      </TouchArea>
      <InfoModal title={title} body={body} isVisible={isModalVisible} closeModal={closeModal} />
    </>
  );
}

/**
 * The ring is 16 wide; with a reach of 15 on each side it is about 46 to a thumb.
 */
const styles = StyleSheet.create({
  ring: { width: 16, height: 16, borderRadius: 8, borderWidth: 1, paddingLeft: 1, paddingTop: 1 },
});
