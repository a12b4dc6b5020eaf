/*
 * Registers the English texts around the account with `Locale` when the module is first loaded,
 * and exports the names by which they are looked up. The texts cover field labels, buttons and the
 * outcome of saving a setting or resetting a password. A `{1}` in a text is no JavaScript
 * interpolation: it stays in the registered string as the place for a value such as a username.
 * The support address, by contrast, is built in at registration.
 */
import { Locale } from '@/core/locale';

/**
 * Must stand above `KEYS`, whose password reset failure text reads it while the table is being
 * built; declared below, it would throw a ReferenceError on load. The fallback applies only when
 * the variable is undefined, so one set to an empty string is used as it is. Expo writes variables
 * with the `EXPO_PUBLIC_` prefix into the app bundle, so the value is readable by whoever has the
 * app, and changing it takes a new bundle.
 */
export const SUPPORT_EMAIL = process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'support@vantorix.example';

/**
 * Names of the account texts, for `Locale.translate`. They cover all forms of the account, though some forms have their own
 * texts by now. New texts stand in the component that shows them.
 */
export const KEYS = Locale.addKeys({
  USER_CANCEL_BUTTON: 'Cancel',
  USER_CONFIRM_BUTTON: 'Confirm',
  USER_COUNTRY_LABEL: 'Country',
  USER_COUNTRY_UPDATE_FAILED: 'Country update failed',
  USER_INVALID_EMAIL_ADDRESS_CONFLICT_PROMPT:
    'Looks like that email address is already in use by another account. Please send support a message to resolve this issue.',
  USER_INVALID_EMAIL_ADDRESS_CONFLICT_TITLE: 'Email Address Conflict',
  USER_INVALID_EMAIL_ADDRESS_PROMPT: 'Please check the email address you entered and make sure it is valid',
  USER_INVALID_EMAIL_ADDRESS_TITLE: 'Email Address Invalid',
  USER_INVALID_USERNAME_BLANK_PROMPT: "Your username can't be left blank.",
  USER_INVALID_USERNAME_PROMPT: 'Usernames must start with a letter and contain only numbers and letters.',
  USER_INVALID_USERNAME_TITLE: 'That username is invalid',
  USER_PASSWORD_RESET_BUTTON_TITLE: 'Reset Password',
  USER_PASSWORD_RESET_FAILURE_MESSAGE: `Hmmm... we're sorry, something went wrong trying to reset the password of {1}...Please try again or if the problem persists, contact ${SUPPORT_EMAIL}.`,
  USER_PASSWORD_RESET_FAILURE_TITLE: 'Password Reset Failed...',
  USER_PASSWORD_RESET_INITIATED: 'Sending reset password email to {1}...',
  USER_PASSWORD_RESET_REQUEST_SUCCESS: 'Successfully sent reset password email to {1}!',
  USER_PASSWORD_RESET_TITLE: 'Password Reset',
  USER_SELECT_DATE_BUTTON: 'Select Date',
  USER_SETTINGS_CENTIMETER_UNIT_LABEL: 'cm',
  USER_SETTINGS_EMAIL_SAVE_SUCCESS_PROMPT: 'Your email address has been updated.',
  USER_SETTINGS_EMAIL_SAVE_SUCCESS_TITLE: 'Email Address Updated',
  USER_SETTINGS_GENDER_LABEL: 'Gender',
  USER_SETTINGS_HEIGHT_LABEL: 'Height',
  USER_SETTINGS_HEIGHT_PLACEHOLDER: 'Enter your height here.',
  USER_SETTINGS_KILOGRAM_UNIT_LABEL: 'kg',
  USER_SETTINGS_POUND_UNIT_LABEL: 'lbs',
  USER_SETTINGS_SAVE_ERROR_PROMPT:
    'Looks like something went wrong when saving. Please try again or send support a message to resolve this issue.',
  USER_SETTINGS_SAVE_ERROR_TITLE: 'Whoops',
  USER_SETTINGS_SAVE_SUCCESS_PROMPT: 'Your settings have been saved.',
  USER_SETTINGS_SAVE_SUCCESS_TITLE: 'Setting Saved',
  USER_SETTINGS_USERNAME_SAVE_SUCCESS_PROMPT: 'Your username has been updated.',
  USER_SETTINGS_USERNAME_SAVE_SUCCESS_TITLE: 'Username Updated',
  USER_SETTINGS_WEIGHT_LABEL: 'Weight',
  USER_SETTINGS_WEIGHT_PLACEHOLDER: 'Enter your weight here.',
  USER_SETTINGS_YOUR_GENDER: 'Your Gender',
  USER_USERNAME_CONFLICT_PROMPT: 'Please choose another username, someone already snagged {1}.',
  USER_USERNAME_CONFLICT_TITLE: 'Username already in use.',
  USER_YOUR_USER_COUNTRY_LABEL: 'YOUR COUNTRY',
  USER_DONE_BUTTON: 'Done',
});
