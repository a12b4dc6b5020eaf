import { newSecret } from './sessions.ts';

/** How the service that tells people from programs is reached. */
export type CaptchaService = { verifyAddress: string; secret: string };

const TOKEN_MS = 120_000;

/**
 * Tests the tokens that the service's widget hands out. Without a service this server hands out its own
 * (captchaPages.ts), by the same rules: a token is good for two minutes and for one test.
 */
export function createCaptcha(service?: CaptchaService) {
  const issued = new Map<string, number>();

  return {
    issue() {
      for (const [token, since] of issued) if (Date.now() - since > TOKEN_MS) issued.delete(token);
      const token = newSecret();
      issued.set(token, Date.now());
      return token;
    },

    async isSolved(token: string | undefined) {
      if (!token) return false;
      if (!service) {
        const since = issued.get(token);
        issued.delete(token);
        return since !== undefined && Date.now() - since <= TOKEN_MS;
      }
      const reply = await fetch(service.verifyAddress, {
        method: 'POST',
        body: new URLSearchParams({ secret: service.secret, response: token }),
        signal: AbortSignal.timeout(10_000),
      });
      const { success } = (await reply.json()) as { success?: unknown };
      return success === true;
    },
  };
}
