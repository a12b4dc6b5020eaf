import { YOUTUBE_PICTURES } from '@/core/links';

// An id is what a video site gives out, never the rest of a sentence: it becomes part of a player's address.
const YOUTUBE_VIDEO =
  /(?:https?:\/\/(?:www\.|m\.|music\.)?|\bwww\.)(?:youtube\.com\/watch\?v=|youtu\.be\/|youtube\.com\/(shorts)\/)([\w-]+)/i;
// A showcase or a group has a number of its own, before that of the video.
const VIMEO_VIDEO =
  /(?:https?:\/\/(?:www\.|player\.)?|\bwww\.)vimeo\.com\/(?:(?:[\w-]+\/)*videos?\/|(?:channels|ondemand)\/[\w-]+\/)?(\d+(?![\w-])(?:\/[\da-f]+\b)?)/i;

/** The id of the first YouTube video whose address stands anywhere in a text. */
export const getYouTubeId = (text: string | null | undefined) => text?.match(YOUTUBE_VIDEO)?.[2] ?? null;

/** The same for Vimeo: a number, and behind a slash the key of a video that is not listed. */
export const getVimeoId = (text: string | null | undefined) => text?.match(VIMEO_VIDEO)?.[1] ?? null;

/** The address of the still picture of a YouTube video. */
export function getYouTubePreview(link: string | null | undefined) {
  const id = getYouTubeId(link);
  return id && `${YOUTUBE_PICTURES}${id}/0.jpg`;
}

/** Whether a new exercise may have this link: players show Shorts and Vimeo videos too, but coaches link no new ones. */
export function isValidYouTubeUrl(link: string) {
  const video = link.match(YOUTUBE_VIDEO);
  return video !== null && !video[1];
}
