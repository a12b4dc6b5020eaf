/*
 * Brings a person to the confirmation of a code in one of two ways. First it asks the server for
 * an invitation by email address, and if one is found while the screen has focus, it opens the
 * confirmation at once and marks it as automatic. Otherwise the form appears, its code is checked
 * with the server, and a refusal comes back as an error on the code field. An accepted code goes
 * on to the same confirmation, where the joining happens.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { required, useForm } from '@/common/forms/useForm';
import { AccessCode } from '@/common/kit/art/AccessCode';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { Loading } from '@/common/kit/screens/Loading';
import { StepScreen } from '@/common/kit/screens/StepScreen';
import type { ScreenProps } from '@/common/kit/screens/screen';
import type { Failure } from '@/core/server/ask';
import { HTTP_STATUS } from '@/core/server/client';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import type { UserState } from '@/core/user/user';
import { toPlainDigits } from '@/platform/text/digits';
import { getAccessViaCode, getAccessViaEmail, type TeamAccess } from '@/teams/api';
import { trackAccessCode } from './accessEvents';

type AccessCodeEntryProps = ScreenProps<
  | {
      /** The address typed at sign-up: right afterwards the user's own record, which has it, may still be loading. */
      email?: string;
      /** The person is no newcomer and goes back into the app afterwards. */
      skipWelcomeView?: boolean;
    }
  | undefined
>;

/** Leads to a coach: by an invitation that waits for the person, or by a typed code. */
export function AccessCodeEntry({ route }: AccessCodeEntryProps) {
  const user = useCurrentUser();
  // The address from the route wins over the one in the user's record. If neither exists, no
  // lookup starts and the form shows right away.
  const email = route.params?.email ?? user.email;
  const skipWelcomeView = route.params?.skipWelcomeView ?? false;
  const navigation = useNavigation();
  const invitation = useInvitation(email, (accessCode) =>
    navigation.navigate('AccessCodeConfirmation', { accessCode, isAutomatic: true, skipWelcomeView }),
  );

  const form = useForm({
    initial: { code: '' },
    rules: { code: required },
    // The code is normalised in the same way for the check and for the next screen, so the code
    // that is confirmed is the one that was checked.
    send: ({ code }) => checkCode(readCode(code), user),
    onSent: ({ code }) =>
      navigation.navigate('AccessCodeConfirmation', { accessCode: readCode(code), skipWelcomeView }),
    failureTitle: 'Code Not Checked',
  });

  // Hides the form just while the lookup is pending. After 'found' the form is rendered, so
  // somebody who comes back from the confirmation can type another code.
  if (invitation === 'sought') return <Loading text="LOADING..." />;
  return (
    <StepScreen
      picture={<AccessCode size={100} />}
      title="Enter Access Code"
      description="The code to connect with your coach is in your email invitation."
      buttons={
        <>
          <PrimaryButton text="Next" showActivity={form.isSending} onPress={form.submit} />
          <SecondaryButton text="Back" onPress={() => navigation.goBack()} />
        </>
      }
    >
      <FormInputField
        label="Access Code"
        placeholder="ENTER ACCESS CODE"
        hasInitialFocus={invitation === 'none'}
        autoCapitalize="characters"
        autoCorrect={false}
        onSubmitEditing={form.submit}
        {...form.field('code')}
      />
    </StepScreen>
  );
}

/**
 * Removes whitespace inside the code as well as around it, as happens with pasted text: the
 * replace turns 'AB 12' into 'AB12'.
 */
const readCode = (typed: string) => toPlainDigits(typed).replace(/\s/g, '');

/** Looks for an open invitation once. Where there is none, or no answer, the person types the code. */
function useInvitation(email: string | undefined, open: (accessCode: string) => void) {
  const navigation = useNavigation();
  // Starts as 'none' without an address, so the form does not wait for a lookup that never begins.
  // If an address turns up later, the lookup runs behind the visible form and can still open the
  // confirmation.
  const [invitation, setInvitation] = useState<'sought' | 'found' | 'none'>(email ? 'sought' : 'none');
  // An effect event sees the newest open callback and navigation without being a dependency of the
  // effect. As a plain dependency, the callback, which is new on every render, would start the
  // lookup again and again.
  const goOn = useEffectEvent((accessCode: string | undefined) => {
    setInvitation(accessCode ? 'found' : 'none');
    // If another screen is in front by now, the result is kept in the state but nothing is opened
    // over that screen.
    if (accessCode && navigation.isFocused()) open(accessCode);
  });
  useEffect(() => {
    if (!email) return;
    // Set on cleanup, when the component unmounts or the address changes, so that a late answer
    // for the old address neither changes the state nor navigates.
    let isLeft = false;
    getAccessViaEmail(email).then(({ data }) => isLeft || goOn(data?.access_code));
    return () => {
      isLeft = true;
    };
  }, [email]);
  return invitation;
}

/**
 * A request that fails is returned as it is and not recorded, since it says nothing about the
 * code. A code that the server answers for is recorded as used or denied, and a refusal is put in
 * the shape of a failed request so that the form can show it at the field.
 */
async function checkCode(code: string, user: UserState): Promise<{ error?: Failure }> {
  const { data, error } = await getAccessViaCode(code);
  if (error) return { error };
  const refusal = refusalOf(data);
  // The cast holds because there is no refusal only when team_id is set; for a refused code
  // undefined is passed, which records it as denied.
  trackAccessCode(code, refusal ? undefined : (data as TeamAccess), user);
  return refusal
    ? { error: { reason: 'refused', status: HTTP_STATUS.BAD_REQUEST, fields: { code: refusal } } }
    : {};
}

/**
 * The order decides which reason is shown. A deleted code with a team id is reported as no longer
 * valid, and one the person is subscribed to as already connected. An answer with none of the
 * three fields means an incorrect code.
 */
function refusalOf({ team_id, deleted, is_subscribed }: Partial<TeamAccess>) {
  if (deleted) return 'This code is no longer valid. Please contact the coach.';
  if (is_subscribed) return 'You’re already connected. Workouts will be added soon.';
  return team_id ? undefined : 'Access code is incorrect';
}
