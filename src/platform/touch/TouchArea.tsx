import { Pressable, type PressableProps, type View } from 'react-native';
import { TouchReach } from './TouchReach';

type TouchAreaProps = Omit<PressableProps, 'hitSlop'> & {
  ref?: React.Ref<React.ComponentRef<typeof View>>;
  /** How far outside its edges it still takes a touch: with the default, 24 points become 44. */
  reach?: number;
};

/** A button whose reach is larger than what it draws. */
export function TouchArea({ reach = 10, children, ...props }: TouchAreaProps) {
  return (
    <Pressable role="button" {...props} hitSlop={reach}>
      {(state) => (
        <>
          <TouchReach reach={reach} />
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </Pressable>
  );
}
