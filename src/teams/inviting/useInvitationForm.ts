import { useForm } from '@/common/forms/useForm';
import { useAppDispatch } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import { HTTP_STATUS } from '@/core/server/client';
import { outdate } from '@/core/server/serverData';
import { showAlert } from '@/platform/windows/dialog';
import { afterWindows } from '@/platform/windows/windows';
import {
  createTeam,
  type OrganisationEntry,
  sendOneToOneInvitations,
  sendTeamInvitations,
  validateEmails,
} from '@/teams/api';
import { followMemberships } from '@/teams/followMemberships';
import type { TeamEntry } from '@/training/api';
import { INVITE_KINDS, type InviteKind } from './inviteKinds';

/** Shown only after the server has accepted the addresses, so that the coach mends one mistake at a time. */
const NAMELESS: Failure = {
  reason: 'refused',
  status: HTTP_STATUS.BAD_REQUEST,
  fields: { teamName: 'You must provide a team name.' },
};

const WELCOME = 'Follow these steps and you’ll be set up and ready to go';

/** What a coach fills in to invite people. A team that does not exist yet is made on the way, once. */
export function useInvitationForm(
  kind: InviteKind,
  organisations: OrganisationEntry[],
  teams: TeamEntry[],
  close: () => void,
) {
  const dispatch = useAppDispatch();
  const isToTeam = kind === INVITE_KINDS.TEAM;
  const initial = {
    emails: '',
    message: WELCOME,
    isNewTeam: isToTeam && teams.length === 0,
    teamName: '',
    teamId: teams[0]?.id ?? 0,
    orgId: organisations[0]?.id ?? 0,
  };
  type Values = typeof initial;

  /**
   * The chosen team, or a new one that is created here. The form then has it as its chosen team: if the invitations fail,
   * the next attempt creates no second one.
   */
  async function findTeam({
    isNewTeam,
    teamName,
    teamId,
  }: Values): Promise<{ team?: TeamEntry; error?: Failure }> {
    if (!isNewTeam) {
      return { team: teams.find(({ id }) => id === teamId) };
    }
    if (!teamName.trim()) return { error: NAMELESS };
    const { data: team, error } = await createTeam(teamName.trim());
    if (!team) return { error };
    form.set('teamId', team.id);
    form.set('isNewTeam', false);
    dispatch(followMemberships({ teamId: team.id }));
    return { team };
  }

  const form = useForm({
    initial,
    rules: {
      emails: (text) => (text.trim() ? undefined : 'Enter at least one email address'),
    },
    async send(values): Promise<{ error?: Failure }> {
      const { data: emails, error: mistake } = await validateEmails(values.emails);
      if (mistake) return { error: mistake };
      const { team, error: notCreated } = await findTeam(values);
      if (notCreated) return { error: notCreated };
      const invite = isToTeam ? sendTeamInvitations : sendOneToOneInvitations;
      const { data, error } = await invite({
        teamType: kind,
        // A team that was just made may not be among the loaded ones yet.
        teamId: team?.id ?? (values.teamId || null),
        orgId: values.orgId || null,
        emails,
        message: values.message,
      });
      if (error) return { error };
      outdate('Coached');
      tellOfKnown(data.notSent, isToTeam ? team?.title : undefined);
      return {};
    },
    onSent: close,
    failureTitle: 'Failed to send',
  });

  return {
    ...form,
    isToTeam,
    isToNewTeam: form.values.isNewTeam,
    chooseExistingTeam() {
      form.set('isNewTeam', false);
      form.set('teamName', '');
    },
  };
}

/**
 * Names the people who were not invited because they are athletes already. The other invitations are sent, and the form has
 * closed by then, so the message waits for that.
 */
function tellOfKnown(emails: string[], team: string | undefined) {
  if (emails.length === 0) return;
  const isOne = emails.length === 1;
  const where = team
    ? `${isOne ? 'is already an athlete' : 'are already athletes'} on ${team}.`
    : `${isOne ? 'is already an active or archived athlete' : 'are already active or archived athletes'} in your org.`;
  afterWindows(() => showAlert(`${emails.length} Athlete Not Invited`, `${emails.join(', ')} ${where}`));
}
