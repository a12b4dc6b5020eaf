/*
 * Lays out the form in which people edit their profile and display settings. Values, setters and
 * errors come from `useUserProfile`; what is done here is to translate between a control and the
 * form. Gender and country go by their place in a list, the leaderboard flag is turned round for
 * its checkbox, and a pair of radio buttons stands for one boolean. The unit setting decides what
 * the weight is labelled and which control edits the height. The picture is not among the form's
 * values: `ProfileImage` takes care of it by itself.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { RadioButton } from '@/account/RadioButton';
import type { AccountRoutes } from '@/app/routeParams';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { DateSelector } from '@/common/kit/fields/DateSelector';
import { DropDownField } from '@/common/kit/fields/DropDownField';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { countries } from '@/common/referenceLists';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { TouchArea } from '@/platform/touch/TouchArea';
import { HeightSelector } from './HeightSelector';
import { LabeledField } from './LabeledField';
import { ProfileImage } from './ProfileImage';
import { TextArea } from './TextArea';
import { useUserProfile } from './useUserProfile';

/** Each gender's place in this list is its number on the server. */
const GENDERS = ['Prefer not to say', 'Male', 'Female', 'Non-binary'].map((title, id) => ({ id, title }));

/**
 * An entry's id is its place in `countries`, so this list must keep that order and length. The
 * form stores the abbreviation: `findIndex` turns it into an id for the list, and `onChange` looks
 * the abbreviation up again by id.
 */
const COUNTRIES = countries.map(({ name }, id) => ({ id, title: name }));

/** The first entry of the list while no country is chosen: opening and closing the list then does not set one. */
const NO_COUNTRY = { id: -1, title: '' };

/** What people tell of themselves, and how they want to see the app. */
export function UserProfile() {
  const navigation = useNavigation<NavigationProp<AccountRoutes>>();
  const isOn = useFeatureFlag();
  // The unit goes through `changeUnit`, not through `set` like the other fields. Weight and height
  // are kept as texts in the unit that is shown, so setting `use_metric` alone would leave the
  // numbers standing under the wrong label: 81.6 kg would read as 81.6 lb.
  const { form, changeUnit } = useUserProfile();
  // `field` bundles what a typed-in field needs. The controls to choose from take the value, the
  // setter and the error one by one.
  const { values, set, field, errorOf } = form;
  // The form stores the exclusion, while the checkbox asks about being visible, so the box shows
  // the opposite: `false` here is a ticked box, and a tap on it sets `true`.
  const isHidden = values.exclude_from_leaderboards;
  // It is -1 when the stored text matches no abbreviation, which is the id of `NO_COUNTRY`: the
  // blank entry is then put in front and selected. Should that entry be reported as chosen,
  // `countries[-1]` is undefined and the handler sets the old `values.country` again, so an
  // unknown abbreviation is kept, not erased. The closed field shows the abbreviation, the open
  // list the full names.
  const country = countries.findIndex(({ abr }) => abr === values.country);

  // `keyboardShouldPersistTaps` lets a button or list react to the first tap while the keyboard is
  // open; by default that tap would only close the keyboard. A gender whose number has no place in
  // `GENDERS`, such as 4, is shown as an empty text.
  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
      contentContainerStyle={styles.content}
    >
      <View style={styles.row}>
        <ProfileImage />
        <TextArea
          label="Why are you training?"
          placeholder="I'm training because..."
          maxLength={140}
          value={values.commitment_description}
          onChangeText={(text) => set('commitment_description', text)}
          errorText={errorOf('commitment_description')}
        />
      </View>
      <FormInputField
        label="Email"
        keyboardType="email-address"
        autoCorrect={false}
        selectTextOnFocus
        {...field('email')}
      />
      <View style={styles.row}>
        <Cell>
          <FormInputField
            label="First Name"
            autoCapitalize="words"
            selectTextOnFocus
            {...field('name_first')}
          />
        </Cell>
        <Cell>
          <FormInputField
            label="Last Name"
            autoCapitalize="words"
            selectTextOnFocus
            {...field('name_last')}
          />
        </Cell>
      </View>
      <View style={styles.row}>
        <Cell>
          <FormInputField
            label={values.use_metric ? 'Weight (kg)' : 'Weight (lb)'}
            placeholder="Weight"
            keyboardType="decimal-pad"
            selectTextOnFocus
            {...field('weight')}
          />
        </Cell>
        <Cell>
          <LabeledField label="Date of Birth" errorText={errorOf('date_of_birth')}>
            <View style={[styles.line, styles.date]}>
              <DateSelector
                aria-label="Date of Birth"
                value={values.date_of_birth}
                displayValue={values.date_of_birth}
                onDateChange={(date) => set('date_of_birth', date)}
              />
            </View>
          </LabeledField>
        </Cell>
      </View>
      <View style={styles.row}>
        <Cell>
          <LabeledField label="Gender" errorText={errorOf('gender')}>
            <DropDownField
              aria-label="Gender"
              buttonText="Done"
              options={GENDERS}
              value={values.gender}
              text={GENDERS[values.gender]?.title ?? ''}
              onChange={(gender) => set('gender', gender)}
              style={styles.line}
            />
          </LabeledField>
        </Cell>
        <Cell>
          {values.use_metric ? (
            <FormInputField
              label="Height (cm)"
              placeholder="Height"
              keyboardType="number-pad"
              selectTextOnFocus
              {...field('height')}
            />
          ) : (
            <HeightSelector
              height={values.height}
              setHeight={(height) => set('height', height)}
              errorText={errorOf('height')}
            />
          )}
        </Cell>
      </View>
      <View style={styles.row}>
        <Cell>
          <FormInputField label="City" autoCapitalize="words" selectTextOnFocus {...field('city')} />
        </Cell>
        <Cell>
          <LabeledField label="Country" errorText={errorOf('country')}>
            <DropDownField
              aria-label="Country"
              buttonText="Done"
              options={country === NO_COUNTRY.id ? [NO_COUNTRY, ...COUNTRIES] : COUNTRIES}
              value={country}
              text={values.country}
              onChange={(index) => set('country', countries[index]?.abr ?? values.country)}
              style={styles.line}
            />
          </LabeledField>
        </Cell>
      </View>
      <View style={styles.row}>
        <Cell>
          <Choice
            title="Unit Preference"
            options={['Imperial', 'Metric']}
            isSecond={values.use_metric}
            onChange={changeUnit}
          />
        </Cell>
        <Cell>
          {isOn(FEATURES.TRAINING_WEEK_STARTS_MONDAY) && (
            <Choice
              title="Training Week Begins"
              options={['Sunday', 'Monday']}
              isSecond={values.training_week_starts_on_monday}
              onChange={(isMonday) => set('training_week_starts_on_monday', isMonday)}
            />
          )}
        </Cell>
      </View>
      <TouchArea
        role="checkbox"
        aria-label="I want to be visible on RevevOv leaderboards."
        aria-checked={!isHidden}
        onPress={() => set('exclude_from_leaderboards', !isHidden)}
        style={styles.visibility}
      >
        <Icon
          name={isHidden ? 'checkbox-blank-outline' : 'checkbox-marked'}
          color={isHidden ? COLORS.DARK_GRAY : COLORS.BLUE}
        />
        <Paragraph style={styles.visibilityText}>I want to be visible on RevevOv leaderboards.</Paragraph>
      </TouchArea>
      {isOn(FEATURES.MOBILE_USER_DELETE_V1) && (
        <SecondaryButton
          text="Delete my account"
          onPress={() => navigation.navigate('DeleteUser')}
          style={styles.delete}
        />
      )}
    </ScrollView>
  );
}

