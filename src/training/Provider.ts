import type { TrainingContext } from './coachContext';

const own: TrainingContext = { type: 0, readonly: false, id: null };

export default class Provider {
  private static readonly only = new Provider();
  private context: TrainingContext = own;

  static getInstance() {
    return Provider.only;
  }

  getContext() {
    return this.context;
  }
}
