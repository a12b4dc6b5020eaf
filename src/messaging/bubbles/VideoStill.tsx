import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';

type VideoStillProps = {
  /** Not every video has one: without it the still is dark. */
  picture?: string | null;
  style: StyleProp<ViewStyle & ImageStyle>;
};

/** What stands for a video that does not play. */
export const VideoStill = ({ picture, style }: VideoStillProps) => (
  <View style={[style, styles.still]}>
    {picture ? <RemoteImage url={picture} style={[style, styles.picture]} /> : null}
    {/* Without this `View` a browser would draw the picture over the icon. */}
    <View>
      <Icon name="play-circle" size={52} color={COLORS.ALWAYS_WHITE} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  still: { ...Layout.columnJustifyCenter, backgroundColor: COLORS.ALWAYS_BLACK },
  picture: { position: 'absolute' },
});
