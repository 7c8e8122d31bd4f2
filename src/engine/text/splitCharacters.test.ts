/*
 * Checks that joined emoji and combining marks stay whole, while an endless joined sequence is cut
 * to under 100 code units, its rest dropped.
 */
import { expect, it } from 'vitest';
import { splitCharacters } from './splitCharacters';

const FAMILY = '👩🏽\u200d👩🏽\u200d👧🏽\u200d👦🏽';

it('takes a face of many parts for one character, but none without an end', () => {
  expect(splitCharacters(`灯${FAMILY}e\u0301`)).toEqual(['灯', FAMILY, 'e\u0301']);
  const [endless = '', ...more] = splitCharacters(Array(16_000).fill('👩').join('\u200d'));
  expect([endless.length < 100, more]).toEqual([true, []]);
});
