/*
 * Draws a panel in which the user types search terms and taps one of the GIFs found.
 * `useGifService` holds the terms, the results and the state, which become a spinner, a notice
 * with a retry button or a grid. A tap on a GIF hands its address to `onSelected` and then closes
 * the panel, while "Done" and Escape close it without a choice.
 */
import { useEffect, useEffectEvent } from 'react';
import { ActivityIndicator, FlatList, Pressable, StyleSheet, View } from 'react-native';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { ParagraphInput } from '@/common/kit/fields/ParagraphInput';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/touch/TouchArea';
import { closeOnBack } from '@/platform/windows/backButton';
import { type Gif, useGifService } from './useGifService';

type GifPickerProps = { onSelected: (url: string) => void; closePicker: () => void };

/** Finds a GIF, in a panel above the composer. */
export function GifPicker({ onSelected, closePicker }: GifPickerProps) {
  // `state` and `gifs` vary independently, so both are checked. While searching, the spinner shows
  // only if there are no GIFs yet; otherwise the earlier grid stays in place.
  const { gifs, searchTerms, setSearchTerms, state, retry } = useGifService();
  // An effect event calls the latest `closePicker`, so the effect below can run once with an empty
  // dependency list and still not use an outdated function.
  const close = useEffectEvent(closePicker);
  // The arrow returns what `closeOnBack` returns, which React then uses as the cleanup when the
  // panel goes away.
  useEffect(() => closeOnBack(() => close()), []);

  // Only the address leaves the picker. The title serves as the label of the cell, and a GIF
  // without one is named by its place: index 0 becomes "GIF 1".
  function select({ url }: Gif) {
    onSelected(url);
    closePicker();
  }

  // When a search fails with no GIFs to show, the notice takes the free height through `room` and
  // nothing is drawn in place of the grid. With GIFs, the notice keeps its own height and the grid
  // follows below it.
  return (
    <View role="group" aria-label="GIFs" style={styles.panel}>
      <View style={styles.search}>
        <ParagraphInput
          autoFocus
          aria-label="Search for gifs"
          placeholder="Search for gifs"
          maxFontSizeMultiplier={1.5}
          autoCorrect={false}
          returnKeyType="search"
          value={searchTerms}
          onChangeText={setSearchTerms}
          onKeyPress={({ nativeEvent }) => {
            // Heard by the search field, which has the focus from the start through `autoFocus`.
            if (nativeEvent.key === 'Escape') closePicker();
          }}
          style={styles.field}
        />
        <TouchArea onPress={closePicker}>
          <Paragraph maxFontSizeMultiplier={1.5} style={styles.done}>
            Done
          </Paragraph>
        </TouchArea>
      </View>
      {state === 'failed' && (
        // The GIFs of an earlier search stay below this notice.
        <View role="alert" style={[styles.failure, gifs.length === 0 && styles.room]}>
          <Paragraph style={styles.reason}>The GIFs did not load.</Paragraph>
          <SecondaryButton text="Try Again" onPress={retry} />
        </View>
      )}
      {gifs.length === 0 ? (
        state === 'searching' && <ActivityIndicator color={COLORS.FOREGROUND} style={styles.room} />
      ) : (
        <FlatList
          data={gifs}
          numColumns={COLUMNS}
          keyExtractor={({ url }) => url}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item, index }) => (
            <Pressable
              role="button"
              aria-label={item.title || `GIF ${index + 1}`}
              onPress={() => select(item)}
              style={styles.cell}
            >
              <RemoteImage url={item.url} style={styles.gif} />
            </Pressable>
          )}
        />
      )}
      <Attribution />
    </View>
  );
}

/** GIF services want their own picture to stand below what they have found. */
const Attribution = () =>
  process.env.EXPO_PUBLIC_GIF_ATTRIBUTION ? (
    <RemoteImage isWhole url={process.env.EXPO_PUBLIC_GIF_ATTRIBUTION} style={styles.attribution} />
  ) : (
    <Paragraph allowFontScaling={false} style={styles.ownGifs}>
      Drawn by Vantorix
    </Paragraph>
  );

/**
 * The components above may use this because they read it when they render, after the module has
 * been evaluated. `styles` reads it at once, so it must stay above them: three columns make each
 * cell 100 / 3, about 33.3 percent wide.
 */
const COLUMNS = 3;

/**
 * The panel asks for a height of 350 but may shrink where its parent has less room. Cells are
 * square through `aspectRatio`, so their height follows from the column width.
 */
const styles = StyleSheet.create({
  panel: {
    flexShrink: 1,
    height: 350,
    paddingTop: PADDING_INCREMENT,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: COLORS.BACKGROUND,
    boxShadow: `0 -2px 8px ${COLORS.SHADOW}`,
  },
  search: {
    ...Layout.rowRowSpaceBetween,
    gap: 1.5 * PADDING_INCREMENT,
    paddingHorizontal: 1.5 * PADDING_INCREMENT,
    paddingBottom: PADDING_INCREMENT,
  },
  field: {
    flex: 1,
    minHeight: 32,
    paddingVertical: 4,
    paddingHorizontal: 1.5 * PADDING_INCREMENT,
    borderRadius: 16,
    fontSize: 14,
    color: COLORS.FOREGROUND,
    backgroundColor: COLORS.WHITE,
  },
  done: { fontSize: 14, fontFamily: FontStyles.boldFont, color: COLORS.BLUE },
  cell: { width: `${100 / COLUMNS}%`, aspectRatio: 1, padding: 2 },
  gif: { width: '100%', height: '100%' },
  failure: Layout.columnJustifyCenter,
  room: { flex: 1 },
  reason: { fontSize: 14 },
  attribution: { alignSelf: 'center', width: 158, height: 20, marginVertical: PADDING_INCREMENT / 2 },
  ownGifs: {
    height: 20,
    marginVertical: PADDING_INCREMENT / 2,
    fontSize: 12,
    textAlign: 'center',
  },
});
