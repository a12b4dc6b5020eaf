import { Component, type ComponentType, lazy, Suspense } from 'react';
import { Loading } from './Loading';
import { ScreenMissing } from './ScreenMissing';

class ScriptMissing extends Error {}

type State<Props> = { Screen: ComponentType<Props>; error?: unknown };

/** The type leaves out what a screen draws: that may depend on the screens that it opens, and so on itself. */
export type ScreenFunction<Props> = (props: Props) => void;

/** A screen whose code is loaded when it is first shown. `name` is its export; a whole screen has no title bar. */
export function lazyScreen<Name extends string, Props extends object>(
  load: () => Promise<Record<Name, ScreenFunction<Props>>>,
  name: Name,
  isWholeScreen = false,
) {
  let Loaded: ComponentType<Props> | undefined;
  async function loadScreen() {
    try {
      Loaded = (await load())[name] as ComponentType<Props>;
      return { default: Loaded };
    } catch (cause) {
      // React keeps the failure of a `lazy` for good, so every attempt gets a new one.
      Awaited = attempt();
      throw new ScriptMissing('The script of a screen did not arrive', { cause });
    }
  }
  const attempt = () => lazy(loadScreen) as unknown as ComponentType<Props>;
  let Awaited = attempt();

  /** Answers whether the screen's code is there. */
  const preload = () =>
    loadScreen().then(
      () => true,
      () => false,
    );

  return class LazyScreen extends Component<Props, State<Props>> {
    /** For a screen that is likely to come next. Should it fail, showing the screen tries again. */
    static preload = preload;

    override state: State<Props> = { Screen: Loaded ?? Awaited };

    static getDerivedStateFromError(error: unknown) {
      return { error };
    }

    tryAgain = () => this.setState({ Screen: Loaded ?? Awaited, error: undefined });

    override render() {
      const { Screen, error } = this.state;
      if (error instanceof ScriptMissing) {
        return <ScreenMissing load={preload} tryAgain={this.tryAgain} isWholeScreen={isWholeScreen} />;
      }
      // Any other failure is the screen's own and goes on to the app's error screen.
      if (error) throw error;
      return (
        <Suspense fallback={<Loading />}>
          <Screen {...this.props} />
        </Suspense>
      );
    }
  };
}
