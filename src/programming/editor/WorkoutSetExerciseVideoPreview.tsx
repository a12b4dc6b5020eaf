/*
 * Shows a thumbnail for an exercise video and plays the video in a modal above the editor. A
 * single open flag links the two: the thumbnail sets it, and the close button or the system's
 * request to close clears it. Without a video address nothing is drawn.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { H3 } from '@/common/kit/text/H3';
import { VideoPreview } from '@/library/video/VideoPreview';
import { YoutubeVimeoPlayer } from '@/library/video/YoutubeVimeoPlayer';
import type { WorkoutSetExerciseRecord } from '@/planning/template';
import { TouchArea } from '@/platform/touch/TouchArea';
import { SlidingModal } from '@/platform/windows/SlidingModal';

/** How an exercise is done: a small picture that opens its video. */
export function WorkoutSetExerciseVideoPreview({
  title,
  videoUrl,
}: Pick<WorkoutSetExerciseRecord, 'title' | 'videoUrl'>) {
  const [isOpen, setIsOpen] = useState(false);
  // Shared by the close button and onRequestClose, which on Android is also called for the back
  // button.
  const close = () => setIsOpen(false);
  // An empty address counts as none. The return stands after useState, so that the hook runs on
  // every render.
  if (!videoUrl) return null;
  // The player is mounted only while the modal is open. Closing removes it, which ends the
  // playback, and no player is loaded for the many thumbnails that are never tapped.
  return (
    <>
      <VideoPreview videoURL={videoUrl} onPress={() => setIsOpen(true)} />
      <SlidingModal visible={isOpen} aria-label={`Video of ${title}`} onRequestClose={close}>
        <View style={styles.backdrop}>
          <View style={styles.card}>
            <View style={styles.head}>
              <H3 numberOfLines={1} adjustsFontSizeToFit style={styles.title}>
                {title}
              </H3>
              <TouchArea aria-label="Close" onPress={close}>
                <Icon name="close" />
              </TouchArea>
            </View>
            {isOpen && <YoutubeVimeoPlayer url={videoUrl} autoPlay />}
          </View>
        </View>
      </SlidingModal>
    </>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...Layout.columnJustifyCenter, flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: { width: '95%', padding: 2 * PADDING_INCREMENT, borderRadius: 8, backgroundColor: COLORS.WHITE },
  head: { ...Layout.rowRowSpaceBetween, gap: PADDING_INCREMENT, marginBottom: PADDING_INCREMENT },
  title: { flex: 1 },
});
