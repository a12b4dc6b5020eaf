/*
 * Reads four nutrients of a day from the phone's health store and passes complete results on to
 * the server. First the stored user id tells whether this user has connected the device; a match,
 * or a newly granted permission, sets off the first reading. Later ones follow when the calendar
 * has loaded or the app comes to the foreground. All of them go through fetchNutritionData, which
 * does nothing until connection and user are known.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { createOrUpdateUserNutrition } from '@/calendar/api';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { console } from '@/core/logger';
import { ACTIONS } from '@/core/user/user';
import { useUserId } from '@/core/user/useUserId';
import type { HealthStore } from '@/platform/services/HealthStore';
import { getItem, setItem } from '@/platform/storage/storage';

/** Holds the id of the user who has connected this device: another one who signs in here must not get that person's food. */
const CONNECTED_KEY = 'nutritionDeviceConnected';

/**
 * These names serve both as arguments for the health store and as keys of the values, so the two
 * have to agree.
 */
const KINDS = ['energy', 'protein', 'carbohydrates', 'fat'] as const;

const formatTime = (time: Date) =>
  time.toLocaleTimeString('en-US', { hour: '2-digit', minute: '2-digit', hour12: true });

/** What the user ate on a day, "YYYY-MM-DD", as the phone's health store has it; the server is told. */
export function useNutritionCard(date: string, healthStore: HealthStore) {
  const dispatch = useAppDispatch();
  const isOn = useFeatureFlag();
  const userId = useUserId();
  /** Unknown at first. */
  const [hasNutritionDeviceConnected, setHasNutritionDeviceConnected] = useState<boolean>();
  // Stays true until a first reading ends; without a connected device it therefore does not turn
  // false.
  const [isLoading, setIsLoading] = useState(true);
  const [lastUpdatedAt, setLastUpdatedAt] = useState('');
  const [values, setValues] = useState({ energy: 0, protein: 0, carbohydrates: 0, fat: 0 });

  async function fetchNutritionData() {
    // The foreground event gets here directly, without the check in the effect below, so the guard
    // is needed.
    if (!hasNutritionDeviceConnected || !userId) return;
    setIsLoading(true);
    // The time at which the reading starts, for example "02:05 PM".
    setLastUpdatedAt(formatTime(new Date()));
    const { startDate, endDate } = createDateRange(date);
    // Starts from the figures shown so far, so a nutrient that cannot be read, or adds up to 0,
    // keeps its earlier one.
    const next = { ...values };
    let isComplete = true;
    // One nutrient after the other, each with its own catch: a failure costs that nutrient and not
    // the rest.
    for (const kind of KINDS) {
      try {
        const sum = accumulateNutritionValues(await healthStore.readSamples(kind, startDate, endDate));
        if (sum > 0) next[kind] = sum;
      } catch (error) {
        console.warn('Nutrition was not read', kind, error);
        isComplete = false;
      }
    }
    // Set together after the loop, so the card does not show a half-read day; the request below no
    // longer holds up the display.
    setValues(next);
    setIsLoading(false);

    const hasData = KINDS.some((kind) => next[kind] > 0);
    // A partial reading would put too low a day on the server, and four zeros say nothing about
    // what was eaten.
    if (!isComplete || !hasData || !isOn(FEATURES.MOBILE_PERSIST_USER_NUTRITION_V1)) return;
    const { energy: calories, protein, carbohydrates, fat: totalFat } = next;
    const report = { date, protein, totalFat, carbohydrates, calories };
    // A failed report ends in a warning; the figures on screen stay, and the next complete reading
    // sends them again.
    await createOrUpdateUserNutrition(userId, report).catch(console.warn);
  }

  async function requestAuthorization() {
    try {
      await healthStore.requestAuthorization();
      // Comes before the state changes: if permission or storing fails, the card keeps offering
      // the connection.
      await setItem(CONNECTED_KEY, String(userId));
    } catch (error) {
      console.warn('Error requesting HealthKit authorization:', error);
      return;
    }
    dispatch({
      type: ACTIONS.UPDATE_HAS_SEEN_APPLE_HEALTH_PERMISSIONS_PROMPT,
      hasSeenAppleHealthPermissionsPrompt: true,
    });
    // Triggers the effect below, which does the first reading; calling it from here would still
    // see the old, unconnected state.
    setHasNutritionDeviceConnected(true);
  }

  useEffect(() => {
    // A failed lookup yields undefined, which matches no id, so it counts as not connected and the
    // unknown state still ends.
    getItem(CONNECTED_KEY)
      .catch((error) => console.warn('Error getting nutritionDeviceConnected:', error))
      .then((connectedUser) => setHasNutritionDeviceConnected(connectedUser === String(userId)));
  }, [userId]);

  // Lets the effect use the current date, user and values without running again whenever one of
  // them changes.
  const refresh = useEffectEvent(fetchNutritionData);
  const calendarLoadedAt = useAppSelector(({ training }) => training.lastLoadedTimestamp);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a refresh of the calendar is one of this card, too
  useEffect(() => {
    if (hasNutritionDeviceConnected) refresh();
  }, [hasNutritionDeviceConnected, calendarLoadedAt]);
  useForegroundEvent(fetchNutritionData);

  return { ...values, hasNutritionDeviceConnected, isLoading, lastUpdatedAt, requestAuthorization };
}

/** Whole units of all samples together. */
export const accumulateNutritionValues = (samples: { value?: number }[] = []) =>
  Math.round(samples.reduce((sum, { value = 0 }) => sum + value, 0));

/** A day, "YYYY-MM-DD", from its first to its last moment where the device is. */
export function createDateRange(date: string) {
  // The month counts from 0, so "2024-03-05" becomes 2024, 2, 5. Passing the string to Date
  // instead would mean midnight in UTC, which is still the day before in zones west of it.
  const [year, month, day] = date.split('-').map(Number);
  return {
    startDate: new Date(year, month - 1, day),
    endDate: new Date(year, month - 1, day, 23, 59, 59, 999),
  };
}
