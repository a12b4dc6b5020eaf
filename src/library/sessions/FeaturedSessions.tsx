/*
 * Shows featured sessions as a strip of square pictures, to people who are not coaches. Each tile
 * has its own preview state and its own window, so opening one leaves the others alone. A press
 * hands the workout to the store, opens the preview and records the action; the preview then finds
 * the workout by its id.
 */
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Logo } from '@/common/kit/art/Logo';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { H2 } from '@/common/kit/text/H2';
import { useAppDispatch } from '@/core/hooks';
import { useIsCoach } from '@/core/user/useIsCoach';
import { type FeaturedSessionReply, useFeaturedSessionsQuery } from '@/library/api';
import { containerMarginLeft, templateMargin, templateWidth } from '@/library/look';
import { trackLibraryAction } from '@/library/trackLibraryAction';
import { keepWorkouts } from '@/planning/loading';
import { PreviewModal } from './PreviewModal';
import { SessionPreview } from './SessionPreview';
import { usePreview } from './usePreview';

/** Sessions for athletes to try. */
export function FeaturedSessions() {
  const isCoach = useIsCoach();
  // For coaches the request is not made at all.
  const { data = [], isLoading } = useFeaturedSessionsQuery(undefined, { skip: isCoach });
  // The check for a coach has to stand by itself, and the hooks have to run before it. While
  // loading, the heading is there with a spinner; an empty answer or a failure removes the whole
  // section, as `data` is then an empty array.
  if (isCoach || (!isLoading && data.length === 0)) return null;
  return (
    <View style={styles.section}>
      <H2>Featured Sessions</H2>
      {isLoading ? (
        <ActivityIndicator color={COLORS.BLACK} style={styles.strip} />
      ) : (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.strip}>
          {data.map((session) => (
            <FeaturedSession key={session.workout.id} session={session} />
          ))}
        </ScrollView>
      )}
    </View>
  );
}

/**
 * The picture carries no text of its own, so the title serves as the button's label.
 */
function FeaturedSession({ session: { image, workout } }: { session: FeaturedSessionReply }) {
  const dispatch = useAppDispatch();
  // A single session is added as a template by its workout's id and, unlike a program, has no
  // length in weeks.
  const preview = usePreview(workout.title, { kind: 'template', workoutId: workout.id });

  // The store gets the workout first, since the preview inside the window is given only the id.
  function open() {
    dispatch(keepWorkouts([workout]));
    preview.open();
    trackLibraryAction('Session List View', 'Open Session Preview', workout.title);
  }

  return (
    <>
      <Pressable role="button" aria-label={workout.title} onPress={open}>
        <RemoteImage url={image} style={styles.tile} />
      </Pressable>
      <PreviewModal preview={preview} logo={<AppPicture />}>
        <SessionPreview workoutId={workout.id} />
      </PreviewModal>
    </>
  );
}

const AppPicture = () => (
  <View style={styles.picture}>
    <Logo height={17} />
  </View>
);

/**
 * The spinner and the strip share one height, `templateWidth`, which is also the side of a tile.
 * The section therefore keeps its height when the pictures replace the spinner.
 */
const styles = StyleSheet.create({
  section: { marginTop: 2 * PADDING_INCREMENT, marginLeft: containerMarginLeft },
  strip: { height: templateWidth, marginTop: PADDING_INCREMENT },
  tile: {
    width: templateWidth,
    height: templateWidth,
    marginHorizontal: templateMargin,
    borderWidth: 1,
    borderColor: COLORS.BLACK,
    borderRadius: 4,
  },
  picture: {
    ...Layout.columnJustifyCenter,
    width: 40,
    height: 40,
    borderRadius: 4,
    backgroundColor: COLORS.ALWAYS_BLACK,
  },
});
