import type { Failure } from '@/core/server/ask';

/** The photo or video that goes with the message that is being written. */
export type AttachedMedia = {
  /** For showing it: on the device, or the address of a GIF. */
  uri: string;
  isVideo: boolean;
  /** How much of it the server has, from 0 to 1. */
  progress: number;
  /** Where the server has it. The message can be sent from then on. */
  url?: string;
  /** Why the server does not get it: the person tries again or removes it. */
  error?: Failure;
};

type Media = {
  media?: AttachedMedia;
  /** Offers the camera and the gallery, and uploads what is chosen there. */
  choose: () => void;
  retry: () => void;
  /** Removed by its author, or sent: what an upload still reports is of no interest any more. */
  clear: () => void;
};

/** The composer's photo or video, from the choice to its address on the server. */
export function useMedia(): Media {
  return { choose: () => {}, retry: () => {}, clear: () => {} };
}
