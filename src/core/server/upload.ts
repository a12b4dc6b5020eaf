import { getAuthState } from '@/core/user/authStore';
import { localFile } from '@/platform/media/localFile';
import type { Media } from '@/platform/media/media';
import { type Answer, judge, noAnswer } from './ask';
import { HTTP_STATUS, parseRecord, urlFormatter } from './client';

export type UploadedFile = { fullPath: string; thumbFullPath?: string; rotation?: number };

type Options = {
  /** The fraction that has been sent. */
  onProgress?: (fraction: number) => void;
  /** Ends the upload. The answer is then a failure like that of a lost connection, which the caller has to ignore. */
  signal?: AbortSignal;
};

const OUT_OF_DATE: Answer<never> = { error: { reason: 'signedOut' } };

/** Sends a photo or video as the signed-in user. Takes as long as it needs, and never rejects. */
export async function upload(
  path: string,
  { uri, mimeType }: Pick<Media, 'uri' | 'mimeType'>,
  { onProgress, signal }: Options = {},
): Promise<Answer<UploadedFile>> {
  const token = getAuthState().session?.session_id;
  const isOutOfDate = () => token !== getAuthState().session?.session_id;
  if (!token) return OUT_OF_DATE;
  try {
    const form = new FormData();
    form.append('file', await localFile(uri, mimeType));
    const { status, responseText } = await send(path, token, form, { onProgress, signal });
    if (isOutOfDate()) return OUT_OF_DATE;
    const reply = parseRecord(responseText) ?? { errorText: responseText };
    if (status === HTTP_STATUS.OK && 'fullPath' in reply) return { data: reply as UploadedFile };
    return { error: judge({ hasHttpError: true, ...reply }) };
  } catch (error) {
    return isOutOfDate() ? OUT_OF_DATE : { error: noAnswer('an upload', error) };
  }
}

const send = (path: string, token: string, form: FormData, { onProgress, signal }: Options) =>
  new Promise<XMLHttpRequest>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open('POST', urlFormatter(path));
    request.setRequestHeader('Session-Token', token);
    request.upload.onprogress = ({ loaded, total }) => onProgress?.(loaded / total);
    request.onload = () => resolve(request);
    request.onerror = () => reject(new Error('The upload did not reach the server'));
    request.onabort = () => reject(new Error('The upload was ended'));
    signal?.addEventListener('abort', () => request.abort());
    if (signal?.aborted) return reject(new Error('The upload was ended'));
    request.send(form);
  });
