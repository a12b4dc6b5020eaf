import type { RootState } from '@/app/store';
import { outdate } from '@/core/server/serverData';
import { BaseRectifier } from './BaseRectifier';

/** What the server's figures go by: the unit in which they come, and whom a lift is compared with. */
const basisOf = ({ use_metric, weight, gender_enum, date_of_birth }: RootState['user']) => ({
  use_metric,
  pounds: weight?.value,
  gender_enum,
  date_of_birth,
});

/** Has the screens load their figures again when they would come out differently. */
export class FiguresRectifier extends BaseRectifier {
  protected override changed() {
    const { user: before } = this.previous;
    this.previous = this.getState();
    const { user } = this.previous;
    if (user === before || user.id === undefined || user.id !== before.id) return;
    if (BaseRectifier.diff(basisOf(before), basisOf(user))) {
      outdate('Figures', 'Logged', 'WorkingMaxes', 'BlockBoards');
    }
  }
}
