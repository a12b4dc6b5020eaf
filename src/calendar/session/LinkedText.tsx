import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { openLink } from '@/platform/links';

const LINK = /((?:https?:\/\/|www\.)[^\s<>"]*[^\s<>".,;:!?)])/i;

const getAddress = (link: string) => (/^https?:/i.test(link) ? link : `https://${link}`);

/** A text whose web addresses open in the browser. */
export function LinkedText({ text }: { text: string }) {
  // Split by a group, every second part is a link.
  const parts = text.split(LINK);
  return (
    <Paragraph style={{ pointerEvents: parts.length > 1 ? 'auto' : 'none' }}>
      {parts.map((part, index) =>
        index % 2 === 1 ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text keep their places
          <Paragraph key={index} role="link" style={styles.link} onPress={() => openLink(getAddress(part))}>
            {part}
          </Paragraph>
        ) : (
          part
        ),
      )}
    </Paragraph>
  );
}

const styles = { link: { color: COLORS.BLUE } } as const;
