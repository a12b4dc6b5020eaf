/*
 * Turns the stored content of a message into one line of plain text. Content that reads as a
 * reaction becomes a sentence with its emoji, looked up by id; everything else goes through
 * `readBody`, which keeps the data of an attachment out of the line.
 */
import { Paragraph } from '@/common/kit/text/Paragraph';
import { readBody, shorten } from '../messageBody';
import { useReactions } from '../reactions/useReactions';

const REACTION = 'Reaction: ';

/** What the server writes in place of a message where somebody has reacted to one. */
function readReaction(text: string): { id: number; name: string } | undefined {
  if (!text.startsWith(REACTION)) return undefined;
  try {
    const { id, name } = JSON.parse(text.slice(REACTION.length));
    // `null` behind the marker parses but cannot be destructured: that throws, too, and the
    // content is then shown as ordinary text.
    return typeof id === 'number' && typeof name === 'string' ? { id, name } : undefined;
  } catch {
    return undefined;
  }
}

/** One line about a message or a reaction. */
export function MessagePreview({ text: content = '' }: { text?: string }) {
  const reaction = readReaction(content);
  if (reaction) return <ReactionPreview {...reaction} />;
  const { text } = readBody(content);
  // A GIF sent without words leaves `text` empty although `content` is not. Empty content stays an
  // empty line.
  return <Line text={content && !text ? 'Sent a message' : shorten(text)} />;
}

const ReactionPreview = ({ id, name }: { id: number; name: string }) => (
  <Line text={`${name} reacted ${useReactions().find(id)?.emoji ?? ''}`} />
);

const Line = ({ text }: { text: string }) => (
  <Paragraph numberOfLines={1} maxFontSizeMultiplier={2} style={{ fontSize: 12 }}>
    {text}
  </Paragraph>
);
