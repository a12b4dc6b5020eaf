/*
 * Runs the attachment hook through a removal, a refusal and a second try, with an upload that
 * stays pending until the test answers it. Choosing goes through the real action sheet to a faked
 * picker. Each call of the upload adds handles to a shared list, so late reports of an earlier
 * upload can be mixed with a newer one.
 */
import { act, renderHook } from '@testing-library/react';
import { upload } from '@/core/server/upload';
import { actionSheets } from '@/platform/windows/actionSheet';
import { useMedia } from './useMedia';

jest.mock('@/core/server/upload');
jest.mock('@/core/usage/EventTrackingService');
jest.mock('@/platform/media/pickMedia', () => ({
  pickMedia: async () => ({ uri: 'file:///bar.jpg', mimeType: 'image/jpeg', isVideo: false }),
}));

type Upload = { report: (fraction: number) => void; answer: (answer: object) => void };

/**
 * In order of the calls: 0 is the removed photo, 1 the second choice, 2 the retry.
 */
const uploads: Upload[] = [];
jest.mocked(upload).mockImplementation(
  (_path, _media, { onProgress } = {}) =>
    new Promise((resolve) => {
      uploads.push({
        report: (fraction) => act(() => onProgress?.(fraction)),
        answer: (answer) => resolve(answer as Awaited<ReturnType<typeof upload>>),
      });
    }),
);

const stored = (name: string) => ({ data: { fullPath: `https://example.com/files/${name}` } });

test('what was removed stays away, whatever its upload still reports', async () => {
  const { result } = renderHook(() => useMedia('message'));
  const choose = () =>
    act(async () => {
      result.current.choose();
      // The first row, though the faked picker answers the same for every source.
      actionSheets.current()?.onSelect(0);
    });

  await choose();
  uploads[0].report(0.4);
  expect(result.current.media).toMatchObject({ uri: 'file:///bar.jpg', progress: 0.4 });
  act(() => result.current.clear());
  uploads[0].report(0.6);
  await act(async () => uploads[0].answer(stored('removed.jpg')));
  expect(result.current.media).toBeUndefined();

  await choose();
  uploads[0].report(0.9);
  // All is sent, but the server has not said yes.
  uploads[1].report(1);
  // The late 0.9 belongs to an aborted upload, and a report of 1 is held back until the answer, so
  // the 0 from the start still stands.
  expect(result.current.media).toMatchObject({ progress: 0 });
  await act(async () => uploads[1].answer({ error: { reason: 'offline' } }));
  expect(result.current.media).toMatchObject({ error: { reason: 'offline' } });
  expect(result.current.media?.url).toBeUndefined();

  act(() => result.current.retry());
  // A retry sends the chosen file again without the picker, as a third upload.
  await act(async () => uploads[2].answer(stored('bar.jpg')));
  expect(result.current.media).toMatchObject({ progress: 1, url: 'https://example.com/files/bar.jpg' });
  expect(result.current.media?.error).toBeUndefined();
});
