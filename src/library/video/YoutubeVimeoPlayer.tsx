import { YOUTUBE } from '@/core/links';
import { urlFormatter } from '@/core/server/client';
import { VideoFrame } from '@/platform/media/VideoFrame';
import { getVimeoId, getYouTubeId } from './videoLinks';

type YoutubeVimeoPlayerProps = {
  /** A link, or any text that may hold one. */
  url: string | null | undefined;
  autoPlay?: boolean;
};

/** Plays the video that a text links to. Called as a function, it tells by null that there is none. */
export function YoutubeVimeoPlayer({ url, autoPlay = false }: YoutubeVimeoPlayerProps) {
  const address = playerAddress(url, autoPlay);
  return address && <VideoFrame address={address} site={urlFormatter('')} height={250} />;
}

function playerAddress(url: string | null | undefined, autoPlay: boolean) {
  const youTubeId = getYouTubeId(url);
  if (youTubeId) return `${YOUTUBE}embed/${youTubeId}?playsinline=1&mute=1&autoplay=${Number(autoPlay)}`;
  const vimeoId = getVimeoId(url);
  return vimeoId && urlFormatter(`vimeo-rn-webview?id=${encodeURIComponent(vimeoId)}`);
}
