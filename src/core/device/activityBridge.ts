/*
 * Passes account, team and workout events on to native code as strings, and does nothing in a
 * build without the module.
 */
import { NativeModules } from 'react-native';

type Value = string | number;

/** A native module that a build may bring along. The functions below tell it what happens in the app. */
const bridge: Record<string, (...details: unknown[]) => void> | undefined = NativeModules.ActivityBridge;

/**
 * Only the module is optional, not its methods: where it exists, a name that it lacks throws.
 * Values go by position, so `logInSuccess(12, 'a')` arrives as '12', 'a'.
 */
const tell =
  (method: string) =>
  (...values: Value[]) =>
    bridge?.[method](...values.map(String));

export const setUserInfo: (...values: [Value, Value, Value]) => void = tell('setUserInfo');
export const logInSuccess: (...values: [Value, Value]) => void = tell('logInSuccess');
export const logInFailure: (value: Value) => void = tell('logInFailure');
export const signup: (...values: [Value, Value, Value]) => void = tell('signup');
export const enterWorkoutSession: (...values: [Value, Value]) => void = tell('enteredWorkoutSession');
export const exitedWorkoutSession: (...values: [Value, Value]) => void = tell('exitedWorkoutSession');
export const completedWorkoutSession: (...values: [Value, Value]) => void = tell('completedWorkoutSession');

/**
 * Does not go through `tell`, whose `String` would turn the object into '[object Object]'.
 */
export const addedTeamOrProgram = (id: Value, title: string, accessCode: string) =>
  bridge?.addedTeamOrProgram(String(id), { title, accessCode });
