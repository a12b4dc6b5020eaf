/*
 * Checks how typed text becomes a whole number, first through `parseWhole` alone, then through a
 * field whose parent holds the number. The second test needs its order, since each step starts
 * from the text and number that the last one left.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { parseWhole, WholeNumberInput } from './WholeNumberInput';

test.each([
  ['', 0],
  ['007', 7],
  ['12.5', 12],
  ['-5', 0],
  ['lb', undefined],
  ['.', undefined],
])('"%s" is read as %s', (text, value) => {
  expect(parseWhole(text)).toBe(value);
});

function Field() {
  const [value, setValue] = useState(80);
  return (
    <>
      <WholeNumberInput aria-label="Weight" value={value} onChangeValue={setValue} />
      <Text onPress={() => setValue(value + 5)}>More</Text>
    </>
  );
}

test('92.5, typed key by key, is 92, and what is chosen by other means shows at once', () => {
  render(<Field />);
  const field = screen.getByLabelText<HTMLInputElement>('Weight');
  const texts = ['', '9', '92', '92.', '92.5'].map((text) => {
    fireEvent.change(field, { target: { value: text } });
    return field.value;
  });
  expect(texts).toEqual(['', '9', '92', '92.', '92.5']);
  fireEvent.click(screen.getByText('More'));
  // The kept text "92.5" reads as 92, which no longer equals 97, so the field shows the number
  // instead.
  expect(field.value).toBe('97');
  fireEvent.change(field, { target: { value: '' } });
  fireEvent.blur(field);
  expect(field.value).toBe('0');
});
