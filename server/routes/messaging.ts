import type { ReactionRecord } from '@/messaging/api';
import { REACTIONS } from '../content/reactions.ts';
import type { Routes } from '../frame.ts';
import { fileAddress } from '../rules/pictures.ts';

export const messagingRoutes: Routes = (app) => {
  app.get('/v5/messaging/reactions', (request): ReactionRecord[] =>
    REACTIONS.map(({ picture, ...reaction }) => ({
      ...reaction,
      ...(picture && {
        lightImageURL: fileAddress(request, `${picture}-light.png`),
        darkImageURL: fileAddress(request, `${picture}-dark.png`),
      }),
    })),
  );
};
