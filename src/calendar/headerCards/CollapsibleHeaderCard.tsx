import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { raisedCard } from './raisedCard';

type CollapsibleHeaderCardProps = {
  title: string;
  cardContent: React.ReactNode;
  isCollapsed: boolean;
  /** Given whether it is to be collapsed. */
  handleToggleCardCollapse: (isCollapsed: boolean) => void;
};

export function CollapsibleHeaderCard({
  title,
  cardContent,
  isCollapsed,
  handleToggleCardCollapse,
}: CollapsibleHeaderCardProps) {
  return (
    <View style={[raisedCard, styles.card]}>
      <Pressable
        role="button"
        aria-expanded={!isCollapsed}
        onPress={() => handleToggleCardCollapse(!isCollapsed)}
        style={({ pressed }) => [styles.title, pressed && styles.pressed]}
      >
        <H3 role="none">{title}</H3>
        <Icon name={isCollapsed ? 'chevron-up' : 'chevron-down'} size={24} color={COLORS.FOREGROUND} />
      </Pressable>
      {!isCollapsed && <View style={styles.content}>{cardContent}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { margin: 2 * PADDING_INCREMENT, marginBottom: PADDING_INCREMENT },
  title: { ...Layout.rowRowSpaceBetween, minHeight: 44, paddingHorizontal: 2 * PADDING_INCREMENT },
  pressed: { opacity: 0.8 },
  content: { paddingHorizontal: 2 * PADDING_INCREMENT, paddingBottom: PADDING_INCREMENT },
});
