import { Component, type ComponentType, lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { Loading } from './Loading';

class ScriptMissing extends Error {}

type State<Props> = { Screen: ComponentType<Props>; error?: unknown };

/** A screen, by the name of its export, whose code comes in a script of its own when it is first shown. */
export function lazyScreen<Name extends string, Props extends object>(
  load: () => Promise<Record<Name, ComponentType<Props>>>,
  name: Name,
) {
  let Loaded: ComponentType<Props> | undefined;
  async function loadScreen() {
    try {
      Loaded = (await load())[name];
      return { default: Loaded };
    } catch (cause) {
      throw new ScriptMissing('The script of a screen did not arrive', { cause });
    }
  }
  // React keeps the failure of a `lazy` for good, so every attempt gets a new one.
  const attempt = () => lazy(loadScreen) as unknown as ComponentType<Props>;
  let Awaited = attempt();

  return class LazyScreen extends Component<Props, State<Props>> {
    /** For a screen that is likely to come next. Should it fail, showing the screen tries again. */
    static preload = () => loadScreen().catch(() => {});

    override state: State<Props> = { Screen: Loaded ?? Awaited };

    static getDerivedStateFromError(error: unknown) {
      return { error };
    }

    tryAgain = () => {
      Awaited = attempt();
      this.setState({ Screen: Awaited, error: undefined });
    };

    override render() {
      const { Screen, error } = this.state;
      if (error instanceof ScriptMissing) {
        return (
          <View style={styles.failed}>
            <Paragraph style={styles.text}>
              This screen could not be loaded. Check your connection and try again.
            </Paragraph>
            <PrimaryButton text="Try Again" onPress={this.tryAgain} />
          </View>
        );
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

const styles = StyleSheet.create({
  failed: { ...Layout.fullScreen, justifyContent: 'center', padding: 3 * PADDING_INCREMENT },
  text: { textAlign: 'center' },
});
