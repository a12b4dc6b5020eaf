import { useCoachFinderQuery } from './api';

export type Choice = { flow: string; goal: string; answer: string };

/** The programs behind two answers, the best first. */
export function useTeamsOf({ goal, answer }: Choice) {
  const { data } = useCoachFinderQuery();
  const question = data?.options?.find(({ title }) => title === goal);
  return question?.options?.find(({ title }) => title === answer)?.teams ?? [];
}

/** The server writes line breaks as a backslash and an "n". */
export const withLineBreaks = (text: string) => text.replaceAll('\\n', '\n');
