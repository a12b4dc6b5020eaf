/*
 * Creates a player for `url`, shows it in a view and passes failures on as text. On Android,
 * entering and leaving full screen also rewind it through `startAnew`.
 */
import { useEventListener } from 'expo';
import { useVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';
import { IS_ANDROID } from '@/platform/device/flags';
import type { VideoProps } from './videoProps';

function startAnew(player: VideoPlayer, isPlaying: boolean) {
  player.currentTime = 0;
  if (isPlaying) player.play();
  else player.pause();
}

/** A video file with the phone's own controls. With these it can also fill the whole screen. */
export function Video({ url, isPaused, onError, style }: VideoProps) {
  const player = useVideoPlayer(url, (created) => {
    // Both are seconds: it tries to stay 15 ahead, and 3 must be loaded before playback.
    created.bufferOptions = { preferredForwardBufferDuration: 15, minBufferForPlayback: 3 };
    if (!isPaused) created.play();
  });
  useEventListener(player, 'statusChange', ({ status, error }) => {
    // A failure without a message is still reported, as empty text.
    if (status === 'error') onError(error?.message ?? '');
  });

  return (
    <VideoView
      player={player}
      contentFit="contain"
      aria-label="Video"
      {...(IS_ANDROID && {
        onFullscreenEnter: () => startAnew(player, true),
        onFullscreenExit: () => startAnew(player, false),
      })}
      style={style}
    />
  );
}
