/*
 * Shows a title and a text on a card while `isVisible` is true. The caller owns that state: the
 * close button and a closing request from the window both just call `closeModal`. A long text
 * scrolls within the card, while the close button stands outside the scrolling part and keeps its
 * corner.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/touch/TouchArea';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { CenteredCard } from './CenteredCard';

type InfoModalProps = { isVisible: boolean; closeModal: () => void; title: string; body: string };

/** A card with an explanation. A tap beside it does not close it. */
export function InfoModal({ isVisible, closeModal, title, body }: InfoModalProps) {
  // `tabIndex` lets the keyboard reach the text to scroll it. `allowFontScaling` turns on again
  // what `Heading` turns off, here up to 1.5 times. An empty title is hidden from screen readers,
  // and the body then names the window.
  return (
    <SlidingModal visible={isVisible} aria-label={title || body} onRequestClose={closeModal}>
      <CenteredCard style={styles.card}>
        <TouchArea aria-label="Close" onPress={closeModal} style={styles.close}>
          <Icon name="close" size={24} color={COLORS.BLACK} />
        </TouchArea>
        <ScrollView
          role="group"
          aria-label={title}
          tabIndex={0}
          alwaysBounceVertical={false}
          automaticallyAdjustKeyboardInsets
        >
          <H2 allowFontScaling maxFontSizeMultiplier={1.5} aria-hidden={!title} style={styles.title}>
            {title}
          </H2>
          <Paragraph maxFontSizeMultiplier={2} style={styles.body}>
            {body}
          </Paragraph>
        </ScrollView>
      </CenteredCard>
    </SlidingModal>
  );
}

/**
 * `card` overrides the size that `CenteredCard` sets, so that a short text gets a small card.
 */
const styles = StyleSheet.create({
  card: { width: 'auto', maxWidth: '90%', maxHeight: '70%', padding: 4 * PADDING_INCREMENT },
  close: { position: 'absolute', top: 24, right: 25, zIndex: 10, elevation: 10 },
  // Without a title its line stays free, for the close button.
  title: { minHeight: 25, marginBottom: PADDING_INCREMENT / 2, paddingRight: 26 },
  body: { fontSize: 14, marginBottom: 2 * PADDING_INCREMENT, color: COLORS.BLACK },
});
