/*
 * Fills the screen with a message that the session can't be found, and offers two ways out: the
 * bar at the top and a button that goes back in the navigation.
 */
import { useNavigation } from '@react-navigation/native';
import { BackBar } from '@/common/kit/buttons/BackBar';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';

/** A coach can delete a session while somebody logs it. */
export function SessionGone() {
  const navigation = useNavigation();
  return (
    <FullScreenView>
      <BackBar />
      <EmptyState
        icon="calendar-alert"
        headerText="Session Not Found"
        subText="It is no longer on this calendar. Somebody else may have deleted it."
        buttonText="Back to the Calendar"
        onPress={navigation.goBack}
      />
    </FullScreenView>
  );
}
