import { skipToken } from '@reduxjs/toolkit/query';
import { createContext, use } from 'react';
import { useTeamAccessQuery } from '@/teams/api';

/** The access code by which a newcomer has just joined a coach. */
export const JoinedCoachContext = createContext<string | undefined>(undefined);

export function useJoinedCoachImage() {
  const { data } = useTeamAccessQuery(use(JoinedCoachContext) ?? skipToken);
  return data?.coach_image_profile || undefined;
}
