import { Type } from '@fastify/type-provider-typebox';
import type { UserRow } from '../tables.ts';
import { dayIn } from './dates.ts';

/** What calls send, for the schemas of the routes. Values of paths and queries are converted, bodies never. */
export const Id = Type.Integer({ minimum: 1, maximum: 4_294_967_294 });
/** Far from the ends of the calendar, so that a program still fits behind any day. */
export const Day = Type.String({ format: 'date', pattern: '^(19|2[01])' });
/** Each id once. `uniqueItems` would need minutes to name all repeated ones of a long list. */
export const DistinctIds = (maxItems: number) =>
  Type.Refine(
    Type.Array(Id, { maxItems }),
    (ids) => new Set(ids).size === ids.length,
    () => 'must not have duplicate items',
  );
/** The days of a query, both included. */
export const DayRange = Type.Object({ startDate: Type.Optional(Day), endDate: Type.Optional(Day) });

/** Without days it is the person's today. */
export function daysOf({ startDate, endDate }: Type.Static<typeof DayRange>, { time_zone }: UserRow) {
  const today = dayIn(time_zone);
  return { startDate: startDate ?? today, endDate: endDate ?? today };
}

/** Epoch seconds. Milliseconds, sent by mistake, are far above the maximum and refused. */
export const Moment = Type.Number({ minimum: 0, maximum: Date.UTC(2200, 0) / 1000 });

export const Text = Type.String({ maxLength: 10_000 });
export const Line = Type.String({ maxLength: 500 });

/** The app sends flags as booleans, as numbers and as the texts "1" and "0". Read them with `isOn`. */
export const Switch = Type.Union([
  Type.Boolean(),
  Type.Literal(0),
  Type.Literal(1),
  Type.Literal('0'),
  Type.Literal('1'),
]);

type SwitchValue = Type.Static<typeof Switch>;

/** A flag that was not sent stays undefined. */
export const isOn = <Value extends SwitchValue | undefined>(value: Value) =>
  (value === undefined ? undefined : value === true || Number(value) === 1) as
    | boolean
    | (undefined extends Value ? undefined : never);

/** `[1,2]` or `1,2` in a query. */
export const IdList = Type.String({ pattern: '^\\[?(\\d+(,\\d+)*)?\\]?$', maxLength: 20_000 });

export const idsOf = (list: string) => (list.match(/\d+/g) ?? []).map(Number);
