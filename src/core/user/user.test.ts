/*
 * Drives the user's record through the app's own store, with `fetch` replaced by canned answers.
 * One group of cases follows a setting from the request to the feedback and the stored value. The
 * last test checks that partial updates keep what was there.
 */
import { getState, getStore } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { updateUserSetting, userInitialized } from './user';

const { dispatch } = getStore();
/**
 * Stays in place for later requests too, until it is called again.
 */
const answer = (status: number, body: object) => {
  globalThis.fetch = async () => new Response(JSON.stringify(body), { status });
};

beforeAll(() => AppReady.getInstance().ready());

// The store is shared by all tests. Without this reset, a title or a `use_metric: true` left by
// one case could decide the next.
beforeEach(() => {
  dispatch({ type: 'clear-user-feedback' });
  dispatch(userInitialized({ id: 12, use_metric: false, track_athlete_onboarding: { a: '2026-01-01' } }));
});

test.each([
  ['saved', 200, { id: 12 }, 'Setting Saved', true],
  ['refused', 400, { status: 400 }, 'Whoops', false],
  ['met by maintenance', 503, {}, 'Whoops', false],
])(
  'a setting that was %s is told of, and shows what the server has',
  async (_, status, reply, title, value) => {
    answer(status, reply);
    await dispatch(updateUserSetting('use_metric', true));
    expect(getState().userFeedback?.title).toBe(title);
    expect(getState().user.use_metric).toBe(value);
  },
);

// `toMatchObject` looks only at the fields named here, so the rest of the record may differ.
test('settings and onboarding steps are added to those that are there', () => {
  dispatch({ type: 'update-altivo-settings', settings: { isStreaksEnabled: true } });
  dispatch({ type: 'update-altivo-settings', settings: { isNutritionEnabled: false } });
  dispatch({ type: 'update-athlete-onboarding', key: 'b', value: '2026-02-02' });
  expect(getState().user).toMatchObject({
    altivoAccess: { settings: { isStreaksEnabled: true, isNutritionEnabled: false } },
    track_athlete_onboarding: { a: '2026-01-01', b: '2026-02-02' },
  });
});
