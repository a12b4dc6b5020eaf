/*
 * Draws one reaction as a picture or as text, at the size the caller asks for: `width` and
 * `height` apply to the picture, `emojiSize` to the text.
 */
import { currentTheme } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { ReactionRecord } from '../api';

type ReactionIconProps = { reaction: ReactionRecord; width: number; height: number; emojiSize: number };

/** Its picture for the theme where it has one, else its emoji. */
export function ReactionIcon({ reaction, width, height, emojiSize }: ReactionIconProps) {
  // There is no falling back to the picture of the other theme: without its own, the emoji is
  // shown.
  const picture = currentTheme === 'dark' ? reaction.darkImageURL : reaction.lightImageURL;
  if (picture) return <RemoteImage url={picture} alt={reaction.emoji} style={{ width, height }} />;
  return <Paragraph style={{ fontSize: emojiSize }}>{reaction.emoji}</Paragraph>;
}
