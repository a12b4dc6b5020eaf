import type { FastifyReply } from 'fastify';
import type { Database } from '../database.ts';
import { now } from './dates.ts';
import { hashOf } from './sessions.ts';

const KEPT_SECONDS = 86_400;

/**
 * Does the work of a call once for its key. A repeat gets the same answer for a day. One that comes while the first
 * call is still at work waits for it. What was refused may be tried again.
 */
export function createRepeats(db: Database) {
  const atWork = new Map<string, Promise<unknown>>();

  return function once(
    userId: number,
    key: string,
    reply: FastifyReply,
    work: () => unknown,
    /** Answers a repeat in place of the first answer. */
    answerRepeat?: () => unknown,
  ): unknown {
    const id = hashOf(`${userId} ${key}`);

    function keep(answer: unknown = {}) {
      if (reply.statusCode === 200) {
        db.run`
          INSERT INTO answered_call (id_hash, user_id, answer, answered_at)
          VALUES (${id}, ${userId}, ${JSON.stringify(answer)}, ${now()})`;
      }
      return answer;
    }

    // The answer is kept in the transaction of the work: there is never one without the other.
    return db.transaction(() => {
      db.run`DELETE FROM answered_call WHERE answered_at <= ${now() - KEPT_SECONDS}`;
      const known = db.get<{ answer: string }>`SELECT answer FROM answered_call WHERE id_hash = ${id}`;
      if (known) return answerRepeat ? answerRepeat() : JSON.parse(known.answer);
      const first = atWork.get(id);
      if (first) {
        const again = () => once(userId, key, reply, work, answerRepeat);
        return first.then(again, again);
      }

      const answer = work();
      if (!(answer instanceof Promise)) return keep(answer);
      const finished = answer.then(keep).finally(() => atWork.delete(id));
      atWork.set(id, finished);
      return finished;
    });
  };
}
