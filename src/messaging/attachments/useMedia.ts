import { useState, useSyncExternalStore } from 'react';
import { launchActionSheet } from '@/common/kit/windows/launchActionSheet';
import { console } from '@/core/logger';
import type { Failure } from '@/core/server/ask';
import { upload } from '@/core/server/upload';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { openAppSettings } from '@/platform/device/links';
import { findLostMedia } from '@/platform/media/lostMedia';
import { isAndroidDeviceLowMemory } from '@/platform/media/lowMemory';
import type { Media as ChosenMedia, Forbidden, MediaSource } from '@/platform/media/media';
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
  /** For when the author has removed or sent it: what an upload still reports is ignored. */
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

/** A photo or video on its way to the server. It goes on when the screen is left on which it was chosen. */
class Attachment {
  private media?: AttachedMedia;
  private chosen?: ChosenMedia;
  /** Ends the choice or upload that is under way. Whatever an earlier one still reports is dropped. */
  private goingOn?: AbortController;
  private readonly listeners = new Set<() => void>();

  constructor(private readonly purpose: string) {
    this.takeUpLost().catch((error) => console.warn('What was taken before is lost', error));
  }

  readonly get = () => this.media;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  private show(media?: AttachedMedia) {
    this.media = media;
    for (const tell of this.listeners) tell();
  }

  private begin() {
    this.goingOn?.abort();
    this.goingOn = new AbortController();
    return this.goingOn.signal;
  }

  private async takeUpLost() {
    const signal = this.begin();
    const lost = await findLostMedia(this.purpose);
    if (lost && !signal.aborted) await this.send(lost);
  }

  private async send(next: ChosenMedia) {
    const signal = this.begin();
    this.chosen = next;
    const shown = { uri: next.uri, isVideo: next.isVideo };
    this.show({ ...shown, progress: 0 });
    const { data, error } = await upload(uploadPath(next), next, {
      signal,
      onProgress: (progress) => {
        // All of it has been sent, but the server may still refuse it.
        if (!signal.aborted && progress < 1) this.show({ ...shown, progress });
      },
    });
    if (signal.aborted) return;
    if (error) {
      EventTrackingService.track(SEGMENT_EVENTS.MediaUploadError.key, { message: error.reason });
      this.show({ ...shown, progress: 0, error });
    } else this.show({ ...shown, progress: 1, url: data.fullPath });
  }

  async pick(source: MediaSource) {
    const signal = this.begin();
    this.show({ isVideo: false, progress: 0 });
    try {
      const choice = await pickMedia(source, this.purpose);
      if (signal.aborted) return;
      if (choice !== 'cancelled' && 'uri' in choice) return this.send(choice);
      this.show();
      if (choice !== 'cancelled') explainPermission(choice);
    } catch (error) {
      console.warn('Nothing came of a photo or video', error);
      EventTrackingService.track(SEGMENT_EVENTS.MediaUploadError.key, { message: String(error) });
      if (signal.aborted) return;
      this.show();
      showAlert('Uh oh', 'This photo or video could not be read. Please try another one.');
    }
  }

  readonly retry = () => {
    if (this.chosen) this.send(this.chosen);
  };

  readonly clear = () => {
    this.goingOn?.abort();
    this.show();
  };
}

const attachments = new Map<string, Attachment>();

function attachmentFor(purpose: string) {
  const attachment = attachments.get(purpose) ?? new Attachment(purpose);
  attachments.set(purpose, attachment);
  return attachment;
}

/**
 * The composer's photo or video, from the choice to its address on the server. It is there again when the screen has been
 * left, and so is what was taken for the same purpose when the phone ended the app.
 */
export function useMedia(purpose: string): Media {
  const [attachment] = useState(() => attachmentFor(purpose));
  return {
    media: useSyncExternalStore(attachment.subscribe, attachment.get),
    choose() {
      if (isAndroidDeviceLowMemory()) return showAlert('Whoops', 'Device not supported for media upload');
      launchActionSheet(
        undefined,
        SOURCES.map(([name, source]) => ({ name, action: () => void attachment.pick(source) })),
      );
    },
    retry: attachment.retry,
    clear: attachment.clear,
  };
}

function explainPermission({ forbidden }: Forbidden) {
  showAlert('Uh oh', `Vantorix does not have permission to use your ${forbidden}.`, [
    { text: 'Okay', style: 'cancel' },
    { text: 'Go to Permissions', onPress: openAppSettings },
  ]);
}
