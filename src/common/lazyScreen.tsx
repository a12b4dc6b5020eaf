import { Component, type ComponentType, lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loading } from './Loading';
import { Layout, PADDING_INCREMENT } from './layout';
import { Paragraph } from './Paragraph';
import { PrimaryButton } from './PrimaryButton';

class ScriptMissing extends Error {}

/** A screen, by the name of its export, whose code comes in a script of its own when it is first shown. */
export function lazyScreen<Name extends string, Props extends object>(
  load: () => Promise<Record<Name, ComponentType<Props>>>,
  name: Name,
) {
  // React keeps the failure of a `lazy` for good, so every attempt gets a new one.
  const attempt = () =>
    lazy(async () => {
      try {
        return { default: (await load())[name] };
      } catch (cause) {
        throw new ScriptMissing('The script of a screen did not arrive', { cause });
      }
    }) as unknown as ComponentType<Props>;
  let Screen = attempt();

  return class LazyScreen extends Component<Props, { error?: unknown }> {
    override state: { error?: unknown } = {};

    static getDerivedStateFromError(error: unknown) {
      return { error };
    }

    tryAgain = () => {
      Screen = attempt();
      this.setState({ error: undefined });
    };

    override render() {
      const { error } = this.state;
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
