/*
 * Lets a coach choose between one-to-one and team coaching, then hands the choice to `StepTwo` as
 * a route parameter. The chosen kind is held by the screen alone: both tiles take their look from
 * it and report presses back, so at most one can be chosen. A changed kind renders the tiles anew,
 * and their highlights then animate towards the new state.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { Drawing } from '@/common/kit/art/Drawing';
import { Group, OneToOne } from '@/common/kit/art/Together';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { move } from '@/common/kit/look/move';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { ScrollWithButtons } from '@/common/kit/screens/ScrollWithButtons';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { INVITE_KINDS, type InviteKind } from './inviteKinds';
import { StepTitle } from './StepTitle';

/** Asks how the invited will be coached. */
export function InviteAthlete() {
  const navigation = useNavigation<NavigationProp<{ StepTwo: { kind: InviteKind } }>>();
  // Undefined until a tile is pressed, which keeps "Next" disabled. The checks compare with
  // `undefined` instead of testing for truth, so they hold whatever value a kind has, even 0.
  const [kind, setKind] = useState<InviteKind>();
  return (
    <ScrollWithButtons
      buttons={
        <>
          <PrimaryButton
            text="Next"
            disabled={kind === undefined}
            onPress={() => kind !== undefined && navigation.navigate('StepTwo', { kind })}
          />
          <SecondaryButton text="Cancel" onPress={() => navigation.getParent()?.goBack()} />
        </>
      }
    >
      <View style={styles.content}>
        <StepTitle step={1} />
        <Paragraph style={styles.question}>How will you coach them?</Paragraph>
        <View role="radiogroup" aria-label="How will you coach them?" style={styles.tiles}>
          <Tile
            title="1:1"
            picture={<OneToOne height={40} />}
            isChosen={kind === INVITE_KINDS.ONE_TO_ONE}
            choose={() => setKind(INVITE_KINDS.ONE_TO_ONE)}
          />
          <Tile
            title="Team/Group"
            picture={<Group height={40} />}
            isChosen={kind === INVITE_KINDS.TEAM}
            choose={() => setKind(INVITE_KINDS.TEAM)}
          />
        </View>
        <Paragraph style={styles.note}>You can make this selection each time you invite athletes.</Paragraph>
      </View>
    </ScrollWithButtons>
  );
}

type TileProps = { title: string; picture: React.ReactNode; isChosen: boolean; choose: () => void };

/**
 * Keeps no state of its own: pressing a chosen tile again just sets the same kind, so a choice can
 * be changed but not taken back.
 */
function Tile({ title, picture, isChosen, choose }: TileProps) {
  return (
    <Pressable
      role="radio"
      aria-label={title}
      aria-checked={isChosen}
      onPress={choose}
      style={[styles.tile, isChosen && styles.chosenTile]}
    >
      <Highlight isSelected={isChosen} />
      {/* The view keeps the picture above the highlight: a browser draws positioned elements, such as that, last. */}
      <View>{picture}</View>
      <Paragraph maxFontSizeMultiplier={1.3} style={styles.caption}>
        {title}
      </Paragraph>
      <View style={[styles.check, isChosen && styles.checked]}>
        {isChosen && <Icon name="check" size={12} color={COLORS.WHITE} />}
      </View>
    </Pressable>
  );
}

/**
 * The width of the drawing, and also the measure for how far the cover over it has to travel.
 */
const MARKER_WIDTH = 75;

/** The stroke of a marker, drawn from left to right when something is selected. */
function Highlight({ isSelected }: { isSelected: boolean }) {
  // The initialiser runs on the first render only, so one animated value lasts as long as the
  // tile. It starts at the matching end, so a tile that mounts as selected shows its stroke
  // without drawing it.
  const [progress] = useState(() => new Animated.Value(isSelected ? 1 : 0));
  useEffect(() => {
    // The native driver can animate transforms but not layout properties such as `width` or
    // `left`, which is why the cover is shifted and the marker is not resized.
    const stroke = move(progress, { toValue: isSelected ? 1 : 0, useNativeDriver: true });
    stroke.start();
    return () => stroke.stop();
  }, [progress, isSelected]);
  // The marker stays put while a white cover slides off to the right. It spans 30 to 105 inside
  // the tile, so with a shift of 0 to 150 the stroke begins to show at progress 0.2 and is whole
  // at 0.7. Deselecting runs the same way back.
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [0, 2 * MARKER_WIDTH] });
  return (
    <View aria-hidden style={styles.highlight}>
      <View style={styles.marker}>
        <Drawing width={MARKER_WIDTH} height={40} paper={[MARKER_WIDTH, 40]} marker="scribbled" />
      </View>
      <Animated.View style={[styles.cover, { transform: [{ translateX }] }]} />
    </View>
  );
}

/**
 * `highlight` clips the cover that slides out of the tile, and `cover` has to keep the background
 * colour of `tile`, or it would show as a patch.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: 24 },
  question: { fontWeight: 'bold', textAlign: 'center' },
  tiles: { flexDirection: 'row', justifyContent: 'center', gap: 2 * PADDING_INCREMENT, marginVertical: 24 },
  tile: {
    ...Layout.columnJustifyCenter,
    flexShrink: 1,
    width: 140,
    minHeight: 105,
    borderWidth: 2,
    borderColor: COLORS.GRAY04,
    borderRadius: 4,
    backgroundColor: COLORS.WHITE,
  },
  chosenTile: { borderColor: COLORS.BLUE },
  caption: { fontSize: 14, fontWeight: 'bold' },
  check: {
    ...Layout.columnJustifyCenter,
    position: 'absolute',
    top: 6,
    right: 6,
    width: 16,
    height: 16,
    borderWidth: 1,
    borderColor: COLORS.GRAY04,
    borderRadius: 8,
  },
  checked: { borderColor: COLORS.BLUE, backgroundColor: COLORS.BLUE },
  highlight: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  marker: { position: 'absolute', top: 22, left: 30 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.WHITE },
  note: { fontSize: 14, textAlign: 'center' },
});
