import { COLORS } from '@/common/kit/look/theme';
import { openLink } from '@/platform/device/links';
import type { TextProps } from '@/platform/text/Text';
import { Paragraph } from './Paragraph';

/** Brackets are part of an address in pairs only: it may stand in brackets itself. */
const LINK = /((?:https?:\/\/|www\.)(?:[^\s<>"()]|\([^\s<>"()]*\))*(?:[^\s<>"().,;:!?]|\([^\s<>"()]*\)))/i;

/** Characters that turn the direction of writing: with them a link could show another address than it opens. */
const TURNING_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

const getAddress = (link: string) => (/^https?:/i.test(link) ? link : `https://${link}`);

type LinkedTextProps = Omit<TextProps, 'children'> & { text: string; linkStyle?: TextProps['style'] };

/** A text whose web addresses open in the browser. `onPress` is for a tap on the words beside them. */
export function LinkedText({ text, style, linkStyle = { color: COLORS.BLUE }, ...props }: LinkedTextProps) {
  // Split by a group, every second part is a link.
  const parts = text.replace(TURNING_MARKS, '').split(LINK);
  return (
    <Paragraph {...props} style={[{ pointerEvents: parts.length > 1 ? 'auto' : 'none' }, style]}>
      {parts.map((part, index) =>
        index % 2 === 1 ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text keep their places
          <Link key={index} text={part} style={[style, linkStyle]} />
        ) : (
          part
        ),
      )}
    </Paragraph>
  );
}

const Link = ({ text, style }: Pick<TextProps, 'style'> & { text: string }) => (
  <Paragraph role="link" style={style} onPress={() => openLink(getAddress(text))}>
    {text}
  </Paragraph>
);
