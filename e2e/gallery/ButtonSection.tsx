/*
 * Shows the kit's buttons in their plain, busy and disabled states, with one counter for all that
 * are given a handler. The busy and disabled ones get the same handler as the rest, so a press
 * that one of them lets through shows up in the number at the top. The back button gets no handler
 * from here and leaves the counter alone.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton } from '../../src/common/kit/buttons/BackButton';
import { IconButton } from '../../src/common/kit/buttons/IconButton';
import { ListHeaderButton } from '../../src/common/kit/buttons/ListHeaderButton';
import { PrimaryButton } from '../../src/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '../../src/common/kit/buttons/SecondaryButton';
import { TertiaryButton } from '../../src/common/kit/buttons/TertiaryButton';
import { Layout } from '../../src/common/kit/look/layout';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { Section } from './Section';

export function ButtonSection() {
  const [presses, setPresses] = useState(0);
  // Counts from the latest value rather than the one last drawn, so two presses before a redraw
  // add 2, not 1.
  const press = () => setPresses((count) => count + 1);
  return (
    <Section title="Buttons">
      <Paragraph>Presses: {presses}</Paragraph>
      {[PrimaryButton, SecondaryButton, TertiaryButton].map((Button) => (
        <View key={Button.name}>
          <Button text="Start Session" onPress={press} />
          <Button text="Saving" showActivity onPress={press} />
          <Button text="Not yet" disabled onPress={press} />
        </View>
      ))}
      <PrimaryButton text="A label that says a good deal more than a button should" onPress={press} />
      <View style={Layout.rowRowSpaceBetween}>
        <ListHeaderButton text="Cancel" onPress={press} />
        <ListHeaderButton text="Superset" disabled onPress={press} />
        <ListHeaderButton text="Add" showActivity onPress={press} />
      </View>
      <View style={Layout.rowRowSpaceBetween}>
        <BackButton />
        <IconButton iconKey="plus" aria-label="Add a set" onPress={press} />
        <IconButton iconKey="close" disabled onPress={press} />
        <IconButton iconKey="close" overrideButtonStyle={styles.small} onPress={press} />
      </View>
    </Section>
  );
}

/**
 * Passed to the last icon button only, to show the kit's own size overridden.
 */
const styles = StyleSheet.create({ small: { width: 20, height: 20 } });
