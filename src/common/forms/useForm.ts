import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useRef, useState } from 'react';
import { alertFailure, reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import { showAlert } from '@/platform/windows/dialog';

/** What is wrong with a value; nothing when it will do. */
type Rule<Values, Value> = (value: Value, values: Values) => string | undefined;

export const required = (text: string) => (text.trim() ? undefined : 'Missing required entry');

type FormOptions<Values> = {
  /** What the fields hold when the form opens. */
  initial: Values;
  rules?: { [Name in keyof Values]?: Rule<Values, Values[Name]> };
  /** Hands the values to the server, and stores what the app keeps of the answer: `onSent` may not come to that. */
  send: (values: Values) => Promise<{ error?: Failure }>;
  /** Where to go on. Not called once the person has left the form. */
  onSent?: (values: Values) => void;
  /** The server's name of a field, where it has another: `{ name: 'full_name' }`. */
  serverNames?: { [Name in keyof Values]?: string };
  /** Names an alert for what belongs to no field: "Account Not Created". */
  failureTitle: string;
};

/**
 * A form: its fields, what is wrong with them, and sending it once. Errors show from the first attempt on; what the
 * server says of a field shows under it until the field is edited, all else in an alert. What was typed stays. Whoever has
 * left the form by then gets a message that does not interrupt them.
 */
export function useForm<Values extends object>(options: FormOptions<Values>) {
  type Name = keyof Values & string;
  const { initial, rules = {}, serverNames = {}, failureTitle } = options;
  const [values, setValues] = useState(initial);
  const [refusals, setRefusals] = useState<{ [Name in keyof Values]?: string }>({});
  const [hasTried, setHasTried] = useState(false);
  const [holdUp, setHoldUp] = useState<{ name: Name; attempt: number }>();
  const [isSending, setIsSending] = useState(false);
  // Not a state: a second tap may come before the button has been drawn as busy.
  const isUnderWay = useRef(false);
  const isShown = useIsShown();
  const screen = use(NavigationContext);
  const dispatch = useAppDispatch();

  const names = Object.keys(initial) as Name[];
  const mistakeIn = (name: Name) =>
    (rules as { [Name in keyof Values]?: Rule<Values, Values[Name]> })[name]?.(values[name], values);
  const errorOf = (name: Name) => (hasTried ? (mistakeIn(name) ?? refusals[name]) : undefined);

  const attentionTo = (name: Name) => (holdUp?.name === name ? holdUp.attempt : 0);
  const drawAttentionTo = (name: Name) => setHoldUp((last) => ({ name, attempt: (last?.attempt ?? 0) + 1 }));

  function set<Key extends Name>(name: Key, value: Values[Key]) {
    setValues((current) => ({ ...current, [name]: value }));
    setRefusals((current) => ({ ...current, [name]: undefined }));
  }

  function showFailure(failure: Failure) {
    if (failure.reason === 'signedOut') return;
    const messages = (failure.reason === 'refused' && failure.fields) || {};
    const nameOnServer = (name: Name) => (serverNames as { [name: string]: string })[name] ?? name;
    const known = names.filter((name) => messages[nameOnServer(name)]);
    setRefusals(
      Object.fromEntries(known.map((name) => [name, messages[nameOnServer(name)]])) as typeof refusals,
    );
    if (!isShown.current || screen?.isFocused() === false) {
      dispatch(reportFailure(failureTitle, failure));
      return;
    }
    if (known[0]) drawAttentionTo(known[0]);
    const shown = known.map(nameOnServer);
    const others = Object.keys(messages).filter((name) => !shown.includes(name));
    if (others.length > 0) showAlert(failureTitle, others.map((name) => messages[name]).join('\n'));
    else if (known.length === 0) alertFailure(failureTitle, failure);
  }

  async function submit() {
    setHasTried(true);
    if (isUnderWay.current) return;
    const mistaken = names.find(mistakeIn);
    if (mistaken) return drawAttentionTo(mistaken);
    isUnderWay.current = true;
    setIsSending(true);
    setRefusals({});
    const { error } = await options.send(values);
    isUnderWay.current = false;
    setIsSending(false);
    if (error) return showFailure(error);
    if (!isShown.current) return;
    // If the form stays open for another entry, its empty fields show no errors yet.
    setHasTried(false);
    options.onSent?.(values);
  }

  return {
    values,
    set,
    errorOf,
    /** For `useAttention`: what is wrong is told of one field at a time, the first one. */
    attentionTo,
    isSending,
    submit,
    /** For a `FormInputField`: `<FormInputField label="Email" {...form.field('email')} />`. */
    field: (name: { [Key in Name]: Values[Key] extends string ? Key : never }[Name]) => ({
      value: values[name] as string,
      onChangeText: (text: string) => set(name, text as Values[typeof name]),
      hasError: errorOf(name) !== undefined,
      errorText: errorOf(name) ?? '',
      attention: attentionTo(name),
    }),
  };
}

function useIsShown() {
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return isShown;
}
