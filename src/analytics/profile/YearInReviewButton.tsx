/*
 * Draws a banner, sized from the column it stands in, that opens the year review. A press first
 * checks the connection, then records the event, then navigates.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { Drawing } from '@/common/kit/art/Drawing';
import { COLORS } from '@/common/kit/look/theme';
import { H1Styles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useColumnSize } from '@/platform/windows/columnSize';

/**
 * Height as a share of the width, so the banner keeps its proportions on any column.
 */
const HEIGHT_OF_WIDTH = 151 / 440;

/** The way into the review of the user's training year. */
export function YearInReviewButton() {
  const navigation = useNavigation();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  const { width } = useColumnSize();
  // The height follows the full column width, not the width less 30: a column of 440 gives a
  // banner of 410 by 151.
  const size = { width: width - 30, height: Math.round(width * HEIGHT_OF_WIDTH) };

  // Offline, the alert replaces both later steps, so a press that leads nowhere is not counted as
  // a view.
  function open() {
    if (!online) return showOfflineAlert();
    EventTrackingService.track(SEGMENT_EVENTS['YearInReview-Viewed'].key);
    navigation.navigate('YearInReview');
  }

  return (
    <Pressable role="button" onPress={open} style={[styles.banner, size]}>
      <View style={styles.marker}>
        <Drawing {...size} paper={[size.width, size.height]} marker="scribbled" />
      </View>
      <Paragraph allowFontScaling={false} style={[H1Styles.text, styles.title]}>
        Your Year in Review
      </Paragraph>
    </Pressable>
  );
}

/**
 * The drawing is taken out of the layout so that the title is centred over it instead of being
 * pushed below.
 */
const styles = StyleSheet.create({
  banner: { alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
  marker: { position: 'absolute' },
  title: { textAlign: 'center', color: COLORS.FOREGROUND },
});
