/*
 * Draws a checkbox beside a sentence with links to the two legal pages. It keeps no state of its
 * own: the parent owns hasAgreed, and a press only asks for the opposite value. Being disabled
 * greys the box and the text, blocks the press and hides the error, but leaves the links working.
 */
import { type ComponentRef, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { legalPage } from '@/account/legal/legalPage';
import { useAttention } from '@/common/forms/useAttention';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { openLink } from '@/platform/device/links';
import { moveFocus } from '@/platform/touch/moveFocus';
import { TouchArea } from '@/platform/touch/TouchArea';

type TermsOfUseCheckboxProps = {
  hasAgreed: boolean;
  /**
   * The tick changes only when the parent passes the new value back down.
   */
  setHasAgreed: (hasAgreed: boolean) => void;
  /**
   * May be set while the box is disabled; it is not drawn then.
   */
  errorText?: string;
  attention: number;
  /**
   * The sign-up form sets this until there is a valid date of birth of somebody old enough, the
   * agreement page until "over" is chosen.
   */
  isDisabled: boolean;
};

/** Agreement to the terms. They can be read also while there is nothing to agree to. */
export function TermsOfUseCheckbox({
  hasAgreed,
  setHasAgreed,
  errorText,
  attention,
  isDisabled,
}: TermsOfUseCheckboxProps) {
  const box = useRef<ComponentRef<typeof View>>(null);
  useAttention(attention, () => moveFocus(box), errorText ?? '');
  const color = isDisabled ? QUIET_TEXT_COLOR : COLORS.FOREGROUND;
  // Disabled wins over ticked: with both true the icon still shows the tick, but in grey.
  const boxColor = isDisabled ? COLORS.DISABLED_GRAY : hasAgreed ? COLORS.BLUE : COLORS.DARK_GRAY;
  // Later styles win, so the grey has to come after the blue of styles.link. When enabled, the
  // last entry is false and React Native ignores it.
  const link = [styles.text, styles.link, isDisabled && { color }];
  return (
    <View style={styles.area}>
      <View style={styles.row}>
        <TouchArea
          ref={box}
          role="checkbox"
          aria-label="I agree to the Terms of Use and Privacy Policy"
          aria-checked={hasAgreed}
          aria-disabled={isDisabled}
          disabled={isDisabled}
          reach={15}
          onPress={() => setHasAgreed(!hasAgreed)}
          testID="terms-of-use-checkbox"
        >
          <Icon name={hasAgreed ? 'checkbox-marked' : 'checkbox-blank-outline'} size={24} color={boxColor} />
        </TouchArea>
        <Paragraph maxFontSizeMultiplier={2} style={[styles.text, { color }]}>
          {'By checking this box, you agree to the '}
          <Paragraph
            role="link"
            testID="terms-of-use"
            style={link}
            onPress={() => openLink(legalPage('terms-of-use'))}
          >
            Terms of Use
          </Paragraph>
          {' and '}
          <Paragraph
            role="link"
            testID="privacy-policy"
            style={link}
            onPress={() => openLink(legalPage('privacy-policy'))}
          >
            Privacy Policy
          </Paragraph>
        </Paragraph>
      </View>
      {!isDisabled && errorText && <Paragraph style={styles.error}>{errorText}</Paragraph>}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { marginTop: 3 * PADDING_INCREMENT },
  row: { ...Layout.rowRowJustifiedLeft, gap: 1.5 * PADDING_INCREMENT },
  text: { flexShrink: 1, fontSize: 14 },
  link: { fontWeight: 'bold', color: COLORS.BLUE },
  error: { fontSize: 12, color: COLORS.RED },
});
