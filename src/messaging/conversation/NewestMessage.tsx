import { useEffect, useRef } from 'react';
import { say } from '@/platform/text/say';
import type { StreamComment } from '../api';
import { readBody } from '../messageBody';

/** Says what others write while the conversation is open, to people who do not see it appear. */
export function NewestMessage({ message }: { message: StreamComment | undefined }) {
  const heardId = useRef(message?.id ?? 0);
  useEffect(() => {
    // Once the newest is deleted, the one before it is no news.
    if (!message || message.id <= heardId.current) return;
    heardId.current = message.id;
    if (!message.isAuthor)
      say(`${message.authorName}: ${readBody(message.content).text || 'Sent a message'}`);
  }, [message]);
  return null;
}
