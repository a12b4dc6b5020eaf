/*
 * Asks for a team name, creates the team on the server and closes the screen once that has worked.
 * The form runs the steps: its rule demands a title, `send` makes the call and returns the error,
 * and `onSent` goes back.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { required, useForm } from '@/common/forms/useForm';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { ScrollWithButtons } from '@/common/kit/screens/ScrollWithButtons';
import { useAppDispatch } from '@/core/hooks';
import { createTeam } from '@/teams/api';
import { followMemberships } from '@/teams/followMemberships';

export function CreateTeam() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const form = useForm({
    initial: { title: '' },
    rules: { title: required },
    async send({ title }) {
      const { data: team, error } = await createTeam(title.trim());
      // Not awaited, so the form does not wait while memberships and calendar weeks load again.
      // Without a team in the answer nothing has changed, and nothing is reloaded.
      if (team) dispatch(followMemberships({ teamId: team.id }));
      return { error };
    },
    onSent: () => navigation.goBack(),
    failureTitle: 'Team Not Created',
  });
  return (
    <ScrollWithButtons
      buttons={
        <>
          <PrimaryButton text="Create Team" showActivity={form.isSending} onPress={form.submit} />
          <SecondaryButton text="Cancel" onPress={() => navigation.goBack()} />
        </>
      }
    >
      <View style={{ paddingHorizontal: 24 }}>
        <FormInputField
          label="Team Name"
          hasInitialFocus
          onSubmitEditing={form.submit}
          {...form.field('title')}
        />
      </View>
    </ScrollWithButtons>
  );
}
