/*
 * Opens the editor and its thumb once and scrolls that page in each measurement, so opening it
 * stays out of the frames.
 */
import { openEditor } from './tools/openEditor.ts';
import { longestFrame, thumbOf } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while scrolling an editor of 160 exercises',
  unit: 'ms',
  aim: 50,
  account: 'coach',
  async prepare(phone) {
    const { page } = await openEditor(phone);
    return { page, scroll: await thumbOf(page) };
  },
  measure: ({ page, scroll }) => longestFrame(page, scroll),
});
