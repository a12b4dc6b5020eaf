import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { StreamComment } from '../api';
import { readBody } from '../messageBody';

/** Says what others write while the conversation is open, to who does not see it appear. */
export function NewestMessage({ message }: { message: StreamComment | undefined }) {
  const [firstId] = useState(message?.id);
  const isNews = message && message.id !== firstId && !message.isAuthor;
  return (
    <View aria-live="polite" style={styles.unseen}>
      {isNews && (
        <Paragraph>{`${message.authorName}: ${readBody(message.content).text || 'Sent a message'}`}</Paragraph>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden' },
});
