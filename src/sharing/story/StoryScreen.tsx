/*
 * Shows pages side by side in a paged scroll view, with controls above and dots below, and turns
 * the current one into a picture on demand. The scroll view and PageTurner both set pageIndex,
 * from which the current page, the dots and the spoken place are derived. Sharing runs on a second
 * state, sharedKey: setting it mounts a SharedCopy, which makes the picture by itself and reports
 * to endSharing, which clears the key. The content of a page is laid out on the paper and scaled
 * to the room between the controls and the bottom inset.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { LazyPage } from '@/common/kit/screens/LazyPage';
import { PageTurner } from '@/common/kit/screens/PageTurner';
import { SystemSigns } from '@/common/kit/screens/SystemSigns';
import { usePagedScroll } from '@/common/kit/screens/usePagedScroll';
import { useUpdateEffect } from '@/common/useUpdateEffect';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { systemBarsHeight } from '@/platform/device/systemBars';
import type { PictureFile, Sharing } from '@/platform/media/picture';
import { say } from '@/platform/text/say';
import { Text } from '@/platform/text/Text';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useColumnSize } from '@/platform/windows/columnSize';
import { InertView } from '@/platform/windows/InertView';
import { PAPER, PaperScale } from './paper';
import { SharedCopy } from './SharedCopy';

/**
 * Ground and content are apart because the ground runs on behind the controls, while the content
 * starts below them and is scaled.
 */
export type StoryPage = {
  /**
   * Must be unique among the pages: it finds the shared page, marks the dot and tells the
   * callbacks which page is meant.
   */
  key: string;
  /** Fills the page, in any window. */
  ground: React.ReactElement;
  /** As large as the paper. */
  content: React.ReactElement;
  /** Without it the page can't be shared. */
  picture?: PictureFile;
};

type StoryScreenProps = {
  /**
   * At least one, since the key of the current page is read on every draw.
   */
  pages: StoryPage[];
  /** The colour of the controls, which has to stand out from the grounds of these pages. */
  color: string;
  shareText: string;
  onPageShown?: (key: string) => void;
  /**
   * Called at the press, before the picture exists, so also for a sharing that fails later.
   */
  onShare: (key: string) => void;
  /** Some of what the pages show is still to come: a picture to share is not made before. */
  isLoading?: boolean;
};

const CONTROLS_HEIGHT = 48;
const PLACES_BOTTOM = 13;

