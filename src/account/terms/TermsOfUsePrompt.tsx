import { useState } from 'react';
import { lazyScreen } from '@/common/kit/screens/lazyScreen';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { useQuietMoment } from '@/common/useQuietMoment';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { ACTIONS } from '@/core/user/user';
import { useUserId } from '@/core/user/useUserId';
import { useTermsQuery } from './api';

const QUIET_MS = 5000;

// Loaded only when it is needed, which it is by few people.
const TermsDialog = lazyScreen(() => import('./TermsDialog'), 'TermsDialog');

/** The users who have put it off after a failure. They are asked again at the next start. */
const putOffBy = new Set<number | undefined>();

/** Asks people who were here before the present terms of use to agree to them. */
export function TermsOfUsePrompt() {
  const isOn = useFeatureFlag();
  return isOn(FEATURES.PARENTAL_CONSENT_V2) ? <Prompt /> : null;
}

function Prompt() {
  const dispatch = useAppDispatch();
  const { data: terms } = useTermsQuery();
  const userId = useUserId();
  const hasSeenIt = useAppSelector(({ user }) => user.hasSeenTermsPrompt === true);
  const [dialog, setDialog] = useState<'none' | 'open' | 'closed'>('none');

  useQuietMoment({
    isWanted: terms?.hasAgreed === false && !hasSeenIt && !putOffBy.has(userId) && dialog === 'none',
    quietMs: QUIET_MS,
    async act(isStillQuiet) {
      if ((await TermsDialog.preload()) && isStillQuiet()) setDialog('open');
    },
  });

  if (dialog === 'none') return null;
  return (
    <TermsDialog
      isOpen={dialog === 'open'}
      isNewUser={terms?.isNewUser ?? false}
      close={() => {
        setDialog('closed');
        dispatch({ type: ACTIONS.UPDATE_HAS_SEEN_TERMS_PROMPT, hasSeenTermsPrompt: true });
      }}
      putOff={() => {
        putOffBy.add(userId);
        setDialog('closed');
      }}
    />
  );
}
