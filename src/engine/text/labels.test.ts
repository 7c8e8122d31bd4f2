/*
 * Drives labels as a scene would, through their properties, frames of the clock and presses of the
 * pointer. A label's own size is read right after a property is set, while boxes, plates,
 * neighbours and pictures get a `clock.step(16)` first. Stage, translations and fonts are shared
 * by the tests: the stage is emptied before each one, and a test that changes the others puts them
 * back.
 */
import { beforeEach, expect, test } from 'vitest';
import { HBox } from '../display/HBox';
import { Image } from '../display/Image';
import { pointer } from '../display/Pointer';
import { stage } from '../display/Stage';
import { setLayoutTexts } from '../layout/texts';
import { clock } from '../time/Clock';
import { fonts } from './fonts';
import { HtmlLabel } from './HtmlLabel';
import { Label } from './Label';

// Without a browser a Chinese character is as wide as the font size, any other half as wide; a line is 1.45 as high.
function label(text: string, props: Partial<Label> = {}): Label {
  return Object.assign(new Label(text), { fontSize: 20 }, props);
}

beforeEach(() => stage.destroyChildren());

test('is as large as its text, at once', () => {
  const text = label('江湖');
  expect([text.width, text.height]).toEqual([40, 29]);
  text.text = '江湖ab\n雨';
  expect([text.width, text.height, text.textHeight]).toEqual([60, 58, 58]);
  text.fontSize = 40;
  expect([text.width, text.textWidth]).toEqual([120, 120]);
  text.text = '';
  expect([text.width, text.height]).toEqual([0, 0]);
});

// `Gói quà` has seven characters of 10 each, hence 70, where the two Chinese ones would give 40:
// the width shows that the translation was measured, though `text` still returns the original.
test('is shown in the language of the pack, and keeps what it was given', () => {
  setLayoutTexts({ 礼包: 'Gói quà' });
  const text = label('礼包');
  expect([text.text, text.width]).toEqual(['礼包', 70]);
  const html = new HtmlLabel('<b>礼包</b>');
  Object.assign(html, { wordWrap: false, fontSize: 20 });
  expect(html.width).toBe(70);
  setLayoutTexts(null);
});

test('wraps at its width and gives its height', () => {
  const text = label('江湖夜雨', { wordWrap: true });
  expect(text.height).toBe(29);
  text.width = 20;
  expect([text.height, text.textWidth, text.width]).toEqual([116, 20, 20]);
});

test('stands in its own size as it is aligned', () => {
  const text = label('江湖', { width: 100, height: 49, align: 'center', valign: 'bottom' });
  // Centred, x is (100 - 40) / 2 = 30, and at the bottom y is 49 - 29 = 20; aligned right, x
  // becomes 100 - 40 = 60.
  expect(text.textPlace).toEqual({ x: 30, y: 20, clip: null });
  text.overflow = 'hidden';
  text.align = 'right';
  expect(text.textPlace).toEqual({ x: 60, y: 20, clip: { x: 0, y: 0, width: 100, height: 49 } });
});

test.each([
  ['a line', { width: 60 }, '江湖夜雨十年'],
  ['wrapped lines', { width: 60, height: 60, wordWrap: true }, '江湖夜雨十年灯江湖夜雨十年灯'],
])('shrinks %s into its size', (_name, props, words) => {
  const text = label(words, { ...props, overflow: 'shrink' });
  expect(text.textWidth).toBeLessThanOrEqual(60);
  expect(text.textHeight).toBeLessThanOrEqual(60);
  // Shorter words must get back to full size, so the scale can't start from the shrunken text.
  text.text = '江湖';
  expect(text.textWidth).toBe(40);
});

test.each([
  ['into its own width', { width: 60 }, 0.75, 1],
  ['in two lines when it would become too small', { width: 44 }, 0.69, 2],
  ['up to what stands beside it', {}, 0.65, 2],
])('a line of another language shrinks %s', (_name, props, least, lines) => {
  // Seven characters make 70. A width of 60 keeps 0.86 of that, enough for one line; 44 would
  // leave 0.63, under the 0.7 below which `fitLine` tries two lines. Without a width, the
  // neighbour at 52 sets the limit.
  const text = stage.addChild(label('nhà mưa', props));
  stage.addChild(label('60', { x: 52 }));
  clock.step(16);
  const { textLayout } = text;
  expect([textLayout.lines.length, textLayout.scale >= least * 0.95]).toEqual([lines, true]);
  expect(textLayout.width).toBeLessThanOrEqual(text.ownWidth ?? 52);
  // What is placed by the text has its natural width.
  if (text.ownWidth === undefined) expect(text.textWidth).toBe(70);
});

test('a name without a blank that would become too small goes on in further lines', () => {
  const name = label('', { fontSize: 30, width: 330, height: 104, overflow: 'shrink' });
  // A letter is 15 wide. 40 of them take 600, and 330 / 600 = 0.55 still gives one line. 60 would
  // need 0.37, less than half, so they wrap: 22 fit into a full-sized line, which makes three
  // lines, and these shrink only until the height holds them.
  const seen = [40, 60, 126].map((letters) => {
    name.text = 'a'.repeat(letters);
    const { width, height, lines, scale } = name.textLayout;
    expect([width <= 330, height <= 104]).toEqual([true, true]);
    return [lines.length, scale > 0.5];
  });
  expect(seen).toEqual([
    [1, true],
    [3, true],
    [4, true],
  ]);
  // Words that can be whole still are.
  name.text = 'nhà mưa '.repeat(16);
  expect(name.textLayout.torn).toBe(false);
});

