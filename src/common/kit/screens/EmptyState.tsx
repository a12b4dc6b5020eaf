import { isValidElement, use, useEffect } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Drawing } from '@/common/kit/art/Drawing';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Icon, type IconName } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { OnlineContext } from '@/common/OnlineContext';
import { useBusy } from '@/common/useBusy';
import { manuallyCheckConnection } from '@/core/server/requestStore';
import { openLink } from '@/platform/device/links';
import { say } from '@/platform/text/say';

type EmptyStateProps = {
  headerText?: string;
  subText?: string;
  icon?: IconName;
  /** Drawn when there is no `icon`: a picture, or a drawing of `common/kit/art`. */
  image?: ImageSourcePropType | React.ReactElement;
  /** The address that the action button opens. */
  link?: string;
  buttonText?: string;
  onPress?: () => void;
  /** The action button, when there is neither `link` nor `buttonText`. */
  button?: React.ReactNode;
  retryButton?: React.ReactNode;
  infoText?: string;
  /** This state answers what somebody has just typed: a screen reader says it while they are still in the field. */
  isAnswer?: boolean;
};

/** What a screen shows that has nothing to show yet. While the device is offline, it says so instead. */
export function EmptyState(props: EmptyStateProps) {
  const { online } = use(OnlineContext);
  return online ? (
    <Content {...props} button={<ActionButton {...props} />} />
  ) : (
    <Content
      headerText="Offline"
      subText="But don't worry, all your important data is saved."
      icon="cloud-off-outline"
      retryButton={<RetryButton />}
      infoText={props.infoText}
      isAnswer={props.isAnswer}
    />
  );
}

const SHORTEST_TRY_MS = 500;

function RetryButton() {
  const { isBusy, run } = useBusy();
  // The device answers at once: without a pause nothing would show that the button did anything.
  const retry = () =>
    Promise.all([manuallyCheckConnection(), new Promise((resolve) => setTimeout(resolve, SHORTEST_TRY_MS))]);
  return <PrimaryButton text="Retry" showActivity={isBusy} onPress={() => run(retry)} />;
}

function ActionButton({ link, buttonText, onPress, button }: EmptyStateProps) {
  if (link) {
    return <PrimaryButton text={buttonText} onPress={() => openLink(link)} testID="empty-state-link" />;
  }
  if (buttonText) return <PrimaryButton text={buttonText} onPress={onPress} testID="empty-state-on-press" />;
  return button;
}

function Content({
  headerText,
  subText,
  icon,
  image,
  button,
  retryButton,
  infoText,
  isAnswer,
}: EmptyStateProps) {
  useEffect(() => {
    if (isAnswer && headerText) say(headerText);
  }, [isAnswer, headerText]);
  return (
    <View testID="empty-state" style={styles.container}>
      <Picture icon={icon} image={image} />
      <Paragraph maxFontSizeMultiplier={2} style={styles.header}>
        {headerText}
      </Paragraph>
      <Paragraph maxFontSizeMultiplier={2} style={styles.text}>
        {subText}
      </Paragraph>
      {button}
      {retryButton}
      {infoText && <Paragraph style={styles.info}>{infoText}</Paragraph>}
    </View>
  );
}

function Picture({ icon, image }: Pick<EmptyStateProps, 'icon' | 'image'>) {
  if (icon) {
    return (
      <View style={styles.picture}>
        <Drawing {...PICTURE_SIZE} paper={[PICTURE_SIZE.width, PICTURE_SIZE.height]} marker="scribbled" />
        <View style={styles.icon}>
          <Icon name={icon} size={80} color={COLORS.ICON_GRAY} />
        </View>
      </View>
    );
  }
  if (!image) return null;
  if (isValidElement(image)) return <View style={styles.picture}>{image}</View>;
  return <Image source={image as ImageSourcePropType} style={PICTURE_SIZE} />;
}

const PICTURE_SIZE = { width: 120, height: 88 };

const styles = StyleSheet.create({
  container: {
    ...Layout.columnJustifyCenter,
    flex: 1,
    padding: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
  picture: { ...Layout.columnJustifyCenter, ...PICTURE_SIZE },
  icon: { position: 'absolute' },
  header: {
    marginTop: PADDING_INCREMENT,
    fontFamily: FontStyles.boldFont,
    fontSize: 14,
    textAlign: 'center',
    color: COLORS.FOREGROUND,
  },
  text: { fontSize: 14, textAlign: 'center' },
  info: { marginTop: 2 * PADDING_INCREMENT, fontSize: 12, textAlign: 'center' },
});
