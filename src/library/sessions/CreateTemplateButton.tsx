/*
 * Offers a button that has the server create a template, adds it to the list and opens it for
 * editing. The id for the editing screen comes from the reply, so nothing opens until the server
 * has answered.
 */
import { useNavigation } from '@react-navigation/native';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { createWorkoutTemplate } from '@/library/api';
import { ListItemButton } from '@/library/lists/ListItemButton';
import type { LibraryNavigation } from '@/library/routes';
import type { SessionTemplates } from './useSessionTemplates';

/** Makes an empty template and opens it. */
export function CreateTemplateButton({ addTemplate }: { addTemplate: SessionTemplates['add'] }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<LibraryNavigation>();
  const { run } = useBusy();

  const create = () =>
    run(async () => {
      // After a failure nothing is added or opened. After a success the template joins the list
      // even if the person has left the screen.
      const { data, error } = await createWorkoutTemplate();
      if (error) return dispatch(reportFailure('Template Not Created', error));
      addTemplate(data);
      // People who went elsewhere meanwhile stay there.
      if (navigation.isFocused()) navigation.navigate('EditSessionTemplate', { workoutId: data.id });
    });

  return <ListItemButton text="Create Session Template" onPress={create} />;
}
