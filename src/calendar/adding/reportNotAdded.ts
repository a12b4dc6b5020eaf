import { explain } from '@/core/feedback';
import type { Failure } from '@/core/server/ask';
import { showAlert } from '@/platform/windows/dialog';

/** A dialog, for it is seen over an open picker. */
export function reportNotAdded(title: string, failure: Failure, added = 0, count = 1) {
  const outcome =
    added === 0 ? `${title} was not added.` : `${title} was added to ${added} of ${count} calendars.`;
  showAlert('Not Added', `${outcome} ${explain(failure)}`);
}
