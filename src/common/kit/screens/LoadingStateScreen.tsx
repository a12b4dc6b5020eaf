import { LoadingState } from './LoadingState';

/** The route "Loading", shown over a screen while something long goes on. */
export function LoadingStateScreen({ route }: { route: { params?: { customText?: string } } }) {
  return <LoadingState customText={route.params?.customText} />;
}
