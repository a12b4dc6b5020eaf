/*
 * Collects the details of an invitation and sends it, for the kind chosen in the step before. The
 * outer component waits for the organisations and the teams and shows loading or failure until
 * then; only with both lists does it mount the form. The form's values, errors and sending live in
 * `useInvitationForm`, while the components here decide which fields appear and pass changes back
 * to it. `Choice` and `Field` give the drop-downs and text inputs a common frame.
 */
import { useNavigation } from '@react-navigation/native';
import { type ComponentRef, useId, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAttention } from '@/common/forms/useAttention';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { DropDownField } from '@/common/kit/fields/DropDownField';
import { MultipleLineTextInput } from '@/common/kit/fields/MultipleLineTextInput';
import { PADDING_INCREMENT, TEAM_LOGO_RADIUS_MEDIUM } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { Loading } from '@/common/kit/screens/Loading';
import { ScrollWithButtons } from '@/common/kit/screens/ScrollWithButtons';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useSingleTap } from '@/common/useSingleTap';
import type { TextInput, TextInputProps } from '@/platform/text/TextInput';
import { type OrganisationEntry, useOrganisationsQuery } from '@/teams/api';
import { useCoachedTeamsQuery } from '@/teams/coached';
import type { TeamEntry } from '@/training/api';
import type { InviteKind } from './inviteKinds';
import { StepTitle } from './StepTitle';
import { useInvitationForm } from './useInvitationForm';

type InviteAthleteTwoProps = ScreenProps<{ kind: InviteKind }>;

/** The person whom a coach invites, and to what. */
export function InviteAthleteTwo({ route }: InviteAthleteTwoProps) {
  const navigation = useNavigation();
  const organisations = useOrganisationsQuery();
  const teams = useCoachedTeamsQuery();
  // Empty lists pass this test, so a coach without any team still reaches the form. Data is looked
  // at before errors: if a later refetch fails while the earlier lists are still held, the form
  // stays mounted and keeps what was typed.
  if (organisations.data && teams.data) {
    return <Invitation kind={route.params.kind} organisations={organisations.data} teams={teams.data} />;
  }
  // One failed list is enough to show the failure, even while the other is still loading. Without
  // an error at least one list is still on its way.
  const error = organisations.error ?? teams.error;
  if (!error) return <Loading text="LOADING..." />;
  // Asks for both lists again, whichever of them failed, as the form needs the two together.
  const retry = () => {
    organisations.refetch();
    teams.refetch();
  };
  return (
    <FullScreenView>
      <LoadFailed what="Teams" error={error} retry={retry} />
      <SecondaryButton text="Back" onPress={() => navigation.goBack()} />
    </FullScreenView>
  );
}

type InvitationProps = { kind: InviteKind; organisations: OrganisationEntry[]; teams: TeamEntry[] };

/**
 * Shows one of three forms. One to one, the organisation can be chosen only when there are
 * several; with a single one `values.orgId` is used unseen. For a team there is either the list of
 * teams or the field for a new name, and the button that switches between them appears only if a
 * team exists to go back to.
 */
