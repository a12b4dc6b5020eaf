/*
 * Loads the yearly review and shows it as a story, reporting each page shown and each share to
 * usage tracking. Until both the review and the fonts are there, a waiting screen with its own
 * close button takes the story's place.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { getToday } from '@/common/weeks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useYearInReviewQuery } from './api';
import { StoryScreen } from './story/StoryScreen';
import { useStoryFonts } from './story/useStoryFonts';
import { yearPages } from './year/yearPages';

/** The person's last whole year of training as a story. */
export function YearInReviewCarousel() {
  const { data: review, error, isFetching, refetch } = useYearInReviewQuery();
  const areFontsLoaded = useStoryFonts();
  // A failure shows only while no new attempt is running, so a retry brings back the loading
  // state. The review is not there yet to name its year, so the text takes it from today's date: a
  // day in 2025 gives "Your 2024".
  if (!review || !areFontsLoaded) {
    return (
      <Waiting>
        {error && !isFetching ? (
          <LoadFailed what="Your Year" error={error} retry={refetch} />
        ) : (
          <LoadingState customText={`Your ${Number(getToday().slice(0, 4)) - 1}`} />
        )}
      </Waiting>
    );
  }

  const pages = yearPages(review);
  // From here on the year is the review's own: 2024 gives "2024 YIR", and shares are tracked as
  // "2024 YIR Share".
  const place = `${review.year} YIR`;
  return (
    <StoryScreen
      pages={pages}
      color={COLORS.ALWAYS_WHITE}
      shareText="Share this story"
      onPageShown={(key) =>
        EventTrackingService.track(SEGMENT_EVENTS.FeatureViewed.key, { feature: key, location: place })
      }
      onShare={(key) =>
        EventTrackingService.track(SEGMENT_EVENTS.FeatureEngaged.key, {
          feature: `${place} Share`,
          location: key,
          details: pages.find((page) => page.key === key)?.details,
        })
      }
    />
  );
}

/**
 * Serves both loading and failure, so the user can leave in either case.
 */
function Waiting({ children }: { children: React.ReactNode }) {
  const { goBack } = useNavigation();
  return (
    <FullScreenView style={styles.waiting}>
      <View style={styles.close}>
        <TouchArea aria-label="Close" onPress={goBack}>
          <Icon name="close" color={COLORS.ICON_GRAY} />
        </TouchArea>
      </View>
      {children}
    </FullScreenView>
  );
}

const styles = StyleSheet.create({
  waiting: { backgroundColor: COLORS.WHITE },
  close: { alignItems: 'flex-end', padding: 2 * PADDING_INCREMENT },
});
