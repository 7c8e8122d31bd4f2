/*
 * Checks that a step of 0 leaves an emptied field alone, but pulls the count from 5 down to 2 once
 * the most drops.
 */
import { expect, it } from 'vitest';
import { TextInput } from '../../engine';
import { CountPicker } from './CountPicker';

it('leaves a number that is just being typed alone when the most is looked at again, unless it is too much', () => {
  const input = new TextInput();
  let most = 9;
  const picker = new CountPicker(input, () => most);
  picker.step(4);
  input.text = '';
  picker.step(0);
  expect(input.text).toBe('');
  most = 2;
  picker.step(0);
  expect([input.text, picker.count]).toEqual(['2', 2]);
});
