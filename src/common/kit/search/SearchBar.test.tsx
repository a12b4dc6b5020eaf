import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { SearchBar } from './SearchBar';

let clearElsewhere = () => {};

function Search() {
  const [terms, setTerms] = useState('row');
  clearElsewhere = () => setTerms('');
  return (
    <>
      <SearchBar placeholder="Search" value={terms} onChangeText={setTerms} clearSearch={clearElsewhere} />
      <Text>Results for “{terms}”</Text>
    </>
  );
}

test('the field and what is searched for stay the same, however the search is changed', () => {
  render(<Search />);
  const field = screen.getByLabelText<HTMLInputElement>('Search');
  const type = (value: string) => fireEvent.change(field, { target: { value } });
  const expectBoth = (text: string) => {
    expect(field.value).toBe(text);
    screen.getByText(`Results for “${text}”`);
  };
  expectBoth('row');

  type('squat');
  expectBoth('squat');
  act(clearElsewhere);
  expectBoth('');

  // The letter is still on its way to the results.
  act(() => {
    type('b');
    fireEvent.click(screen.getByLabelText('Clear search'));
  });
  expectBoth('');
  type('bench');
  expectBoth('bench');

  // A letter typed right after the field was emptied stays when the results for the empty field are drawn.
  act(() => {
    type('');
    field.value = 'r';
  });
  screen.getByText('Results for “”');
  expect(field.value).toBe('r');
});
