/*
 * Offers two ways out after a crash: restarting as things are, or logging out first. The second
 * signs out, empties the store, waits for the device and only then restarts. A link to support is
 * the last resort.
 */
import { StyleSheet } from 'react-native';
import { resetStore } from '@/app/store';
import { Bell } from '@/common/kit/art/Bell';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { COLORS } from '@/common/kit/look/theme';
import { Header } from '@/common/kit/screens/Header';
import { ScrollWithButtons } from '@/common/kit/screens/ScrollWithButtons';
import { Body } from '@/common/kit/text/Body';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { whenKept } from '@/core/device/keepOnDevice';
import { SUPPORT_EMAIL } from '@/core/user/accountTexts';
import { signOut } from '@/core/user/authStore';
import { openLink } from '@/platform/device/links';
import { restart } from '@/platform/device/restart';

/**
 * The least time logging out takes, however quickly the store is reset.
 */
const SHORTEST_WAIT_MS = 500;

/** Starts afresh only when everything of the user is off the device. */
async function logOut() {
  // The order matters: a restart before the reset has finished could bring the old user's data
  // back.
  signOut();
  const pause = new Promise((resolve) => setTimeout(resolve, SHORTEST_WAIT_MS));
  // Both run side by side: a reset of 200 ms still waits the full 500, while one of 800 ms adds no
  // further wait.
  await Promise.all([resetStore(), pause]);
  // Awaited after the reset, not beside it, so that it can also cover what the reset itself set
  // going.
  await whenKept();
  restart();
}

/** Shown in place of all screens when one has failed. It needs no store and no navigation. */
export function Apology() {
  return (
    <ScrollWithButtons
      buttons={
        <>
          <PrimaryButton text="Restart" onPress={restart} />
          <PrimaryButton text="Log Out" onPress={logOut} />
        </>
      }
    >
      <Header title="Whoops!">
        <Bell size={100} />
      </Header>
      <Body>
        <Paragraph style={styles.text}>
          Looks like we hit a snag somewhere. We have sent feedback letting support know.
          {'\n\n'}
          What now? First, you can restart the app. However, if you are seeing this message after doing so,
          logging out and then logging back in may fix the issue.
          {'\n\n'}
          If you keep seeing this please let us know at{' '}
          <Paragraph role="link" onPress={() => openLink(`mailto:${SUPPORT_EMAIL}`)} style={styles.link}>
            {SUPPORT_EMAIL}
          </Paragraph>
          .
        </Paragraph>
      </Body>
    </ScrollWithButtons>
  );
}

const styles = StyleSheet.create({
  text: { color: COLORS.BLACK },
  link: { color: COLORS.BLUE, textDecorationLine: 'underline' },
});
