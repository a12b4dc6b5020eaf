import { join } from 'node:path';

const photo = {
  uri: `file://${join(__dirname, '../../docs/athlete.png')}`,
  type: 'image',
  mimeType: 'image/png',
  width: 412,
  height: 915,
};
const taken = { canceled: false, assets: [photo] };

/** The phone's camera and gallery, in which a photo has been taken or chosen as soon as they are open. */
export const camera = {
  /** Whether the phone ends the app to make room for the camera. It then hands the photo over at the next start, once. */
  endsApp: false,
  pending: null as typeof taken | null,
  /** Up to Android 9 it asks for the storage, which somebody may refuse. */
  hasStorage: true,
  /** An iPhone asks before the app may choose videos from the gallery, and somebody may refuse. */
  hasGallery: true,

  ImagePicker: {
    requestCameraPermissionsAsync: async () => ({ granted: true }),
    async launchCameraAsync() {
      if (!camera.hasStorage) throw Object.assign(new Error(), { code: 'ERR_USER_REJECTED_PERMISSIONS' });
      if (!camera.endsApp) return taken;
      camera.pending = taken;
      return new Promise<never>(() => {});
    },
    requestMediaLibraryPermissionsAsync: async () => ({ granted: camera.hasGallery }),
    launchImageLibraryAsync: async () => taken,
    async getPendingResultAsync() {
      const { pending } = camera;
      camera.pending = null;
      return pending;
    },
  },

  /** Draws nothing anew: the photo stays as it is. */
  ImageManipulator: {
    manipulate: (uri: string) => ({
      resize() {},
      renderAsync: async () => ({ saveAsync: async () => ({ uri }) }),
    }),
  },
};
