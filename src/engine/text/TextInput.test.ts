import { expect, test } from 'vitest';
import { TextInput } from './TextInput';

// Without a browser a Chinese character is as wide as the font size; a line is 1.45 as high.
test('a field that grows keeps its lower edge', () => {
  const input = Object.assign(new TextInput(), { fontSize: 20, width: 132, height: 60, y: 500, grows: true });
  const place = (text: string) => {
    input.text = text;
    return [input.y, input.height];
  };
  expect(place('桃李春风')).toEqual([500, 60]);
  expect(place('桃李春风一杯酒')).toEqual([471, 89]);
  expect(place('')).toEqual([500, 60]);
});
