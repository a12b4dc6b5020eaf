import { View, type ViewProps } from 'react-native';

type InertViewProps = ViewProps & { isInert: boolean };

/** While inert, what it holds is seen but takes no taps and no focus, and screen readers pass it over. */
export function InertView({ isInert, ...props }: InertViewProps) {
  return (
    <View
      {...props}
      aria-hidden={isInert}
      pointerEvents={isInert ? 'none' : (props.pointerEvents ?? 'auto')}
    />
  );
}
