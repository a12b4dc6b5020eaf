import { useState } from 'react';

const notNullValidator = (value: string) => (value ? null : 'Missing required entry');

/** When a form shows its errors: from the first attempt to submit it. */
export function useFormManager() {
  const [showValidationErrors, setShowValidationErrors] = useState(false);
  return { showValidationErrors, setShowValidationErrors, notNullValidator };
}
