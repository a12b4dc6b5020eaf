/*
 * Shows one team with a delete button, which asks for confirmation before it dispatches the
 * leaving. The confirmation text and the head both depend on whether there is a paid subscription
 * and whether its end is already pending. Success or failure is not handled here: the dispatched
 * `leaveTeam` reports it.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatDay } from '@/common/dates';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { useBusy } from '@/common/useBusy';
import { useAppDispatch } from '@/core/hooks';
import { TouchArea } from '@/platform/touch/TouchArea';
import { showAlert } from '@/platform/windows/dialog';
import type { SubscriptionEntry } from '@/teams/api';
import { leaveTeam } from './leaveTeam';
import { CANCEL_PENDING, MembershipHead, membershipStyles } from './membershipLook';

/** A team that the person belongs to, and the way out of it. */
export function TeamCard({ team, canOwnerTry = false }: { team: SubscriptionEntry; canOwnerTry?: boolean }) {
  const dispatch = useAppDispatch();
  // While busy, the button is disabled and shows a spinner, so a second tap can't start another
  // cancellation.
  const { isBusy, run } = useBusy();
  const { title, isSubscribed, status, expiresDate, owner } = team;
  // The status alone is not enough: a team without a subscription has no last day to show and
  // keeps its button.
  const isEnding = Boolean(isSubscribed) && status === CANCEL_PENDING;

  // A subscriber keeps access until the expiry date, whereas others need the access code to come
  // back, so the two are warned differently.
  const askToLeave = () =>
    showAlert(
      'Delete Team?',
      isSubscribed
        ? `Are you sure you would like to end your subscription? If you continue, you will have access to this team until your subscription expires on ${formatDay(expiresDate)}.`
        : 'Are you sure you would like to delete this team? Once deleted, you will need to re-enter the access code to retrieve it again.',
      [
        { text: 'Never mind', style: 'cancel' },
        { text: 'Yes, I’m sure', style: 'destructive', onPress: () => run(() => dispatch(leaveTeam(team))) },
      ],
    );

  // A team that is already ending offers no button. An owner gets one if `canOwnerTry` is set, and
  // then `leaveTeam` answers with an explanation without asking the server.
  return (
    <View style={membershipStyles.card}>
      <MembershipHead membership={team} isEnding={isEnding}>
        {!isEnding && (canOwnerTry || !owner) && (
          <TouchArea
            reach={12}
            aria-label={`Delete ${title}`}
            aria-busy={isBusy}
            disabled={isBusy}
            onPress={askToLeave}
            style={styles.button}
          >
            {isBusy ? (
              <ActivityIndicator color={COLORS.FOREGROUND} />
            ) : (
              <Icon name="trash-can-outline" size={20} color={COLORS.FOREGROUND} />
            )}
          </TouchArea>
        )}
      </MembershipHead>
    </View>
  );
}

const styles = StyleSheet.create({ button: { width: 24, alignItems: 'center' } });