/**
 * Takes an equal share of its row. It is rendered even when its content is switched off by a
 * feature flag: without the empty cell beside it, "Unit Preference" would stretch over the full
 * width.
 */
const Cell = ({ children }: { children: React.ReactNode }) => <View style={styles.cell}>{children}</View>;

type ChoiceProps = {
  title: string;
  /**
   * The order carries the meaning: the first stands for `false`, the second for `true`.
   */
  options: [first: string, second: string];
  isSecond: boolean;
  /**
   * Gets the value of the option that was pressed. Nothing in `Choice` holds back a press on the
   * option that is selected already, so a handler has to cope with being given the present value.
   */
  onChange: (isSecond: boolean) => void;
};

/**
 * Shows one boolean as two radio buttons. With `['Imperial', 'Metric']` and `use_metric` true,
 * "Metric" is selected, and a press on "Imperial" reports `false`. It keeps no state: the
 * selection moves only when the parent passes a new `isSecond`.
 */
const Choice = ({ title, options: [first, second], isSecond, onChange }: ChoiceProps) => (
  <View role="radiogroup" aria-label={title}>
    <Paragraph style={styles.choice}>{title}</Paragraph>
    <RadioButton text={first} isSelected={!isSecond} onPress={() => onChange(false)} />
    <RadioButton text={second} isSelected={isSecond} onPress={() => onChange(true)} />
  </View>
);

/**
 * `line` underlines the date, gender and country fields. Its height of 45 and its border equal
 * those of the value in `HeightSelector`, which stands in the same row as the gender, so change
 * them together or the lines are no longer level.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { padding: 2 * PADDING_INCREMENT, paddingBottom: 6 * PADDING_INCREMENT },
  row: { flexDirection: 'row', gap: 3 * PADDING_INCREMENT },
  cell: { flex: 1 },
  date: { justifyContent: 'center' },
  // The text stands as low as in the fields that are typed in.
  line: { minHeight: 45, paddingTop: 5, borderBottomWidth: 1, borderBottomColor: COLORS.FOREGROUND },
  choice: { fontSize: 12, marginTop: PADDING_INCREMENT },
  visibility: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT, marginTop: 2 * PADDING_INCREMENT },
  visibilityText: { flex: 1, fontSize: 14 },
  delete: { alignSelf: 'flex-start', paddingHorizontal: 0, color: COLORS.RED },
});
