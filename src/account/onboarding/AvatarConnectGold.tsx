import { StyleSheet, View } from 'react-native';
import { Camera } from '@/common/kit/art/Camera';
import { Layout } from '@/common/kit/look/layout';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { SVGIconGenerator } from '@/common/kit/pictures/SVGIconGenerator';

/** A camera in place of the person's own picture, which is yet to come, beside the picture of their coach. */
export const AvatarConnectGold = ({ rightImageUrl }: { rightImageUrl: string }) => (
  <View style={styles.row}>
    <Camera width={75} />
    <SVGIconGenerator iconName="connectedArrows" width={32} />
    <Avatar url={rightImageUrl} diameter={80} />
  </View>
);

const styles = StyleSheet.create({
  row: { ...Layout.rowRowSpaceBetween, alignSelf: 'center', width: 228, height: 100 },
});
