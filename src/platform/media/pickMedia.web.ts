import type { MediaChoice, MediaSource } from './media';

const ACCEPTED = {
  'take photo': 'image/*',
  'take video': 'video/*',
  'choose photo': 'image/*',
  'choose photo or video': 'image/*,video/*',
} satisfies Record<MediaSource, string>;

/** Must be called in the tap itself: browsers open no file dialog later. Without a camera they open one for "take", too. */
export function pickMedia(source: MediaSource, _purpose?: string): Promise<MediaChoice> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = ACCEPTED[source];
  if (source.startsWith('take')) input.capture = 'environment';
  return new Promise((resolve) => {
    input.oncancel = () => resolve('cancelled');
    input.onchange = () => {
      const file = input.files?.[0];
      if (!file) return resolve('cancelled');
      resolve({
        uri: URL.createObjectURL(file),
        mimeType: file.type,
        isVideo: file.type.startsWith('video/'),
      });
    };
    input.click();
  });
}