/** Pages to swipe through, one as large as the window, and to share as pictures. */
export function StoryScreen({
  pages,
  color,
  shareText,
  onPageShown,
  onShare,
  isLoading = false,
}: StoryScreenProps) {
  const { goBack } = useNavigation();
  const dispatch = useAppDispatch();
  const { top, bottom } = useSafeAreaInsets();
  const window = useColumnSize();
  // Measured once the screen is drawn: in a browser the app's tabs may stay in view below it.
  const [screenHeight, setScreenHeight] = useState(window.height - systemBarsHeight);
  const [pageIndex, setPageIndex] = useState(0);
  // A key and not an index, so the sharing stays with its page while the person swipes on.
  const [sharedKey, setSharedKey] = useState<string>();
  const { width, hasSettled, scrollViewProps } = usePagedScroll(pageIndex, setPageIndex);

  // The list can get shorter while pageIndex stays: index 6 of 5 pages falls back to pages[4].
  const page = pages[Math.min(pageIndex, pages.length - 1)];
  const sharedPage = pages.find(({ key }) => key === sharedKey);
  const controlsBottom = top + CONTROLS_HEIGHT;
  const height = screenHeight - controlsBottom - bottom;
  // The smaller ratio lets the whole paper fit. With a screen of 390 by 844 and insets of 47 and
  // 34, height is 844 - 95 - 34 = 715; 390 / 405 = 0.963 is below 715 / 720 = 0.993, so the paper
  // is drawn about 693 high.
  const scale = Math.min(width / PAPER.width, height / PAPER.height);

  // An effect event calls the latest onPageShown without being a dependency, so a new callback
  // alone reports nothing.
  const tellOfPage = useEffectEvent(() => onPageShown?.(page.key));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page that somebody comes to is told of
  useEffect(() => void tellOfPage(), [page.key]);

  function share() {
    onShare(page.key);
    // The copy starts sharing when it mounts. While isLoading holds that back, the button is
    // already disabled and reads "Preparing…".
    setSharedKey(page.key);
  }

  function endSharing(sharing: Sharing | 'failed') {
    // Cleared for every outcome, which removes the copy and frees the button. Outcomes other than
    // 'failed' and 'downloaded' bring no message.
    setSharedKey(undefined);
    if (sharing === 'failed') {
      dispatch(
        setFeedback('Not Shared', 'The picture could not be shared. Please try again.', FEEDBACK_TYPES.ERROR),
      );
    } else if (sharing === 'downloaded') {
      dispatch(setFeedback('Picture Saved', 'It is among your downloads.', FEEDBACK_TYPES.SUCCESS));
    }
  }

  const place = `Page ${pageIndex + 1} of ${pages.length}`;
  useUpdateEffect(() => say(place), [pageIndex]);

  // Before hasSettled no neighbour counts as near; after it those within two places do, so page 3
  // brings in 1 to 5. The empty View keeps the close button at the right when there is nothing to
  // share.
  return (
    <View onLayout={({ nativeEvent }) => setScreenHeight(nativeEvent.layout.height)} style={styles.screen}>
      <SystemSigns on={color === COLORS.ALWAYS_WHITE ? 'dark' : 'light'} />
      <View style={[styles.controls, { top }]}>
        {page.picture ? (
          <TouchArea disabled={sharedPage !== undefined} onPress={share} style={styles.share}>
            <Icon name="share-variant" color={color} />
            <Text maxFontSizeMultiplier={1.3} style={[styles.shareText, { color }]}>
              {sharedPage ? 'Preparing…' : shareText}
            </Text>
          </TouchArea>
        ) : (
          <View />
        )}
        <TouchArea aria-label="Close" onPress={goBack}>
          <Icon name="close" color={color} />
        </TouchArea>
      </View>

      {sharedPage?.picture && !isLoading && (
        <SharedCopy key={sharedKey} file={sharedPage.picture} onEnd={endSharing}>
          {sharedPage.ground}
          {sharedPage.content}
        </SharedCopy>
      )}

      <ScrollView {...scrollViewProps} aria-label="Story" style={styles.pager}>
        {pages.map(({ key, ground, content }, index) => (
          <InertView key={key} isInert={index !== pageIndex} style={[styles.page, { width }]}>
            <LazyPage isOpen={index === pageIndex} isNear={hasSettled && Math.abs(index - pageIndex) <= 2}>
              {ground}
              <View style={[styles.content, { marginTop: controlsBottom, height }]}>
                <PaperScale value={scale}>{content}</PaperScale>
              </View>
            </LazyPage>
          </InertView>
        ))}
      </ScrollView>

      {pages.length > 1 && (
        <PageTurner
          pageIndex={pageIndex}
          pageCount={pages.length}
          turnTo={setPageIndex}
          color={color}
          style={[styles.places, { bottom: bottom + PLACES_BOTTOM }]}
        >
          <View role="img" aria-label={place} style={styles.dots}>
            {pages.map(({ key }) => (
              <View
                key={key}
                style={[styles.dot, { backgroundColor: color }, key === page.key && styles.here]}
              />
            ))}
          </View>
        </PageTurner>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  controls: {
    ...Layout.rowRowSpaceBetween,
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 1,
    height: CONTROLS_HEIGHT,
    paddingHorizontal: 2 * PADDING_INCREMENT,
  },
  share: { flexDirection: 'row', alignItems: 'center', gap: PADDING_INCREMENT },
  shareText: { fontFamily: FontStyles.boldFont, fontSize: 16 },
  pager: { flex: 1 },
  page: { overflow: 'hidden' },
  content: { alignItems: 'center', justifyContent: 'center' },
  places: { position: 'absolute', left: 0, right: 0 },
  dots: { flexDirection: 'row' },
  dot: { width: 10, height: 10, marginHorizontal: 5, borderRadius: 5, opacity: 0.3 },
  here: { opacity: 0.75 },
});
