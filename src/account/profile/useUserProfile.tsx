import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useForm } from '@/common/forms/useForm';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { Locale } from '@/core/locale';
import { getUserInfo } from '@/core/server/api';
import { askAgain, isUnanswered } from '@/core/server/ask';
import { KEYS } from '@/core/user/accountTexts';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { ACTIONS, type UserState } from '@/core/user/user';
import {
  changesOf,
  type ProfileChanges,
  type ProfileValues,
  readNumber,
  recordOf,
  sentFor,
  switchUnit,
  valuesOf,
} from './profileValues';

const isNumber = (text: string) => (readNumber(text) === undefined ? 'Enter a number' : undefined);

/** The profile as it is edited, with "Save" in the header. */
export function useUserProfile() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const current = useCurrentUser();
  /** What the fields are compared with: the record as it was when they showed it. */
  const [user, setUser] = useState(current);
  const [opened] = useState(user);
  const [unanswered, setUnanswered] = useState<ProfileChanges>({});

  const form = useForm({
    initial: valuesOf(user),
    rules: { weight: isNumber, height: isNumber },
    serverNames: { weight: 'weight_lbs', height: 'height_inches' },
    send: async (values) => {
      const changes = changesOf(values, user, unanswered);
      if (Object.keys(changes).length > 0) {
        const { error } = await askAgain(`v5/users/${user.id}/profile`, { method: 'POST', body: changes });
        if (isUnanswered(error)) setUnanswered(changes);
        if (error) return { error };
        setUnanswered({});
        const saved = recordOf(changes);
        setUser((known) => ({ ...known, ...saved }));
        dispatch({ type: ACTIONS.BULK_UPDATE_PROFILE, user: saved });
      }
      dispatch(
        setFeedback('', Locale.translate(KEYS.USER_SETTINGS_SAVE_SUCCESS_PROMPT), FEEDBACK_TYPES.SUCCESS),
      );
      return {};
    },
    failureTitle: 'Profile Not Saved',
  });

  function setFields(fields: ProfileValues) {
    // Only changed fields are set: the error below a field stays until that one is edited.
    const changed = (Object.keys(fields) as (keyof ProfileValues)[]).filter(
      (name) => fields[name] !== form.values[name],
    );
    for (const name of changed) form.set(name, fields[name]);
  }

  const takeIn = useEffectEvent((stored: UserState) => {
    // Once something was saved here, this answer may be older than that.
    if (user !== opened) return;
    const profile = recordOf(sentFor(stored));
    dispatch({ type: ACTIONS.BULK_UPDATE_PROFILE, user: profile });
    // Nothing changes under the hands of somebody who has begun already.
    if (Object.keys(changesOf(form.values, user)).length > 0) return;
    setUser({ ...user, ...profile });
    setFields(valuesOf(profile));
  });
  useEffect(() => {
    // Another device may have changed it since this one was started.
    getUserInfo().then(({ data }) => data && takeIn(data));
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the button saves what stands in the fields by then
  useEffect(() => {
    navigation.setOptions({
      headerRight: () => (
        <SecondaryButton
          text="Save"
          showActivity={form.isSending}
          onPress={form.submit}
          style={styles.save}
        />
      ),
    });
  }, [navigation, form.values, form.isSending, user, unanswered]);

  function changeUnit(useMetric: boolean) {
    setFields(switchUnit(form.values, useMetric));
  }

  return { form, changeUnit };
}

const styles = StyleSheet.create({ save: { marginTop: 0, fontSize: 16 } });
