import { currentTheme } from '@/common/kit/look/theme';
import { serverData } from '@/core/server/serverData';

/** A program that a coach runs. */
export type CoachFinderTeam = {
  /** Tells the teams of one choice apart. */
  title: string;
  teamName: string;
  /** In `shortDescription` a backslash and an "n" stand for a line break. */
  iapProduct: { banner: string; sessionsPerWeek: number; shortDescription: string };
};

/** A question, and at the same time the answer that led to it. The last answers have teams in place of options. */
export type CoachFinderOption = {
  title: string;
  index?: number;
  subtitle?: string;
  icon?: string;
  options?: CoachFinderOption[];
  teams?: CoachFinderTeam[];
};

export const { useCoachFinderQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    coachFinder: query<CoachFinderOption, void>({
      query: () => ({ path: `v5/marketplace/iap/options?theme=${currentTheme ?? 'light'}` }),
    }),
  }),
});
