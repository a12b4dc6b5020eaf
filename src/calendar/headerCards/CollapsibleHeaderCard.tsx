import { createContext, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { raisedCard } from '@/common/kit/look/raisedCard';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';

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

const nothing = () => {};

/** What the cards above the sessions of all days share. Outside the own calendar there are none. */
export const CollapsibleHeaderCardContext = createContext({
  isNutritionCardCollapsed: false,
  setIsNutritionCardCollapsed: nothing as (isCollapsed: boolean) => void,
  isStreaksCardCollapsed: false,
  setIsStreaksCardCollapsed: nothing as (isCollapsed: boolean) => void,
});

export function CollapsibleHeaderCardProvider({ children }: { children: React.ReactNode }) {
  const [isNutritionCardCollapsed, setIsNutritionCardCollapsed] = useState(false);
  const [isStreaksCardCollapsed, setIsStreaksCardCollapsed] = useState(false);
  return (
    <CollapsibleHeaderCardContext
      value={{
        isNutritionCardCollapsed,
        setIsNutritionCardCollapsed,
        isStreaksCardCollapsed,
        setIsStreaksCardCollapsed,
      }}
    >
      {children}
    </CollapsibleHeaderCardContext>
  );
}

type HeaderCardEvent = 'FeatureViewed' | 'FeatureEngaged';

/** `details` is a list of records with one value each. */
export const trackHeaderCard = (event: HeaderCardEvent, feature: string, details: unknown) =>
  EventTrackingService.track(SEGMENT_EVENTS[event].key, {
    feature,
    location: 'Athlete Calendar',
    details,
  });

export const trackToggleCardCollapse = (card: string, isCollapsed: boolean, details: unknown) =>
  trackHeaderCard('FeatureEngaged', `${card} - Card ${isCollapsed ? 'Collapsed' : 'Expanded'}`, details);

const styles = StyleSheet.create({
  card: { margin: 2 * PADDING_INCREMENT, marginBottom: PADDING_INCREMENT },
  title: { ...Layout.rowRowSpaceBetween, minHeight: 44, paddingHorizontal: 2 * PADDING_INCREMENT },
  pressed: { opacity: 0.8 },
  content: { paddingHorizontal: 2 * PADDING_INCREMENT, paddingBottom: PADDING_INCREMENT },
});
