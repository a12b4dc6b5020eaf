/*
 * Wraps native views so that mounting, showing and removing them opens and closes windows in the
 * device's model. Each wrapper keeps one window or layer object for its whole life, passes it down
 * by context to what it holds, and puts it on its element as `nativeWindow`. Effects report the
 * changes to `device.windows`, which finds windows by identity.
 */
import { type ComponentType, createContext, use, useEffect, useRef, useState } from 'react';
import { device } from './device';
import type { Layer, NativeWindow } from './windows';

// The native views that open windows of their own. Each says on its element which one holds its content.

type HostProps = { children?: React.ReactNode; nativeWindow?: object };
type Host<Props> = ComponentType<Props & HostProps>;

/** The window around; none for the app's own. */
export const WindowContext = createContext<NativeWindow | Layer | undefined>(undefined);
/**
 * Shared by a stack and its screens, so that a screen being removed can tell whether the whole
 * stack goes with it.
 */
const StackContext = createContext({ isGone: false });

type ModalProps = { visible?: boolean; onShow?: () => void; onDismiss?: () => void };

export const createModal = (View: Host<ModalProps>) =>
  function ModalHostView({ visible = true, ...props }: ModalProps & HostProps) {
    const from = use(WindowContext);
    const [window] = useState((): NativeWindow => ({}));
    const latest = useRef(props);
    // The window calls back after its move, perhaps renders later. The ref reaches the handlers of
    // that moment, and a new handler does not close and reopen the window.
    latest.current = props;
    useEffect(() => {
      // Turning invisible needs nothing here: the cleanup of the earlier run has already asked for
      // the closing.
      if (!visible) return;
      device.windows.open(window, from, () => latest.current.onShow?.());
      return () => device.windows.close(window, () => latest.current.onDismiss?.());
    }, [visible, window, from]);
    return (
      <WindowContext value={window}>
        <View {...props} nativeWindow={window} />
      </WindowContext>
    );
  };

export const createScreenStack = (View: Host<object>) =>
  function ScreenStack(props: HostProps) {
    const [stack] = useState({ isGone: false });
    useEffect(
      () => () => {
        // React cleans up a removed tree from the parent down, so the screens inside find this
        // already set.
        stack.isGone = true;
      },
      [stack],
    );
    return (
      <StackContext value={stack}>
        <View {...props} />
      </StackContext>
    );
  };

/** iOS only: on Android every screen is in the app's own window. */
export const createModalScreen = (View: Host<object>) =>
  function ModalScreen(props: HostProps) {
    const stack = use(StackContext);
    const [window] = useState((): NativeWindow => ({ stack }));
    useEffect(() => {
      device.windows.openScreen(window);
      // With windows A, this one and C open, `close` removes only C, while `closeScreen` leaves
      // just A. `close` also gives up while another window moves, where `closeScreen` may try
      // again.
      return () => (stack.isGone ? device.windows.close(window) : device.windows.closeScreen(window));
    }, [window, stack]);
    return (
      <WindowContext value={window}>
        <View {...props} nativeWindow={window} />
      </WindowContext>
    );
  };

type LayerProps = { accessibilityContainerViewIsModal?: boolean };

export const createLayer = (View: Host<LayerProps>) =>
  function FullWindowOverlay(props: LayerProps & HostProps) {
    // Fixed at the first render. A missing property counts as modal; only an explicit false lets
    // touches through.
    const [layer] = useState({ isModal: props.accessibilityContainerViewIsModal !== false });
    // `addLayer` returns the function that removes the layer, which serves as the cleanup.
    useEffect(() => device.windows.addLayer(layer), [layer]);
    return (
      <WindowContext value={layer}>
        <View {...props} nativeWindow={layer} />
      </WindowContext>
    );
  };