function Invitation({ kind, organisations, teams }: InvitationProps) {
  const navigation = useNavigation();
  // Going back on the parent navigator leaves both steps at once, whereas the "Back" button
  // returns only to the first step.
  const form = useInvitationForm(kind, organisations, teams, () => navigation.getParent()?.goBack());
  const { values, set, errorOf, attentionTo, isToTeam, isToNewTeam } = form;
  // The two directions differ: a new team is just a flag, but the way back goes through the form's
  // `chooseExistingTeam`.
  const toggleNewTeam = useSingleTap(() =>
    isToNewTeam ? form.chooseExistingTeam() : set('isNewTeam', true),
  );
  return (
    <ScrollWithButtons
      buttons={
        <>
          <PrimaryButton
            text={isToNewTeam ? 'Create Team & Invite' : 'Send Invite'}
            showActivity={form.isSending}
            onPress={form.submit}
          />
          <SecondaryButton text="Back" onPress={() => navigation.goBack()} />
        </>
      }
    >
      <View style={styles.content}>
        <StepTitle step={2} />
        {!isToTeam && organisations.length > 1 && (
          <Choice
            label="Org"
            options={organisations.map(({ id, name, logo }) => ({ id, title: name, logo }))}
            value={values.orgId}
            choose={(id) => set('orgId', id)}
          />
        )}
        {isToTeam && !isToNewTeam && (
          <Choice label="Team" options={teams} value={values.teamId} choose={(id) => set('teamId', id)} />
        )}
        {isToNewTeam && (
          <Field
            label="New Team"
            placeholder="Your Team Name"
            // A coach who has just pressed "Create New Team" types its name next.
            autoFocus={teams.length > 0}
            maxLength={75}
            value={values.teamName}
            // A long name wraps in the field, but line breaks are no part of it.
            onChangeText={(text) => set('teamName', text.replace(/\n/g, ' '))}
            error={errorOf('teamName')}
            attention={attentionTo('teamName')}
          />
        )}
        {isToTeam && teams.length > 0 && (
          <SecondaryButton
            text={isToNewTeam ? 'Cancel' : 'Create New Team'}
            onPress={toggleNewTeam}
            style={styles.link}
          />
        )}
        <Field
          label="To"
          placeholder="Enter email address"
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          value={values.emails}
          onChangeText={(text) => set('emails', text)}
          error={errorOf('emails')}
          attention={attentionTo('emails')}
        />
        <Field
          label="Welcome Message"
          value={values.message}
          onChangeText={(text) => set('message', text)}
          error={errorOf('message')}
          attention={attentionTo('message')}
        />
        <Paragraph style={styles.note}>
          Vantorix will send instructions on installing the mobile app and accepting your invitation.
        </Paragraph>
      </View>
    </ScrollWithButtons>
  );
}

/**
 * Teams fit these options as they are. Organisations carry a `name` in place of a `title` and are
 * mapped by the caller.
 */
type ChoiceProps = {
  label: string;
  options: { id: number; title: string; logo?: string | null }[];
  value: number;
  choose: (id: number) => void;
};

function Choice({ label, options, value, choose }: ChoiceProps) {
  // When no option has the id, the field shows an empty text and no picture.
  const chosen = options.find(({ id }) => id === value);
  return (
    <View style={styles.field}>
      <Paragraph style={styles.label}>{label}</Paragraph>
      <DropDownField
        aria-label={label}
        options={options}
        value={value}
        text={chosen?.title ?? ''}
        picture={chosen?.logo && <RemoteImage url={chosen.logo} style={styles.logo} />}
        onChange={choose}
      />
    </View>
  );
}

/**
 * What goes beyond `label`, `error` and `attention` is handed to the text input unchanged, so
 * callers can set any of its other props.
 */
type FieldProps = TextInputProps & { label: string; error: string | undefined; attention: number };

/**
 * The caller's props are spread first, so the ref and the accessibility props set here win over
 * any that a caller passes.
 */
function Field({ label, error, attention, ...input }: FieldProps) {
  // Several fields stand on the screen together, so each needs an id of its own to tie its input
  // to its message. The element with that id is rendered even without an error, so
  // `aria-describedby` has a target throughout.
  const errorId = useId();
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  // The ref is read inside the callback because it is still null during the first render. The
  // label goes in front of the error so that the message tells which field it is about.
  useAttention(attention, () => field.current?.focus(), `${label}: ${error}`);
  return (
    <View style={styles.field}>
      <Paragraph style={styles.label}>{label}</Paragraph>
      <View style={[styles.box, error !== undefined && styles.wrong]}>
        <MultipleLineTextInput
          {...input}
          ref={field}
          aria-label={label}
          aria-invalid={error !== undefined}
          aria-describedby={errorId}
        />
      </View>
      <View id={errorId}>{error !== undefined && <Paragraph style={styles.error}>{error}</Paragraph>}</View>
    </View>
  );
}

/**
 * `wrong` sets only the border colour and must follow `box` in the style array to override its
 * grey. A logo takes up 44 in height: 36 and a margin of 4 above and below.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: 24 },
  field: { marginBottom: 2 * PADDING_INCREMENT },
  logo: { width: 36, height: 36, marginVertical: 4, borderRadius: TEAM_LOGO_RADIUS_MEDIUM },
  label: { marginBottom: PADDING_INCREMENT / 2, fontSize: 14, fontWeight: 'bold' },
  box: {
    paddingHorizontal: PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT / 2,
    borderWidth: 1,
    borderColor: COLORS.GRAY,
    borderRadius: 4,
    backgroundColor: COLORS.WHITE,
  },
  wrong: { borderColor: COLORS.RED },
  error: { fontSize: 12, color: COLORS.RED },
  link: { marginTop: 0 },
  note: { fontSize: 14 },
});
