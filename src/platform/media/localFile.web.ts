/** What a form takes to send a file that the person has chosen. */
export async function localFile(uri: string, type: string) {
  const chosen = await fetch(uri);
  return new File([await chosen.blob()], 'file', { type });
}
