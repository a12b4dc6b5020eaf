import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { AccountRoutes } from '@/app/routeParams';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { Icon } from '@/common/kit/pictures/Icon';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { H2 } from '@/common/kit/text/H2';
import { useCurrentUser } from '@/core/useCurrentUser';
import { useProfileImageUrl } from '@/core/useProfileImageUrl';
import { TouchArea } from '@/platform/TouchArea';

export function AthleteProfile() {
  const navigation = useNavigation<NavigationProp<AccountRoutes>>();
  const { name_first, name_last } = useCurrentUser();
  const pictureUrl = useProfileImageUrl();
  return (
    <FullScreenView>
      <View style={styles.header}>
        <Avatar url={pictureUrl} diameter={56} />
        <View style={styles.name}>
          <H2>{`${name_first ?? ''} ${name_last ?? ''}`}</H2>
        </View>
        <TouchArea aria-label="Settings" onPress={() => navigation.navigate('SettingsList')}>
          <Icon name="cog-outline" size={28} color={COLORS.BLACK} />
        </TouchArea>
      </View>
      <EmptyState
        icon="progress-wrench"
        headerText="Not here yet"
        subText="Your trends and records are not in this version yet."
      />
    </FullScreenView>
  );
}

const styles = StyleSheet.create({
  header: { ...Layout.rowRowSpaceBetween, padding: 2 * PADDING_INCREMENT, gap: 2 * PADDING_INCREMENT },
  name: { flex: 1 },
});
