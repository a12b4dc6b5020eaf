/*
 * Checks the one-line texts that calculateAbr makes of logged sets and getPrescription of
 * prescribed ones. Small builders spread lists of values over numbered fields, since both
 * functions read one field per set. Logged exercises use names such as param_1_data_1, prescribed
 * ones param1Data1, and training exercises add param_1_rx_1 to the latter. Each table row pairs
 * the expected line with its input, and types are given as a pair, first and second parameter.
 */
import {
  PARAM_TYPE_CALORIES as CALORIES,
  PARAM_TYPE_DISTANCE_FEET as FEET,
  PARAM_TYPE_HEIGHT_INCHES as HEIGHT,
  PARAM_TYPE_WEIGHT_KG as KILOGRAMS,
  PARAM_TYPE_LINEAR as LINEAR,
  PARAM_TYPE_DISTANCE_METERS as METERS,
  PARAM_TYPE_DISTANCE_MILES as MILES,
  PARAM_TYPE_NONE as NONE,
  PARAM_TYPE_OTHER_NUMBER as OTHER,
  PARAM_TYPE_WEIGHT_PERCENT as PERCENT,
  PARAM_TYPE_REPS as REPS,
  PARAM_TYPE_RPE as RPE,
  PARAM_TYPE_SECONDS as SECONDS,
  PARAM_TYPE_TIME as TIME,
  PARAM_TYPE_VELOCITY as VELOCITY,
  PARAM_TYPE_WATTS as WATTS,
  PARAM_TYPE_WEIGHT as WEIGHT,
  PARAM_TYPE_DISTANCE_YARDS as YARDS,
} from './parameterTypes';
import { calculateAbr, getPrescription } from './prescription';

type Value = number | string | null;

/**
 * Sets are numbered from 1, list positions from 0: the values 5 and 3 under param1Data become
 * param1Data1: 5 and param1Data2: 3. A set past the end of the list gets no field at all, which
 * reads as undefined.
 */
const bySet = (name: (set: number) => string, values: Value[]) =>
  Object.fromEntries(values.map((value, index) => [name(index + 1), value]));

/**
 * The longer list sets the number of sets, so two empty lists give 0. The first three sets count
 * as made whatever the lists hold; sets beyond the count are cut off by calculateAbr. The fields
 * in "more" are spread last and so replace those built here, as param_3_made: 0 does to leave out
 * the third set.
 */
function logged(types: [number, number], first: Value[], second: Value[] = [], more: object = {}) {
  return {
    isMetric: false,
    instanceSetCount: Math.max(first.length, second.length),
    param_1_type: types[0],
    param_2_type: types[1],
    ...bySet((set) => `param_1_data_${set}`, first),
    ...bySet((set) => `param_2_data_${set}`, second),
    ...bySet((set) => `param_${set}_made`, [1, 1, 1]),
    ...more,
  };
}

// Values are compared as text, so '5' and 5 are equal and give "2 x 5". Among differing values a
// blank shows as " _ ", while words such as 'MAX REPS' drop out. If no made set holds a value, the
// line falls back to the set count with the parameter titles, and with a count of 0 to an empty
// text. A first parameter of type NONE is skipped, so the second takes its place and carries the
// "2 x". From a minute up times show hundredths: 119.99 is 11999 hundredths, one minute and 59.99.
test.each([
  ['3 x 5 @ 225lb', logged([REPS, WEIGHT], [5, 5, 5], [225, 225, 225])],
  ['3 x 5 @ 102.1kg', logged([REPS, WEIGHT], [5, 5, 5], [102.1, 102.1, 102.1], { isMetric: true })],
  ['2 x 15 @ 24kg', logged([REPS, KILOGRAMS], [15, 15], [24, 24])],
  ['5,5,3 @ 185,205,225lb', logged([REPS, WEIGHT], [5, 5, 3], [185, 205, 225])],
  ['2 x 5', logged([REPS, NONE], ['5', 5, 5], [], { param_3_made: 0 })],
  ['2 x 8', logged([NONE, REPS], [], [8, 8])],
  ['5, _ ,3', logged([REPS, NONE], [5, '', 3])],
  ['5,3', logged([REPS, NONE], [5, 'MAX REPS', 3])],
  ['3 x 5 @ MAX,225,MAXlb', logged([REPS, WEIGHT], [5, 5, 5], ['MAX', 225, 'MAX'])],
  ['2 x 0:05.5 min', logged([TIME, NONE], [5.5, '5.5'])],
  ['2 x 0:30 min', logged([TIME, NONE], [30, 30])],
  ['2 x 1:15.00 min', logged([TIME, NONE], [75, 75])],
  ['1:59.99,60:00.00 min', logged([TIME, NONE], [119.99, 3600])],
  ['2 x 5 @ 70%', logged([REPS, PERCENT], [5, 5], [70, 70])],
  ['2 x 5 @ 0.8m', logged([REPS, VELOCITY], [5, 5], [0.8, 0.8])],
  ['2 x 5 @135lb', logged([REPS, LINEAR], [5, 5], [135, 135])],
  ['3 Sets (Reps)', logged([REPS, NONE], ['-', null, ''])],
  [
    '3 Sets (Reps, Weight (lbs))',
    { ...logged([REPS, WEIGHT], []), instanceSetCount: 3, param_1_made: 0, param_2_made: 0, param_3_made: 0 },
  ],
  ['1 Set (Time (min::sec))', logged([TIME, NONE], [0])],
  ['For Completion', logged([REPS, NONE], [5], [], { no_sets: 1 })],
  ['', logged([REPS, WEIGHT], [])],
])('logged sets read "%s"', (text, exercise) => {
  expect(calculateAbr(exercise)).toBe(text);
});

