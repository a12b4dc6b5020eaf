/** A photo or video of the device, ready to be sent. `uri` serves for showing it, too. */
export type Media = { uri: string; mimeType: string; isVideo: boolean };

export type MediaSource = 'take photo' | 'take video' | 'choose photo' | 'choose photo or video';

/** What the person, or the phone's owner, does not let the app use. */
export type Forbidden = { forbidden: 'camera' | 'photos' | 'storage' };

export type MediaChoice = Media | Forbidden | 'cancelled';
