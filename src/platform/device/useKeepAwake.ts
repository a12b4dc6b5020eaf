import { useKeepAwake as useNativeLock } from 'expo-keep-awake';

/** The screen stays on while the component is there. */
export function useKeepAwake() {
  useNativeLock(undefined, { suppressDeactivateWarnings: true });
}
