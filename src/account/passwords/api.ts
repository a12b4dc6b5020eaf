/*
 * Posts the steps of a forgotten password through one shared helper. The key of the secret
 * differs: `forgot_password_secret` for the check, `secret` for the reset.
 */
import { askAgain } from '@/core/server/ask';

const post = (path: string, body: object) =>
  askAgain(`public/v5/users/account/${path}`, { method: 'POST', body, isOpen: true });

export const requestResetPasswordEmail = (email: string) => post('sendResetPasswordEmail', { email });

export const verifyForgotPasswordSecret = (secret: string) =>
  post('verifyForgotPasswordSecret', { forgot_password_secret: secret });

export const resetPassword = (secret: string, password: string) =>
  post('resetPassword', { secret, password });
