/*
 * Invites the user to verify their profile and, when pressed, opens a modal with a form for date
 * of birth, weight and gender. The form starts from the stored user, keeps the weight in the
 * user's unit while it is typed, and turns it into pounds for sending. Confirming saves the
 * profile, then validates it, then copies the values into the store and outdates the figures. The
 * cards test profile_validated, so that last copy is what makes them show a comparison instead of
 * this invitation.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { updateTrackAthleteOnboardingToNow } from '@/account/onboarding/progress';
import { formatDay } from '@/common/dates';
import { useForm } from '@/common/forms/useForm';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { TertiaryButton } from '@/common/kit/buttons/TertiaryButton';
import { DateSelector, PickerStyles } from '@/common/kit/fields/DateSelector';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { OptionPicker } from '@/common/kit/fields/OptionPicker';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { LiveText } from '@/common/kit/text/LiveText';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { CenteredCard } from '@/common/kit/windows/CenteredCard';
import { UnitConversionUtility } from '@/common/units';
import { useAppDispatch } from '@/core/hooks';
import { outdate } from '@/core/server/serverData';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { ACTIONS, type UserState } from '@/core/user/user';
import { updateProfile, validateProfile } from '@/leaderboard/api';
import { IS_IOS } from '@/platform/device/flags';
import { TouchArea } from '@/platform/touch/TouchArea';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { ProgressRing } from '@/timers/display/ProgressRing';

/** Stands in place of a comparison until the user has checked the age, weight and gender by which people are compared. */
export function VerifyProfile() {
  const { profileThumb, track_athlete_onboarding: done } = useCurrentUser();
  const dispatch = useAppDispatch();
  const [isOpen, setIsOpen] = useState(false);

  function open() {
    setIsOpen(true);
    const step = 'mobile_profile_update_prompted_at';
    // Notes the time of the prompt once: as soon as the step has a value, later openings leave it
    // alone.
    if (!done?.[step]) dispatch(updateTrackAthleteOnboardingToNow(step));
  }

  // The form is mounted only while the modal is open, so closing it drops what was typed and the
  // next opening starts again from the stored profile.
  return (
    <>
      <TouchArea aria-label="Verify profile to see comparisons" onPress={open} style={styles.invitation}>
        <Avatar url={profileThumb} diameter={40} />
        <Paragraph maxFontSizeMultiplier={1.5} style={styles.invitationText}>
          {'Verify profile to \nsee comparisons'}
        </Paragraph>
      </TouchArea>
      <SlidingModal visible={isOpen} aria-label="Verify profile" onRequestClose={() => setIsOpen(false)}>
        {isOpen && <ProfileForm close={() => setIsOpen(false)} />}
      </SlidingModal>
    </>
  );
}

/**
 * The value of a gender is its place in the list, from 0 for "Prefer not to say" to 3 for
 * "Non-binary". It is what gets sent and stored as gender_enum, so a new label belongs at the end;
 * one put in between would change the meaning of stored values.
 */
const GENDERS = ['Prefer not to say', 'Male', 'Female', 'Non-binary'].map((label, value) => ({
  label,
  value,
}));

const { deserializeWeight, serializeWeight } = UnitConversionUtility;

/**
 * Holds the values through useForm and derives the pounds and the completion from them on each
 * render, so neither can fall out of step with the fields.
 */
