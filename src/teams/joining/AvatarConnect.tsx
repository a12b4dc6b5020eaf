/*
 * Draws two round pictures with arrows between them, as a sign of a connection. Each side takes an
 * address or a bundled picture and hands both on to Avatar.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { SVGIconGenerator } from '@/common/kit/pictures/SVGIconGenerator';

/**
 * Taken from Avatar's own props, so the two cannot drift apart.
 */
type Source = ComponentProps<typeof Avatar>['source'];

type AvatarConnectProps = {
  borderColor?: string;
  leftImageUrl?: string;
  rightImageUrl?: string;
  /** Pictures of the app itself, shown in place of those with an address. */
  leftImageSource?: Source;
  rightImageSource?: Source;
};

/** Two people who belong together. */
export function AvatarConnect({
  borderColor,
  leftImageUrl,
  rightImageUrl,
  leftImageSource,
  rightImageSource,
}: AvatarConnectProps) {
  // One colour serves both borders and the arrows. Without it the arrows turn black, and Avatar is
  // left to its own default.
  return (
    <View testID="avatar-connect" style={styles.row}>
      <Avatar url={leftImageUrl} source={leftImageSource} diameter={80} borderColor={borderColor} />
      <SVGIconGenerator iconName="connectedArrows" width={32} fillColor={borderColor ?? COLORS.BLACK} />
      <Avatar url={rightImageUrl} source={rightImageSource} diameter={80} borderColor={borderColor} />
    </View>
  );
}

/**
 * Two pictures of 80 and arrows of 32 make 192, so a width of 228 leaves 36, or 18 on either side
 * of the arrows.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    alignSelf: 'center',
    width: 228,
    height: 100,
    margin: 20,
  },
});
