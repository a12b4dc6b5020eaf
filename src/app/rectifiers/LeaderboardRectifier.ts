import { getFilterArgumentsFromState, getLeaderboardData } from '@/leaderboard/loading';
import { BaseRectifier } from './BaseRectifier';

/** Loads the block leaderboards of the session that is opened, and again when a filter changes. */
export class LeaderboardRectifier extends BaseRectifier {
  protected override changed() {
    const { previous } = this;
    const state = this.getState();
    this.previous = state;
    const wanted = getFilterArgumentsFromState(state);
    if (BaseRectifier.diff(getFilterArgumentsFromState(previous), wanted)) {
      this.load(getLeaderboardData(wanted));
    }
  }
}