// The same type would end in "%" without the second argument. The unit follows the type and the
// "@" the position, hence "155lb @ 5" when the weight comes first.
test('a started exercise shows percentages as the weights they became', () => {
  expect(calculateAbr(logged([REPS, PERCENT], [5], [155]), true)).toBe('1 x 5 @ 155lb');
  expect(calculateAbr(logged([PERCENT, REPS], [155], [5]), true)).toBe('1 x 155lb @ 5');
});

/**
 * The set count is given apart from the values, so that sets can be prescribed with their values
 * left blank. isMetric stays unset, which makes getPrescription read percentages and steps from
 * the data fields themselves.
 */
function prescribed(types: [number, number], setCount: number, first: Value[] = [], second: Value[] = []) {
  return {
    param1Type: types[0],
    param2Type: types[1],
    setCount,
    ...bySet((set) => `param1Data${set}`, first),
    ...bySet((set) => `param2Data${set}`, second),
  };
}

/**
 * Setting isMetric, even to false, marks a training exercise: percentages and steps then come from
 * the param_1_rx_ fields, other types still from the data. The parameter "logged" is a result of
 * prescribed and hides the function of that name.
 */
const training = (
  isMetric: boolean,
  logged: ReturnType<typeof prescribed>,
  first: Value[],
  second: Value[] = [],
) => ({
  ...logged,
  isMetric,
  ...bySet((set) => `param_1_rx_${set}`, first),
  ...bySet((set) => `param_2_rx_${set}`, second),
});

