import { signOut } from '@/core/user/authStore';
import { EnvironmentPicker } from './EnvironmentPicker';

/** The signed-in user's way to another server: an account of one is unknown to the other. */
export function Config() {
  return <EnvironmentPicker beforeChange={signOut} />;
}
