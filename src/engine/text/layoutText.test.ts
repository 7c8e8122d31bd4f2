/*
 * Feeds hand-made runs to `layoutText` and checks where lines break, how large they are and where
 * their spans stand. No control, stage or clock takes part, so the numbers follow from the font
 * size and the rules alone.
 */
import { expect, test } from 'vitest';
import { isText, layoutText, type Run, type TextRules } from './layoutText';

// Without a browser a Chinese character is as wide as the font size, any other half as wide.
const SIZE = 20;
const rules: TextRules = { maxWidth: Infinity, align: 'left', leading: 0, letterSpacing: 0, scale: 1 };

function run(text: string, fontSize = SIZE): Run {
  return { text, fontSize, color: '#000', bold: false, font: '', stroke: 0, strokeColor: '#000', href: '' };
}

function linesOf(text: string, maxWidth: number): string[] {
  // A line may consist of several spans, so they are joined before the words are compared.
  return layoutText([run(text)], { ...rules, maxWidth }).lines.map((line) =>
    line.spans.map((span) => span.text).join(''),
  );
}

// In the first case three characters fit, which would leave the seventh alone; the line above has
// three, enough to give one away. The last character of the second case stays alone, since taking
// a digit over would tear the number.
test.each([
  ['between Chinese characters', '江湖夜雨十年灯', 60, ['江湖夜', '雨十', '年灯']],
  ['not inside a word or number', '重12,400斤', 70, ['重', '12,400', '斤']],
  ['at blanks, which fall away', 'the quick fox', 50, ['the', 'quick', 'fox']],
  ['inside a word that is too long', '长abcdefgh', 40, ['长', 'abcd', 'efgh']],
  ['not before a closing mark', '江湖，夜雨', 40, ['江', '湖，', '夜雨']],
  ['not behind an opening mark', '江「湖」', 60, ['江', '「湖」']],
  ['at every character of a narrow column', '夜，雨', 20, ['夜', '，', '雨']],
  ['at line feeds, the last of which opens no line', '江\n\n湖\n', 100, ['江', '', '湖']],
  ['never inside a composed character', '👨‍👩‍👧👨‍👩‍👧', 20, ['👨‍👩‍👧', '👨‍👩‍👧']],
])('breaks lines %s', (_name, text, width, lines) => {
  expect(linesOf(text, width)).toEqual(lines);
});

test('measures lines, gaps and leading', () => {
  // The gap stands only between characters: 20 + 4 + 20 = 44. The second line starts at 29 + 5 =
  // 34.
  const { width, height, lines } = layoutText([run('江湖\n雨')], { ...rules, leading: 5, letterSpacing: 4 });
  expect({ width, height }).toEqual({ width: 44, height: 29 * 2 + 5 });
  expect(lines.map((line) => line.y)).toEqual([0, 34]);
  expect(lines[0]!.spans.map((span) => span.x)).toEqual([0, 24]);
});

test('aligns lines to the widest', () => {
  const xs = (align: TextRules['align']) =>
    layoutText([run('江湖夜\n雨')], { ...rules, align }).lines.map((line) => line.x);
  expect([xs('left'), xs('center'), xs('right')]).toEqual([
    [0, 0],
    [0, 20],
    [0, 40],
  ]);
});

test('marks in a row share their blank halves', () => {
  // Seven characters would take 140. The comma moves back by 10 to 50, and the bracket behind it
  // by another 10 to 60, which leaves 120.
  const { width, lines } = layoutText([run('「雨」，「灯」')], rules);
  expect(width).toBe(7 * SIZE - SIZE);
  expect(lines[0]!.spans.map(({ text, x }) => [text, x])).toEqual([
    ['「雨」', 0],
    ['，', 50],
    ['「灯」', 60],
  ]);
});

test('the largest part of a line gives its height, pictures included', () => {
  const picture: Run = { src: 'res/a.png', width: 30, height: 70, href: '' };
  const { width, lines } = layoutText([run('江'), run('湖', 40), run('\n雨'), picture], rules);
  expect(width).toBe(60);
  expect(lines.map((line) => line.height)).toEqual([58, 70]);
  expect(lines[1]!.spans.map(({ run, x }) => [isText(run), x])).toEqual([
    [true, 0],
    [false, 20],
  ]);
});
