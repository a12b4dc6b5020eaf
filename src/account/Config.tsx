import { reset } from '@/core/navigation';
import { EnvironmentPicker } from './EnvironmentPicker';
import { useLogout } from './useLogout';

/** The signed-in user's way to another server: an account of one is unknown to the other. */
export function Config() {
  const logOut = useLogout();
  return <EnvironmentPicker beforeChange={logOut} onChange={() => reset('Welcome')} />;
}
