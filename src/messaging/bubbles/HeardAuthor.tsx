import { StyleSheet } from 'react-native';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** In a conversation of two the side and the colour say who wrote a message: a screen reader says the name before it. */
export const HeardAuthor = ({ name }: { name: string }) => <Paragraph style={styles.heard}>{name}</Paragraph>;

const styles = StyleSheet.create({
  // The screen readers of phones pass over what has no size.
  heard: { position: 'absolute', width: 1, height: 1, overflow: 'hidden' },
});
