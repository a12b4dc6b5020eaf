/*
 * Draws the person's picture as a round button beneath a dark cover, and starts the choice of a
 * new one on a tap. The address comes from `useProfileImageUrl`, the choice and its progress from
 * `useProfilePhoto`. While a picture is on its way, a spinner takes the place of the camera.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useProfilePhoto } from '@/account/photo/useProfilePhoto';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';

/**
 * Used for the avatar and the badge alike, so that the cover fits the picture. It does not grow
 * with the system's text size, and neither does "EDIT" inside it.
 */
const DIAMETER = 86;

/** One's own picture; a tap changes it at once, without "Save". */
export function ProfileImage() {
  const url = useProfileImageUrl();
  const { isUploading, choosePhoto } = useProfilePhoto();
  return (
    <Pressable
      role="button"
      aria-label="Change your photo"
      aria-busy={isUploading}
      testID="profile-image"
      onPress={choosePhoto}
      style={styles.badge}
    >
      <Avatar url={url} diameter={DIAMETER} />
      <View style={styles.cover}>
        {isUploading ? (
          <ActivityIndicator color={COLORS.ALWAYS_WHITE} />
        ) : (
          <Icon name="camera" size={26} color={COLORS.ALWAYS_WHITE} />
        )}
        <Paragraph allowFontScaling={false} style={styles.edit}>
          EDIT
        </Paragraph>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  badge: { width: DIAMETER, height: DIAMETER, marginTop: 20, borderRadius: DIAMETER / 2, overflow: 'hidden' },
  cover: {
    ...Layout.columnJustifyCenter,
    ...StyleSheet.absoluteFill,
    zIndex: 7,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  edit: { fontSize: 16, fontWeight: 'bold', color: COLORS.ALWAYS_WHITE },
});
