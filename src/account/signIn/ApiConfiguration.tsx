import { EnvironmentPicker } from '@/account/EnvironmentPicker';
import { whenKept } from '@/core/keepOnDevice';
import { restart } from '@/platform/restart';

/** The way to another server before signing in. */
export function ApiConfiguration() {
  return <EnvironmentPicker onChange={() => whenKept().then(restart)} />;
}
