/*
 * Turns markup into a compact one-line notation, so that a table row can state a whole parse. The
 * string goes through parseMarkup, each piece through readPiece, and the result is compared with
 * the expected text. Refused pictures are checked together with their warning. The remaining tests
 * look at the pieces themselves, send escapeHtml's output back through the parser, check parseHtml
 * and set a limit on the time for long unfinished input.
 */
import { expect, test, vi } from 'vitest';
import { escapeHtml } from './escapeHtml';
import { type MarkupPiece, parseMarkup } from './markup';
import { parseHtml } from './parseHtml';

/** "text{changes}", "[src w x h]" and "/" for a break. */
function read(markup: string): string {
  return parseMarkup(markup).map(readPiece).join(' ');
}

function readPiece(piece: MarkupPiece): string {
  // nestedStyle writes every key, with undefined for what no tag has set, so those are dropped
  // here. The keys keep the order of its object, not that of the markup: rows list color, size,
  // bold, stroke, strokeColor, href.
  const style = Object.entries(piece.style).filter(([, value]) => value !== undefined);
  const changes = style.length === 0 ? '' : `{${style.map(([key, value]) => `${key}=${value}`).join(',')}}`;
  if (piece.kind === 'break') return '/';
  return piece.kind === 'text' ? piece.text + changes : `[${piece.src} ${piece.width}x${piece.height}]${changes}`;
}

test.each([
  [
    'attributes',
    `<font color="#f00" size=30 bold='true' stroke='2' strokeColor='#111'>甲</font>`,
    '甲{color=#f00,size=30,bold=true,stroke=2,strokeColor=#111}',
  ],
  [
    'style',
    `<span style='color:#f00;fontSize:24;font-weight:bold;stroke:1px;strokeColor:#111;'>甲</span>`,
    '甲{color=#f00,size=24,bold=true,stroke=1,strokeColor=#111}',
  ],
  ['the other name of the size', `<font style="font-size: 20px">甲</font>`, '甲{size=20}'],
  [
    'nested styles',
    `甲<font color='#f00'>乙<span size='30'>丙</span>丁</font>戊`,
    '甲 乙{color=#f00} 丙{color=#f00,size=30} 丁{color=#f00} 戊',
  ],
  ['links', `<a href='a?b=1&amp;c'>甲</a><font href="d">乙</font>`, '甲{href=a?b=1&c} 乙{href=d}'],
  [
    'pictures',
    `<img src='res/a.png' /><img src="comp/b.png" width=20 height='10'><img src='resself/c.png' style='width:50px;height:60px;' />`,
    '[res/a.png 35x35] [comp/b.png 20x10] [resself/c.png 50x60]',
  ],
  ['breaks', '甲<br>乙<br/>丙<br />丁\n戊\r\n己', '甲 / 乙 / 丙 / 丁 / 戊 / 己'],
  ['characters', 'a&nbsp;b&nbspc &lt;d&gt; &amp;lt; &quot;&#39;&copy;', `a\u00a0b\u00a0c <d> &lt; "'&copy;`],
  ['other tags', '<b>甲</b><script>乙</script><!-- 丙 -->', '甲 乙'],
  ['a tag that is never closed', `甲<font color='#f00'>乙`, '甲 乙{color=#f00}'],
  ['a closing tag too many', '甲</font>乙</span>', '甲 乙'],
  ['crossed tags', `<font color='#f00'><a href='b'>甲</font>乙</a>`, '甲{color=#f00,href=b} 乙'],
  ['signs that are no tags', '1 < 2 <3 <font 甲', '1 < 2 <3 <font 甲'],
  [
    'a quote that is never closed',
    `<font color='#f00>甲</font><font color='#0f0'>乙</font>`,
    '甲{color=#f00} 乙{color=#0f0}',
  ],
  ['an angle bracket in quotes', `<a href='x>y'>甲</a>`, '甲{href=x>y}'],
])('reads %s', (_name, markup, expected) => {
  expect(read(markup)).toBe(expected);
});

test.each([
  'https://example.org/a.png',
  '//example.org/a.png',
  'res/../../a.png',
  'res/%2e%2e/a.png',
  'data:image/png;base64,AAAA',
  'other/a.png',
  '/res/a.png',
])('leaves out the picture %s', (src) => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  expect(read(`甲<img src='${src}' />乙`)).toBe('甲 乙');
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});

test('what a player typed stays text', () => {
  const typed = `<font color='#f00'>&lt;</font><img src="res/a.png"> & 'b'`;
  // Exactly one piece with the typed string shows that no typed tag was opened and that the typed
  // entity was not decoded twice.
  expect(parseMarkup(`<font color='#0f0'>${escapeHtml(typed)}</font>`)).toEqual([
    { kind: 'text', text: typed, style: expect.objectContaining({ color: '#0f0' }) },
  ]);
});

test('lists texts and breaks with their colours', () => {
  // The break takes the colour of the font around it, 甲 falls back to black and the picture gives
  // no element.
  expect(parseHtml(`甲<font color='#f00'>乙<br/>&lt;</font><img src='res/a.png'>`)).toEqual([
    { text: '甲', color: '#000000', lineBreak: false },
    { text: '乙', color: '#f00', lineBreak: false },
    { text: '', color: '#f00', lineBreak: true },
    { text: '<', color: '#f00', lineBreak: false },
  ]);
  expect(parseHtml('')).toEqual([]);
});

test('long broken markup takes no time', () => {
  const start = performance.now();
  // The scan for a tag's end stops at the next "<", so each of the 50,000 attempts reads about
  // nine characters instead of the whole rest.
  parseMarkup('<a href="'.repeat(50_000));
  parseMarkup('<'.repeat(200_000));
  expect(performance.now() - start).toBeLessThan(5000);
});
