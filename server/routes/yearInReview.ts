import type { YearInReview } from '@/sharing/api';
import type { Routes } from '../frame.ts';
import { dayIn } from '../rules/dates.ts';
import { fileAddress } from '../rules/pictures.ts';
import { averageRecords, yearOf } from '../rules/yearInReview.ts';

/** A person's last whole year of training, to be proud of. */
export const yearInReviewRoutes: Routes = (app, { db }) => {
  // What all athletes did takes longer to find than all the rest, and hardly changes once the year is over.
  const averages = new Map<number, number | null>();

  function averageOf(year: number) {
    const known = averages.get(year);
    if (known !== undefined) return known;
    const records = averageRecords(db, year);
    averages.set(year, records);
    return records;
  }

  app.get('/v5/yearInReview', (request): YearInReview => {
    const { user } = request;
    const year = Number(dayIn(user.time_zone).slice(0, 4)) - 1;
    return {
      year,
      user: {
        firstName: user.name_first,
        lastName: user.name_last,
        avatarUrl: fileAddress(request, user.image),
        units: user.use_metric ? 'kg' : 'lb',
      },
      cards: yearOf(db, user, year, {
        averageOf,
        addressOf: (file) => fileAddress(request, file),
      }),
    };
  });
};