// Unlike logged values, these are compared without turning them into text, so 5 and '5' differ and
// read "5, 5". Equal values shrink to one behind the set count, joined by " @ " or " x " according
// to the type. A parameter with only blanks vanishes; when both do, the set count remains. Times
// given as text need a colon, so '90' reads "_". Steps are in pounds and converted for metric
// users: 10 becomes 4.5.
test.each([
  ['', prescribed([NONE, NONE], 3)],
  ['For Completion', prescribed([REPS, WEIGHT], 0)],
  ['3 sets', prescribed([REPS, NONE], 3, ['', null, 0])],
  ['1 set', prescribed([REPS, NONE], 1, ['-'])],
  ['3 x 5', prescribed([REPS, NONE], 3, [5, 5, 5])],
  ['5, 3, 1', prescribed([REPS, NONE], 3, [5, 3, 1])],
  ['5, _, 3', prescribed([REPS, NONE], 3, [5, '', 3])],
  ['3 x MAX', prescribed([REPS, NONE], 3, ['MAX', 'MAX', 'MAX'])],
  ['5, 5', prescribed([REPS, NONE], 2, [5, '5'])],
  ['2 x 10', prescribed([NONE, REPS], 2, [], [10, 10])],
  ['3 @ 135 lb', prescribed([WEIGHT, NONE], 3, [135, 135, 135])],
  ['2 @ 60 kg', { ...prescribed([WEIGHT, NONE], 2, [60, 60]), isMetric: true }],
  ['60, 70 kg', prescribed([KILOGRAMS, NONE], 2, [60, 70])],
  ['70, 75, 80%', prescribed([PERCENT, NONE], 3, [70, 75, 80])],
  ['3 x 5 @ 135 lb', prescribed([REPS, WEIGHT], 3, [5, 5, 5], [135, 135, 135])],
  ['5, 3, 1 @ 135, 155, 175 lb', prescribed([REPS, WEIGHT], 3, [5, 3, 1], [135, 155, 175])],
  ['2 @ 135 lb x 5', prescribed([WEIGHT, REPS], 2, [135, 135], [5, 5])],
  ['@ 135 lb', prescribed([REPS, WEIGHT], 2, [], [135, 135])],
  ['2 x 8', prescribed([REPS, WEIGHT], 2, [8, 8], ['', '-'])],
  ['1 set', prescribed([REPS, WEIGHT], 1)],
  ['3 x 5 @ 80%', prescribed([REPS, PERCENT], 3, [5, 5, 5], [80, 80, 80])],
  // In a training exercise the weights are what the athlete lifted.
  ['2 x 5 @ 75, 80%', training(false, prescribed([REPS, PERCENT], 2, [5, 5], [185, 185]), [5, 5], [75, 80])],
  ['2 @ 75% x 5', training(false, prescribed([PERCENT, REPS], 2, [185, 185], [5, 5]), [75, 75])],
  ['2 x 5 @ LWP +10lb', training(false, prescribed([REPS, LINEAR], 2, [5, 5], [290, 290]), [5, 5], [10, 10])],
  [
    '2 x 5 @ LWP +5kg',
    training(true, prescribed([REPS, LINEAR], 2, [5, 5], [132, 132]), [], ['11.0231', 11]),
  ],
  ['LWP +4.5, +_kg x 5', training(true, prescribed([LINEAR, REPS], 2, [132, 132], [5, 5]), [10, ''])],
  ['3 @ LWP +5lb', prescribed([LINEAR, NONE], 3, [5, 5, 5])],
  ['LWP +5, +10lb', prescribed([LINEAR, NONE], 2, [5, 10])],
  ['2 x 5 @ LWP +5lb', prescribed([REPS, LINEAR], 2, [5, 5], [5, 5])],
  ['3 @ LWP +5lb x 3', prescribed([LINEAR, REPS], 3, [5, 5, 5], [3, 3, 3])],
  ['LWP +5, +10lb x 3', prescribed([LINEAR, REPS], 2, [5, 10], [3, 3])],
  ['2 x 0:05', prescribed([TIME, NONE], 2, [5, 5])],
  ['1 x 0:45', prescribed([TIME, NONE], 1, [45])],
  ['2 x 1:30.00', prescribed([TIME, NONE], 2, [90, 90])],
  ['10:05.00, 60:00.00', prescribed([TIME, NONE], 2, [605, 3600])],
  ['1 x 1:15.50', prescribed([TIME, NONE], 1, [75.5])],
  ['2 x 1:30', prescribed([TIME, NONE], 2, ['1:30', '1:30'])],
  ['2 x MAX', prescribed([TIME, NONE], 2, ['MAX', 'MAX'])],
  ['_, 1:00.00', prescribed([TIME, NONE], 2, ['90', 60])],
  ['2 x 10 x 0:30', prescribed([REPS, TIME], 2, [10, 10], [30, 30])],
  ['2 x 400 m', prescribed([METERS, NONE], 2, [400, 400])],
  ['2 x 100 yds', prescribed([YARDS, NONE], 2, [100, 100])],
  ['1, 2 mi', prescribed([MILES, NONE], 2, [1, 2])],
  ['2 x 20 ft', prescribed([FEET, NONE], 2, [20, 20])],
  ['2 x 24 in', prescribed([HEIGHT, NONE], 2, [24, 24])],
  ['2 x 15 Cal', prescribed([CALORIES, NONE], 2, [15, 15])],
  ['2 @ 250 W x 30 s', prescribed([WATTS, SECONDS], 2, [250, 250], [30, 30])],
  ['30, 45 s', prescribed([SECONDS, NONE], 2, [30, 45])],
  ['2 x 5 @ 8 RPE', prescribed([REPS, RPE], 2, [5, 5], [8, 8])],
  ['2 @ 1.2 m/s', prescribed([VELOCITY, NONE], 2, [1.2, 1.2])],
  ['2 x 3 other', prescribed([OTHER, NONE], 2, [3, 3])],
])('a prescription reads "%s"', (text, exercise) => {
  expect(getPrescription(exercise)).toBe(text);
});
