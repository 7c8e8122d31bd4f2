/*
 * Checks filled placeholders, shortened and cut numbers, and dumped messages, with the unit words
 * loaded first.
 */
import { beforeAll, expect, it } from 'vitest';
import { fillLang } from '../data/testing';
import { GameUtil } from './GameUtil';

beforeAll(() => {
  fillLang({ common: ['numberW=万', 'numberY=亿'] });
});

// Inserted text isn't filled again, `$&` stays literal, and a placeholder without a value remains.
it.each([
  ['{0}/{1}', [3, 5], '3/5'],
  ['{0} {0} {2}', ['{1}', 'x'], '{1} {1} {2}'],
  ['$&{0}', ['$1'], '$&$1'],
  ['{0}', [], '{0}'],
])('fills %j with %j', (text, values, expected) => {
  expect(GameUtil.format(text, ...values)).toBe(expected);
});

// Digits are cut, not rounded: 1,234,567 is 123.4567 times 10,000 and shows 123.4.
it.each([
  [999_999, '999999', '999999'],
  [1_000_000, '100万', '100ab'],
  [1_234_567, '123.4万', '123.4ab'],
  [12_345_678, '1234万', '1234ab'],
  [999_999_999, '99999万', '99999ab'],
  [1_234_567_890, '12.3亿', '12.3cd'],
  [100_000_000_000, '1000亿', '1000cd'],
])('shortens %i to %s', (value, words, glyphs) => {
  expect(GameUtil.numberShow(value)).toBe(words);
  expect(GameUtil.numberShowM(value)).toBe(glyphs);
});

// 2.6789 is cut, yet 0.29999999 counts as 0.30.
it.each([
  [1.005, '1.00'],
  [2.6789, '2.67'],
  [0.29999999, '0.30'],
])('cuts %d to %s', (value, text) => {
  expect(GameUtil.toFixed(value, 2)).toBe(text);
});

// Both forms leave out `$typeName`; only the text replaces `voiceData`.
it('dumps a message', () => {
  const message = { $typeName: 'pb.GC_1', id: 5, unit: { voiceData: 'x', hp: [7] } };
  expect(GameUtil.printObj('GC_1:{', message, 1)).toBe(
    'GC_1:{\n   id:5\n   unit:{\n      voiceData:语音数据\n      hp:{\n         0:7\n      }\n   }',
  );
  expect(GameUtil.printObjToJson(message)).toEqual({ id: 5, unit: { voiceData: 'x', hp: [7] } });
});
