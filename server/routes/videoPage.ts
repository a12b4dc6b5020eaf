import { Type } from '@fastify/type-provider-typebox';
import type { App } from '../frame.ts';

// The id comes from a link that somebody typed. Nothing of it gets into the page but what this pattern finds.
const VIMEO_ID = /^(?:[a-z]+\/)*(\d+)(?:\/([\da-f]+))?$/i;

/** The page that plays a Vimeo video inside the app. Vimeo lets some be shown on known sites only. */
export function videoPage(app: App) {
  app.get(
    '/vimeo-rn-webview',
    { schema: { querystring: Type.Object({ id: Type.Optional(Type.String()) }) } },
    ({ query: { id = '' } }, reply) => {
      const [, video, key] = id.match(VIMEO_ID) ?? [];
      const address = `https://player.vimeo.com/video/${video}${key ? `?h=${key}` : ''}`;
      const player = `<iframe src="${address}" allow="autoplay; fullscreen; picture-in-picture" title="Video"></iframe>`;
      reply
        .header('Content-Type', 'text/html; charset=utf-8')
        .header(
          'Content-Security-Policy',
          "default-src 'none'; style-src 'unsafe-inline'; frame-src https://player.vimeo.com",
        );
      return `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>Video</title>
<style>body { margin: 0 } iframe { display: block; width: 100%; height: 250px; border: 0 }</style>
${video ? player : ''}</html>`;
    },
  );
}
