import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { launchActionSheet } from '@/common/kit/windows/launchActionSheet';
import { console } from '@/core/logger';
import type { Failure } from '@/core/server/ask';
import { upload } from '@/core/server/upload';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { openAppSettings } from '@/platform/device/links';
import { findLostMedia } from '@/platform/media/lostMedia';
import { isAndroidDeviceLowMemory } from '@/platform/media/lowMemory';
import type { Media as ChosenMedia, MediaSource } from '@/platform/media/media';
import { pickMedia } from '@/platform/media/pickMedia';
import { showAlert } from '@/platform/windows/dialog';

/** The photo or video that goes with the message that is being written. */
export type AttachedMedia = {
  /** For showing it: on the device, or the address of a GIF. Missing while the device still prepares it. */
  uri?: string;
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

const SOURCES: [string, MediaSource][] = [
  ['Take Photo', 'take photo'],
  ['Take Video', 'take video'],
  ['Choose From Gallery', 'choose photo or video'],
];

/** A fixed text that the server may expect beside an upload. It is no secret and guards nothing. */
const CHECK = process.env.EXPO_PUBLIC_UPLOAD_CHECK ?? '';

const uploadPath = ({ isVideo }: ChosenMedia) =>
  `1.0/utility/files?check=${encodeURIComponent(CHECK)}&type=${isVideo ? 'video' : 'feed'}`;

/**
 * The composer's photo or video, from the choice to its address on the server. What was taken for the same purpose when
 * the phone ended the app is there again.
 */
export function useMedia(purpose: string): Media {
  const [media, setMedia] = useState<AttachedMedia>();
  const chosen = useRef<ChosenMedia>(undefined);
  /** Of the choice or upload that goes on. Whatever an earlier one still reports is dropped. */
  const goingOn = useRef<AbortController>(undefined);

  function begin() {
    goingOn.current?.abort();
    goingOn.current = new AbortController();
    return goingOn.current.signal;
  }
  async function send(next: ChosenMedia) {
    const signal = begin();
    chosen.current = next;
    const shown = { uri: next.uri, isVideo: next.isVideo };
    setMedia({ ...shown, progress: 0 });
    const { data, error } = await upload(uploadPath(next), next, {
      signal,
      onProgress: (progress) => {
        // All of it has been sent, but the server may still refuse it.
        if (!signal.aborted && progress < 1) setMedia({ ...shown, progress });
      },
    });
    if (signal.aborted) return;
    if (error) {
      EventTrackingService.track(SEGMENT_EVENTS.MediaUploadError.key, { message: error.reason });
      setMedia({ ...shown, progress: 0, error });
    } else setMedia({ ...shown, progress: 1, url: data.fullPath });
  }

  const takeUpLost = useEffectEvent(async () => {
    const signal = begin();
    const lost = await findLostMedia(purpose);
    if (lost && !signal.aborted) await send(lost);
  });
  useEffect(() => {
    takeUpLost().catch((error) => console.warn('What was taken before is lost', error));
    return () => goingOn.current?.abort();
  }, []);

  async function pick(source: MediaSource) {
    const signal = begin();
    setMedia({ isVideo: false, progress: 0 });
    try {
      const choice = await pickMedia(source, purpose);
      if (signal.aborted) return;
      if (typeof choice !== 'string') return send(choice);
      setMedia(undefined);
      if (choice === 'not allowed') explainPermission(source);
    } catch (error) {
      console.warn('Nothing came of a photo or video', error);
      EventTrackingService.track(SEGMENT_EVENTS.MediaUploadError.key, { message: String(error) });
      if (signal.aborted) return;
      setMedia(undefined);
      showAlert('Uh oh', 'This photo or video could not be read. Please try another one.');
    }
  }

  return {
    media,
    choose() {
      if (isAndroidDeviceLowMemory()) return showAlert('Whoops', 'Device not supported for media upload');
      launchActionSheet(
        undefined,
        SOURCES.map(([name, source]) => ({ name, action: () => void pick(source) })),
      );
    },
    retry() {
      if (chosen.current) send(chosen.current);
    },
    clear() {
      goingOn.current?.abort();
      setMedia(undefined);
    },
  };
}

function explainPermission(source: MediaSource) {
  const place = source.startsWith('take') ? 'camera' : 'photos';
  showAlert('Uh oh', `Vantorix does not have permission to use your ${place}.`, [
    { text: 'Okay', style: 'cancel' },
    { text: 'Go to Permissions', onPress: openAppSettings },
  ]);
}