test('words stay whole in a narrow column, and lie on their side on an upright board', () => {
  // `chương` is 60 wide, so the text must shrink to two thirds or less to keep it whole.
  const column = label('chương trình', { width: 40, wordWrap: true });
  expect(column.textLayout.lines.map(({ spans }) => spans.map(({ text }) => text).join(''))).toEqual([
    'chương',
    'trình',
  ]);
  // Four letters make a line of 40, and on its side that length becomes the height. Chinese
  // characters stand one below the other instead: 2 * 29 = 58.
  const board = label('trời', { width: 20, upright: true });
  expect([board.textLayout.turned, board.height]).toEqual([true, 40]);
  board.text = '江湖';
  expect([board.textLayout.turned, board.height]).toEqual([undefined, 58]);
});

test('an anchor and a box follow the text', () => {
  const box = stage.addChild(new HBox());
  const [first, second] = [box.addChild(label('江湖')), box.addChild(label('雨'))];
  clock.step(16);
  expect(second.x).toBe(40);
  first.text = '江湖夜雨';
  clock.step(16);
  expect(second.x).toBe(80);
  const centred = stage.addChild(label('江湖', { anchorX: 0.5 }));
  // No frame passes before the check: the anchor must follow at once, by half of the new 80.
  centred.text = '江湖夜雨';
  expect(centred.localToGlobal({ x: 0, y: 0 }).x).toBe(-40);
});

test('keeps off the frame of its plate, and a row off its longest', () => {
  const plate = stage.addChild(Object.assign(new Image(), { sliceGrid: '16,16,16,16', width: 100, height: 40 }));
  // Five characters are 100 wide, just the label's width, so only the plate's frame can make them
  // shrink.
  const onPlate = plate.addChild(label('江湖夜雨十', { width: 100, align: 'center' }));
  clock.step(16);
  expect(onPlate.textLayout.width).toBeLessThanOrEqual(76);
  onPlate.text = '江湖';
  clock.step(16);
  expect(onPlate.textLayout.scale).toBe(1);
  const row = stage.addChild(new HBox());
  const [first, second] = [row.addChild(label('江湖夜雨十年灯', { maxWidth: 100 })), row.addChild(label('雨'))];
  clock.step(16);
  expect([first.textLayout.width <= 100, second.x]).toEqual([true, 100]);
});

test('another default font is measured anew', () => {
  const before = fonts.version;
  // Measuring comes first for a reason: `fonts.version` grows only when stored widths are dropped,
  // and Latin letters are stored while Chinese ones count as 1 without an entry.
  expect(label('ab').width).toBe(20);
  const family = fonts.default;
  fonts.default = 'Other';
  expect(fonts.version).toBeGreaterThan(before);
  fonts.default = family;
});

test('takes a press on its characters', () => {
  let clicks = 0;
  const text = stage.addChild(label('江湖'));
  text.on('click', text, () => clicks++);
  for (const x of [30, 50]) {
    pointer.down(x, 10);
    pointer.up(x, 10);
  }
  expect(clicks).toBe(1);
});

test('markup becomes pictures in the text, and links that wrap', () => {
  const text = stage.addChild(new HtmlLabel());
  text.fontSize = 20;
  text.width = 80;
  const links: unknown[] = [];
  let below = 0;
  text.on('link', text, (href: string) => links.push(href));
  stage.on('click', text, () => below++);
  // The first character, the picture and half of the link fill the 80, the rest goes below. So the
  // link covers x from 40 to 80 above and from 0 to 40 below, where the second and third press
  // land.
  text.html = `江<img src='res/a.png' width='20' height='29'/><a href='rank'>夜雨十年</a>灯`;
  expect([text.contentWidth, text.contentHeight]).toEqual([80, 58]);
  clock.step(16);
  const picture = text.children.find((child) => child instanceof Image)!;
  expect([picture.skin, picture.x, picture.y, picture.width]).toEqual(['res/a.png', 20, 0, 20]);
  // Plain text, both lines of the link, plain text again.
  for (const [x, y] of [
    [10, 10],
    [50, 10],
    [10, 40],
    [50, 40],
  ] as const) {
    pointer.down(x, y);
    pointer.up(x, y);
  }
  expect(links).toEqual(['rank', 'rank']);
  expect(below).toBe(4);
  text.html = '江';
  clock.step(16);
  expect(text.numChildren).toBe(0);
  stage.offAllCaller(text);
});

test('is harmless after its end', () => {
  const [text, html] = [label('江'), new HtmlLabel('江')];
  for (const ended of [text, html]) ended.destroy();
  // Properties set after the end must neither throw nor bring a picture back in the next frame.
  text.text = '湖';
  html.html = `<img src='res/a.png'/>`;
  clock.step(16);
  expect(html.numChildren).toBe(0);
});
