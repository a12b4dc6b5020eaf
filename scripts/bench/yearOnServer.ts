import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The server works out the year in review',
  unit: 'ms',
  aim: 100,
  async measure({ server }) {
    const start = performance.now();
    await server.call('sam', 'GET', 'v5/yearInReview');
    return performance.now() - start;
  },
});
