import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { BubbleStyles } from './bubbleStyles';

/** A video that nobody has started yet. */
export const VideoStill = ({ picture }: { picture?: string | null }) => (
  <View style={[BubbleStyles.picture, styles.still]}>
    {picture ? <RemoteImage url={picture} style={[BubbleStyles.picture, styles.picture]} /> : null}
    {/* A browser draws the picture over what has no place of its own. */}
    <View>
      <Icon name="play-circle" size={52} color={COLORS.ALWAYS_WHITE} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  still: { ...Layout.columnJustifyCenter, backgroundColor: COLORS.ALWAYS_BLACK },
  picture: { position: 'absolute' },
});
