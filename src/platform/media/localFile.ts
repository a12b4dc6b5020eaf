/** What a form takes to send a file of the device: the phone reads it while it is sent. */
export const localFile = async (uri: string, type: string) =>
  ({ uri, type, name: 'file' }) as unknown as Blob;
