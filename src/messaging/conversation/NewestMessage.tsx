import { useEffect, useState } from 'react';
import { say } from '@/platform/text/say';
import type { StreamComment } from '../api';
import { readBody } from '../messageBody';

/** Says what others write while the conversation is open, to who does not see it appear. */
export function NewestMessage({ message }: { message: StreamComment | undefined }) {
  const [firstId] = useState(message?.id);
  const isNews = message && message.id !== firstId && !message.isAuthor;
  const text = isNews ? `${message.authorName}: ${readBody(message.content).text || 'Sent a message'}` : '';
  // The same words may come twice.
  // biome-ignore lint/correctness/useExhaustiveDependencies: as above
  useEffect(() => {
    if (text) say(text);
  }, [message?.id, text]);
  return null;
}
