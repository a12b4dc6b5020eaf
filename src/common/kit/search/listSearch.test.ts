/*
 * Runs `searchList` over small lists and compares the titles it returns, order included.
 */
import { searchList } from './listSearch';

const titled = (titles: string[]) => titles.map((title) => ({ title }));

// Each row holds the search text, the titles to search and those expected. For "squat", the equal
// title has distance 0, titles that start or end with it 1, and "Overhead Squat Hold" 2. Ties go
// by character code, so "air squat" follows "Zercher Squat".
test.each([
  ['b', ['Bench Press', 'KB Swing', 'Sumo Deadlift'], ['Bench Press']],
  [
    'squat',
    ['air squat', 'Overhead Squat Hold', 'Zercher Squat', 'Squats', 'Row', 'Squat'],
    ['Squat', 'Squats', 'Zercher Squat', 'air squat', 'Overhead Squat Hold'],
  ],
  [' varsity ', ['Junior Varsity', 'Varsity', 'Rowers'], ['Varsity', 'Junior Varsity']],
  [' ', ['Row', 'Bike'], ['Row', 'Bike']],
  ['t-bar', ['T Bar Row', 'T-Bar Row', 'Bar Muscle-Up'], ['T Bar Row', 'T-Bar Row']],
  ['kb swing', ['Kettlebell Swing', 'KB Swing'], ['KB Swing', 'Kettlebell Swing']],
  ['kettlebell swing', ['KB Swing', 'Kettlebell Swing'], ['Kettlebell Swing', 'KB Swing']],
  ['DB bench', ['Dumbbell Bench Press', 'Barbell Bench Press'], ['Dumbbell Bench Press']],
  ['dumb bell row', ['DB Row', 'Seated Row'], ['DB Row']],
  ['rdl', ['Romanian Deadlift', 'Deadlift', 'Single-Leg RDL'], ['Single-Leg RDL', 'Romanian Deadlift']],
  ['row', ['Rowing', 'Rower Sprint', 'Bike'], ['Rowing', 'Rower Sprint']],
])('"%s" finds the closest first', (text, titles, found) => {
  expect(searchList(text, titled(titles)).map(({ title }) => title)).toEqual(found);
});
