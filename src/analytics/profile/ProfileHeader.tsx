/*
 * Shows the user's name with a settings button, and lets a small picture grow in beside the name
 * as the profile scrolls. The scroll position comes in as an animated value owned by the caller;
 * opacity and width are both derived from it, so the header needs no re-render while scrolling.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { Animated, StyleSheet, View } from 'react-native';
import type { AccountRoutes } from '@/app/routeParams';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { H1 } from '@/common/kit/text/H1';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';
import { TouchArea } from '@/platform/touch/TouchArea';
import { TITLE_BAR_HEIGHT } from '@/platform/windows/titleBar';

/** Where the large picture scrolls out of sight, a small one comes in beside the name. */
const PICTURE_LEAVES = 40;
/**
 * Serves both as the diameter and as the scroll distance over which the picture comes in.
 */
const SMALL_PICTURE = 24;

/** Whose profile it is, and the way to the settings. `offset` is how far the profile is scrolled. */
export function ProfileHeader({ offset }: { offset: Animated.Value }) {
  const navigation = useNavigation<NavigationProp<AccountRoutes>>();
  // The defaults keep a missing name from being printed as the word "undefined".
  const { name_first = '', name_last = '' } = useCurrentUser();
  const pictureUrl = useProfileImageUrl();
  // Maps the scroll from 40 to 64 onto 0 to the given end value, and clamps outside it. At 52 the
  // opacity is 0.5 and the width 17 of its final 34; the 10 beyond the diameter leave a gap before
  // the name.
  const follow = (to: number) =>
    offset.interpolate({
      inputRange: [PICTURE_LEAVES, PICTURE_LEAVES + SMALL_PICTURE],
      outputRange: [0, to],
      extrapolate: 'clamp',
    });
  return (
    <View style={styles.header}>
      <Animated.View style={[styles.picture, { opacity: follow(1), width: follow(SMALL_PICTURE + 10) }]}>
        <Avatar url={pictureUrl} diameter={SMALL_PICTURE} />
      </Animated.View>
      <H1 numberOfLines={1} style={styles.name}>
        {`${name_first} ${name_last}`}
      </H1>
      <TouchArea aria-label="Settings" onPress={() => navigation.navigate('SettingsList')}>
        <Icon name="cog-outline" size={26} color={COLORS.BLACK} />
      </TouchArea>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    ...Layout.rowRowSpaceBetween,
    minHeight: TITLE_BAR_HEIGHT,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
  picture: { overflow: 'hidden' },
  name: { flex: 1 },
});
