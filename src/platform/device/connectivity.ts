/*
 * Asks for the network state once or follows its changes; an unknown state counts as not
 * connected.
 */
import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';

export const isConnected = async () => (await getNetworkStateAsync()).isConnected === true;

export function onConnectivityChange(listener: (isConnected: boolean) => void) {
  const subscription = addNetworkStateListener((state) => listener(state.isConnected === true));
  return () => subscription.remove();
}
