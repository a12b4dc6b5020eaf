/** An answer `{"status":…,"message":…}`. 403 is for dead sessions only: it signs the person out. */
export class Refusal extends Error {
  readonly status: number;

  constructor(status: 400 | 401 | 403 | 404 | 409 | 413 | 429 | 501 | 503, message: string) {
    super(message);
    this.status = status;
  }
}

/** Refused input whose messages stand under the form's fields: HTTP 400 and `[{"email":"…"}]`. */
export class RefusedFields extends Error {
  readonly fields: Record<string, string>;

  constructor(fields: Record<string, string>) {
    super('Refused fields');
    this.fields = fields;
  }
}

/** No such record, or not for this caller: both look the same from outside. */
export const notFound = () => new Refusal(404, 'Not found');

/** `found(db.get…)`: the record, or the answer 404. */
export function found<Row>(row: Row | undefined): Row {
  if (row === undefined) throw notFound();
  return row;
}

/** For what is due every hour. Where it fails it is tried again the next time, and the others need not wait for that. */
export function tryEach<Item>(items: Item[], work: (item: Item) => void) {
  for (const item of items) {
    try {
      work(item);
    } catch (error) {
      console.error('This is tried again in an hour:', error);
    }
  }
}
