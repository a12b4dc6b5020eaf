/*
 * Answers with one nested tree of goals, their follow-up answers and the programs behind each
 * answer. It is rebuilt from fixed content on each request, because picture addresses are derived
 * from the request.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { CoachFinderOption } from '@/account/coachFinder/api';
import { GOALS, QUESTION } from '../content/coachFinder.ts';
import type { Routes } from '../frame.ts';
import { fileAddress } from '../rules/pictures.ts';

export const coachFinderRoutes: Routes = (app) => {
  const Look = Type.Object({ theme: Type.Optional(Type.String()) });
  app.get('/v5/marketplace/iap/options', { schema: { querystring: Look } }, (request): CoachFinderOption => {
    // Only the exact value "dark" picks the dark icon; a missing or unknown theme gets the light
    // one.
    const icon = fileAddress(request, `barbell-${request.query.theme === 'dark' ? 'dark' : 'light'}.png`);
    // Indexes count from 1 in content order, so reordering goals or answers renumbers them.
    return {
      ...QUESTION,
      icon,
      options: GOALS.map(({ title, question, answers }, goal) => ({
        index: goal + 1,
        title,
        subtitle: question,
        icon,
        options: answers.map(({ title, programs }, answer) => ({
          index: answer + 1,
          title,
          teams: programs.map(({ title, name, picture, sessionsPerWeek, text }) => ({
            title,
            teamName: name,
            iapProduct: { banner: fileAddress(request, picture), sessionsPerWeek, shortDescription: text },
          })),
        })),
      })),
    };
  });
};
