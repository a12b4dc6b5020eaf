/**
 * Replaces the global fetch with one that records each call and answers from memory. A call is
 * known by its method and path, such as "GET user/mobile"; answers queued under that key win over
 * the usual ones.
 */
type Answer = {
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  /** What the answer waits for. */
  after?: Promise<unknown>;
  /**
   * The call is recorded, but its caller sees a network failure.
   */
  isLost?: boolean;
};
type Call = { call: string; token?: string; body?: string };

const user = (id: number) => ({
  id,
  username: `user${id}`,
  email: `user${id}@example.com`,
  image_avatar: { thumb_full_path: '' },
  track_athlete_onboarding: { mobile_app_onboarding_flow_started_at: '2026-01-01' },
});

const MOBILE = {
  teams: [],
  programs: [],
  roles: [],
  onesignal_push: false,
  date_created: '2026-01-01',
  onetoone: [],
  orgIds: [],
};

/** Stands in for `fetch`: a signed-in user who lacks nothing, and what a test puts in place of an answer. */
export function fakeServer() {
  const calls: Call[] = [];
  const answers = new Map<string, Answer[]>();
  let isReachable = true;

  // The first match wins, so the order matters: "GET v5/calendars/teams/7" also fits the broad
  // pattern near the end, which would give it a bare list.
  const usual = (call: string): unknown => {
    if (/^GET v5\/users\/\d+$/.test(call)) return user(Number(call.split('/').pop()));
    if (call === 'GET user/mobile') return MOBILE;
    if (call.endsWith('/coachAthleteTeam')) return { id: 900, title: 'Own', logo: null };
    if (call.startsWith('GET v5/calendars/teams/')) return { programWorkouts: [] };
    if (call.endsWith('/features')) return { features: { mobile_streaks_v1: true } };
    if (call === 'GET 1.0/athlete/userlicense') {
      return { licenses: { team: [], teamShare: [], coach: [], org: [], unlicensed: [] } };
    }
    if (call === 'GET 2.0/athlete/workingMax') return [{ exercise_id: 9, value: 225 }];
    if (/programs|reactions|settings|range|surveys|teams|athletes|invites/.test(call)) return [];
    return {};
  };

  globalThis.fetch = async (address, { method = 'GET', headers, body }: RequestInit = {}) => {
    // Thrown before recording, so calls made while cut off do not show up in calls.
    if (!isReachable) throw new TypeError('Failed to fetch');
    // The query is left out of the key.
    const call = `${method} ${new URL(String(address)).pathname.slice(1)}`;
    const token = (headers as Record<string, string> | undefined)?.['Session-Token'];
    calls.push({ call, token, body: body as string | undefined });
    const queue = answers.get(call) ?? [];
    // The last of the given answers also serves all later calls.
    const answer = (queue.length > 1 ? queue.shift() : queue[0]) ?? { body: usual(call) };
    // Awaited before the loss is decided, so an answer can be late and then still fail.
    await answer.after;
    if (answer.isLost) throw new TypeError('Failed to fetch');
    // A given body wins. With only a status, say 500, the body is {"status":500}; with neither,
    // the usual body goes out with 200.
    return new Response(
      JSON.stringify(answer.body ?? (answer.status ? { status: answer.status } : usual(call))),
      { status: answer.status ?? 200, headers: answer.headers },
    );
  };

  return {
    calls,
    callsOf: (call: string) => calls.filter((made) => made.call === call),
    /** One answer after the other, for a call such as "GET user/mobile". */
    answer: (call: string, ...inTurn: Answer[]) => void answers.set(call, inTurn),
    cut: () => {
      isReachable = false;
    },
    reset: () => {
      // Emptied in place, because tests hold this same array.
      calls.length = 0;
      answers.clear();
      isReachable = true;
    },
  };
}
