export const canCheckForUpdates: boolean = true;
export const updateLabel: string | undefined = undefined;

/** There is an update when the page that the server has now loads other scripts than the open one. */
export async function isUpdateThere() {
  const reply = await fetch(location.pathname, { cache: 'no-store', headers: { Accept: 'text/html' } });
  if (!reply.ok) throw new Error('The page did not come');
  const page = await reply.text();
  // Only those that the page itself names: the scripts of screens are added to it as they are opened.
  const scripts = [...document.querySelectorAll<HTMLScriptElement>('script[src][defer]')];
  return scripts.some((script) => !page.includes(new URL(script.src).pathname));
}

export const useIsInstalling = () => false;

/** It comes with the next load of the page. */
export const installUpdate = async () => {};

export const startUpdate = async () => location.reload();
