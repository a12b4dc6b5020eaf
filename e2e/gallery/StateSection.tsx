/*
 * Shows the empty state, the loading states and a form screen, each in a frame of fixed height.
 * The connection is not state of this component but lives in the request store: loading the module
 * reports one, and a button reports its loss.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ACTIONS, getRequestStore } from '@/core/server/requestStore';
import { PrimaryButton } from '../../src/common/kit/buttons/PrimaryButton';
import { EmptyState } from '../../src/common/kit/screens/EmptyState';
import { FullLoadingScreen } from '../../src/common/kit/screens/FullLoadingScreen';
import { Header } from '../../src/common/kit/screens/Header';
import { Loading } from '../../src/common/kit/screens/Loading';
import { LoadingState } from '../../src/common/kit/screens/LoadingState';
import { ScrollWithButtons } from '../../src/common/kit/screens/ScrollWithButtons';
import { Body } from '../../src/common/kit/text/Body';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { Section } from './Section';

const { dispatch } = getRequestStore();
// Runs once, while the module is imported, and so before the gallery is first drawn. Inside the
// component it would run with each render and undo the loss that the button reports.
dispatch({ type: ACTIONS.CONNECTED });

export function StateSection() {
  // Turns true with the first press and stays so. The changed text is the visible proof that the
  // press arrived.
  const [hasTried, setHasTried] = useState(false);
  return (
    <>
      <Section title="Empty state">
        <View style={styles.frame}>
          <EmptyState
            icon="calendar-blank"
            headerText="No Sessions"
            subText={hasTried ? 'Still nothing planned.' : 'Nothing is planned for this day.'}
            buttonText="Look Again"
            onPress={() => setHasTried(true)}
            infoText="Pull down to refresh"
          />
        </View>
        <PrimaryButton text="Lose the signal" onPress={() => dispatch({ type: ACTIONS.DISCONNECTED })} />
      </Section>
      <Section title="Loading states">
        <View style={styles.frame}>
          <LoadingState customText={'media.\nLong videos may take a bit.'} />
        </View>
        <View style={styles.frame}>
          <Loading text="Fetching athletes" />
        </View>
        <View style={styles.frame}>
          <FullLoadingScreen />
        </View>
      </Section>
      <Section title="Form screen">
        <View style={styles.frame}>
          <ScrollWithButtons buttons={<PrimaryButton text="Continue" />}>
            <Header title="Units" description="Choose how you want to see your weights." />
            <Body>
              <Paragraph>You can change this later.</Paragraph>
            </Body>
          </ScrollWithButtons>
        </View>
      </Section>
    </>
  );
}

/**
 * Within a scroll view, content that fills its parent has no height to fill, so the frame sets
 * one.
 */
const styles = StyleSheet.create({ frame: { height: 360 } });
