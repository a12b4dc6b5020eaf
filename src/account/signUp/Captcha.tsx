import { currentTheme } from '@/common/kit/look/theme';
import { urlFormatter } from '@/core/server/client';
import { WidgetFrame } from '@/platform/media/WidgetFrame';

// A build without a captcha service takes the stand-in of its server.
const SITE_KEY = process.env.EXPO_PUBLIC_CAPTCHA_SITE_KEY ?? '00000000-0000-0000-0000-000000000000';

function drawPage(site: string) {
  const script = process.env.EXPO_PUBLIC_CAPTCHA_SCRIPT ?? urlFormatter('captcha/api.js');
  const theme = currentTheme === 'dark' ? 'data-theme="dark"' : '';
  return `<!doctype html>
<html lang="en">
  <head>
    <meta name="viewport" content="width=device-width, initial-scale=1.0">
    <script src="${script}?host=${encodeURIComponent(new URL(site).host)}" async defer></script>
    <script>function onSuccess(token) { answer(token) }</script>
    <style>body { display: flex; align-items: center; justify-content: center; height: 100vh; margin: 0; padding: 0 }</style>
  </head>
  <body><div class="h-captcha" data-sitekey="${SITE_KEY}" data-callback="onSuccess" ${theme}></div></body>
</html>`;
}

/** Lets somebody prove that they are a person. The token is good for one attempt. */
export function Captcha({ onSolve }: { onSolve: (token: string) => void }) {
  const site = process.env.EXPO_PUBLIC_CAPTCHA_SITE ?? urlFormatter('');
  return (
    <WidgetFrame
      html={drawPage(site)}
      site={site}
      title="Confirm that you are a person"
      height={100}
      onAnswer={onSolve}
    />
  );
}
