/*
 * Pins the markup that `HtmlText` writes down to the character, so even the order of the style
 * parts counts, and then feeds such markup to the helpers that recolour, outline or parse it.
 */
import { expect, it } from 'vitest';
import { GameColor } from './GameColor';
import { HtmlColorHelp } from './HtmlColorHelp';
import { HtmlText } from './HtmlText';
import { nameHtml } from './nameHtml';

it('carries the styles that are given', () => {
  expect(HtmlText.font('字', '#fff', 24, true, "a'b", '#000', 2)).toBe(
    "<font style='color:#fff;fontSize:24;font-weight:bold;strokeColor:#000;stroke:2px;' href='a&#39;b'>字</font>",
  );
  expect(HtmlText.font('字')).toBe("<font style=''>字</font>");
});

// Three spellings must match: a style with a closing semicolon, one without, and a `color`
// attribute. The pattern keeps the semicolon out of the colour it captures, or it would stand
// twice in the new style.
it('outlines every coloured run in its colour', () => {
  const outlined = (color: string) => `<font style='color:${color};strokeColor:${color};stroke:1px;'>`;
  const markup = "<font style='color:#a;'>1</font><font style='color:#b'>2</font><font color='#c'>3</font>";
  expect(HtmlColorHelp.addStrokeCol(markup)).toBe(
    `${outlined('#a')}1</font>${outlined('#b')}2</font>${outlined('#c')}3</font>`,
  );
});

// A break comes back as a run of its own, with the tag as its text and no colour, so joining the
// texts keeps the line ends.
it('reads markup as runs', () => {
  const markup = `${HtmlText.font('红', '#ff0000')}${HtmlText.br()}完`;
  expect(HtmlColorHelp.parseHtmlString(markup)).toEqual([
    { color: '#ff0000', isbr: false, text: '红' },
    { color: undefined, isbr: true, text: '<br />' },
    { color: undefined, isbr: false, text: '完' },
  ]);
  expect(HtmlColorHelp.parseHtmlString('')).toEqual([]);
});

it('gives markup made for panels the colours for scenes', () => {
  const markup = (color: (index: number) => string) => [1, 6, 7].map((i) => HtmlText.font(i, color(i))).join('');
  expect(GameColor.replaceColor(markup(GameColor.getColor))).toBe(markup(GameColor.getColorScene));
});

// The colour comes in as a style and leaves as an attribute, so the tag is built anew; brackets
// that are already escaped stay as they are.
it('takes a colour for a name from the server, and nothing else', () => {
  expect(nameHtml('<a>')).toBe('&lt;a&gt;');
  expect(nameHtml(HtmlText.font('&lt;甲&gt;', '#ff0000'))).toBe("<font color='#ff0000'>&lt;甲&gt;</font>");
  expect(nameHtml("<font color='#f00'><img src='x'></font>")).not.toContain('<img');
});
