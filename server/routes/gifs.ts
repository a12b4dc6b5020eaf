/*
 * Answers two open GET calls, trending and search, from the fixed list `GIFS`. Search narrows the
 * list first; then both go through `describe`, which applies the limit and builds the file
 * addresses.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { FastifyRequest } from 'fastify';
import type { GifsReply } from '@/messaging/attachments/useGifService';
import { GIFS } from '../content/gifs.ts';
import type { Routes } from '../frame.ts';
import { Text } from '../rules/inputs.ts';
import { fileAddress } from '../rules/pictures.ts';

/**
 * A call without a limit passes undefined, so the default lets the whole list through.
 */
const describe = (request: FastifyRequest, gifs: typeof GIFS, limit = GIFS.length): GifsReply => ({
  results: gifs.slice(0, limit).map(({ name, title }) => ({
    title,
    media: [{ gif: { url: fileAddress(request, `gif-${name}.gif`) } }],
  })),
});

/** Stands in for the GIF service that a build of the app may name: the same calls, answered with this server's own GIFs. */
export const gifRoutes: Routes = (app) => {
  const Limit = { limit: Type.Optional(Type.Integer({ minimum: 1, maximum: 50 })) };

  app.get(
    '/v1/trending',
    { config: { access: 'open' }, schema: { querystring: Type.Object(Limit) } },
    (request): GifsReply => describe(request, GIFS, request.query.limit),
  );

  app.get(
    '/v1/search',
    {
      config: { access: 'open' },
      schema: { querystring: Type.Object({ ...Limit, q: Type.Optional(Text) }) },
    },
    (request): GifsReply => {
      const { q = '', limit } = request.query;
      // Outer spaces leave empty strings, and an empty word would match every tag. Without words
      // nothing is found.
      const words = q.toLowerCase().split(/\s+/).filter(Boolean);
      const found = GIFS.filter(({ title, tags }) => {
        const known = `${title} ${tags}`.toLowerCase().split(' ');
        // One word that begins a tag or title word is enough: 'squ' would find 'squat'.
        return words.some((word) => known.some((tag) => tag.startsWith(word)));
      });
      return describe(request, found, limit);
    },
  );
};
