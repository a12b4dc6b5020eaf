import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { AccountRoutes } from '@/app/routeParams';
import { Avatar } from '@/common/Avatar';
import { EmptyState } from '@/common/EmptyState';
import { FullScreenView } from '@/common/FullScreenView';
import { H2 } from '@/common/H2';
import { Icon } from '@/common/Icon';
import { Layout, PADDING_INCREMENT } from '@/common/layout';
import { COLORS } from '@/common/theme';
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
