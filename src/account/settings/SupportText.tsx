import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { SUPPORT_EMAIL } from '@/core/user/accountTexts';
import { openLink } from '@/platform/device/links';

/** A text in which the address of the support begins a mail. */
export function SupportText({ text }: { text: string }) {
  const [before, after] = text.split(SUPPORT_EMAIL);
  return (
    <Paragraph>
      {before}
      <Paragraph
        role="link"
        style={{ color: COLORS.BLUE }}
        onPress={() => openLink(`mailto:${SUPPORT_EMAIL}`)}
      >
        {SUPPORT_EMAIL}
      </Paragraph>
      {after}
    </Paragraph>
  );
}
