import { useEffect, useState } from 'react';

/** Returns null for a valid value, else what is wrong with it. */
export type Validator = (value: string) => string | null;

/** A text field that validates itself whenever its text or its validator changes. */
export function useValidatedField(validator: Validator, initialValue = '') {
  const [value, setValue] = useState(initialValue);
  const [isValid, setIsValid] = useState(false);
  const [errorMessage, setErrorMessage] = useState<string | null>(null);

  useEffect(() => {
    const message = validator(value);
    setIsValid(message === null);
    setErrorMessage(message);
  }, [validator, value]);

  return [value, setValue, isValid, setIsValid, errorMessage] as const;
}