function ProfileForm({ close }: { close: () => void }) {
  const dispatch = useAppDispatch();
  const user = useCurrentUser();
  // What is typed stays in the unit of its label.
  const [isMetric] = useState(user.use_metric === true);
  const storedPounds = user.weight?.value ?? null;
  // Null or 0 pounds pass through unconverted and leave the field empty.
  const storedWeight = storedPounds && deserializeWeight(storedPounds, isMetric);
  // confirm can be named here because function declarations are hoisted. It reads pounds only when
  // it is called, by which time the render has set it. The form calls the field weight, while the
  // request calls it weight_lbs.
  const form = useForm({
    initial: {
      date_of_birth: user.date_of_birth ?? '',
      weight: storedWeight ? String(storedWeight) : '',
      gender: user.gender_enum ?? 0,
    },
    serverNames: { weight: 'weight_lbs' },
    send: confirm,
    onSent: close,
    failureTitle: 'Profile Not Verified',
  });
  const { date_of_birth, weight, gender } = form.values;
  const dateError = form.errorOf('date_of_birth');

  // Takes a decimal comma as well as a point, so "72,5" is 72.5. An empty field or text that is no
  // number becomes 0, which keeps Confirm disabled.
  const typed = Number(weight.replace(',', '.')) || 0;
  // What was not changed goes back as it is stored, not converted twice.
  const pounds = typed === storedWeight ? (storedPounds ?? 0) : serializeWeight(typed, isMetric);
  // The shares add up to 100. Gender 0 adds nothing, so someone who prefers not to say stops at
  // 66% but can still confirm, as the button asks only for a date and a weight.
  const completion = (date_of_birth ? 33 : 0) + (pounds > 0 ? 33 : 0) + (gender > 0 ? 34 : 0);

  async function confirm() {
    const { id = 0 } = user;
    const saved = await updateProfile(id, { date_of_birth, weight_lbs: pounds, gender });
    // Validation is tried only after the save went through, and either error ends up in the same
    // variable. If just the validation fails, the server already has the new values, and another
    // try sends them again.
    const { error } = saved.error ? saved : await validateProfile(id);
    if (error) return { error };
    // Built only after both requests succeeded, so a failure leaves the local user as it was. The
    // weight is stored in pounds, the unit from which the form converts when it is next opened.
    const changes: UserState = {
      date_of_birth,
      weight: { value: pounds },
      gender_enum: gender,
      profile_validated: Date.now(),
    };
    dispatch({ type: ACTIONS.BULK_UPDATE_PROFILE, user: changes });
    // From now on the user stands on the boards.
    outdate('Figures');
    return {};
  }

  return (
    <CenteredCard>
      <ScrollView automaticallyAdjustKeyboardInsets keyboardShouldPersistTaps="handled" style={styles.form}>
        <View style={styles.ring}>
          <ProgressRing
            diameter={90}
            strokeWidth={8}
            share={completion / 100}
            color={COLORS.GREEN}
            dashGap={16}
          >
            <Paragraph allowFontScaling={false} style={styles.percent}>{`${completion}%`}</Paragraph>
            <Paragraph allowFontScaling={false} style={styles.complete}>
              Complete
            </Paragraph>
          </ProgressRing>
        </View>
        <Paragraph style={styles.heading}>{'EXPERIENCE THE FULL\nBENEFITS OF VANTORIX'}</Paragraph>
        <View style={styles.field}>
          <Paragraph style={styles.label}>Date of Birth</Paragraph>
          <View style={[PickerStyles.displayValueContainer, dateError && { borderBottomColor: COLORS.RED }]}>
            <DateSelector
              aria-label="Date of Birth"
              value={date_of_birth}
              displayValue={date_of_birth ? formatDay(date_of_birth) : 'Choose a date'}
              onDateChange={(date) => form.set('date_of_birth', date)}
            />
          </View>
          <LiveText text={dateError} style={[styles.label, { color: COLORS.RED }]} />
        </View>
        <View style={styles.field}>
          <FormInputField
            label={isMetric ? 'Weight (kg)' : 'Weight (lb)'}
            keyboardType="decimal-pad"
            {...form.field('weight')}
          />
        </View>
        <View style={styles.field}>
          <Paragraph style={styles.label}>Gender</Paragraph>
          <OptionPicker
            aria-label="Gender"
            options={GENDERS}
            selectedValue={gender}
            onChange={(choice) => form.set('gender', choice)}
          />
        </View>
      </ScrollView>
      <TertiaryButton text={IS_IOS ? 'Ask Me Later' : 'Ask Later'} onPress={close} />
      <PrimaryButton
        text="Confirm"
        disabled={!date_of_birth || pounds <= 0}
        showActivity={form.isSending}
        onPress={form.submit}
      />
    </CenteredCard>
  );
}

const styles = StyleSheet.create({
  invitation: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  invitationText: { marginLeft: 8, fontSize: 14, fontFamily: FontStyles.boldFont, color: COLORS.BLUE },
  form: { flexGrow: 0, flexShrink: 1 },
  ring: { alignItems: 'center' },
  percent: { fontSize: 20, fontFamily: FontStyles.boldFont, color: COLORS.BLACK },
  complete: { fontSize: 12, fontFamily: FontStyles.boldFont, color: COLORS.BLACK },
  heading: {
    marginVertical: 2 * PADDING_INCREMENT,
    fontSize: 20,
    lineHeight: 24,
    fontFamily: FontStyles.boldFont,
    textAlign: 'center',
    color: COLORS.BLACK,
  },
  field: { marginVertical: PADDING_INCREMENT },
  label: { fontSize: 12 },
});
