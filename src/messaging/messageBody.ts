/** A session that travels with a message: enough to load it again on another device. */
export type SessionPreviewData = {
  type: 0;
  sessionId: number;
  programWorkoutId: number;
  athleteId: number;
  teamId: number;
  /** "YYYY-MM-DD". */
  date: string;
};

type Attached = { gif?: string; session?: SessionPreviewData };

const GIF = 'GIF: ';
const SESSION = 'META: ';

/** A GIF or a session has no field of its own: it stands behind the text. */
export function writeBody(text: string, { gif, session }: Attached = {}) {
  // When somebody types "GIF: " or "META: ", these are words and no marker: a non-breaking blank looks the same and is none.
  const typed = text.replace(/(GIF|META): /g, '$1:\u00a0');
  if (gif) return typed + GIF + gif;
  return session ? typed + SESSION + JSON.stringify(session) : typed;
}

const IDS = ['sessionId', 'programWorkoutId', 'athleteId', 'teamId'] as const;

/** Checks what it reads: anybody can write anything into a message, and these ids become parts of addresses. */
function parseSession(text?: string): SessionPreviewData | undefined {
  // Most messages have no session, and letting `JSON.parse` fail for each of them would take long.
  if (text === undefined) return undefined;
  try {
    const session = JSON.parse(text);
    const isWhole = session?.type === 0 && IDS.every((id) => Number.isSafeInteger(session[id]));
    return isWhole && /^\d{4}-\d\d-\d\d$/.test(session.date) ? session : undefined;
  } catch {
    return undefined;
  }
}

/** What does not read as an attachment is text. */
export function readBody(content: string): Attached & { text: string } {
  const gif = content.split(GIF)[1];
  const session = parseSession(content.split(SESSION)[1]);
  const isGif = /^https?:\/\/\S+$/.test(gif ?? '');
  if (!session && !isGif) return { text: content };
  const text = content.split(GIF)[0].split(SESSION)[0];
  return session ? { text, session } : { text, gif };
}

/** Whether the file that came with a message is a video, judged by its address. */
export const isVideo = (file: string) => /\.(mov|mp4)/i.test(file);

const LONGEST = 30;

/** The beginning of a text, which does not end within a character that takes two places, such as an emoji. */
export const shorten = (text: string) =>
  text.length > LONGEST ? `${text.slice(0, LONGEST).replace(/[\ud800-\udbff]$/, '')}...` : text;
