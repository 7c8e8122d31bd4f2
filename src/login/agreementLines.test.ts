/*
 * Pins down the line splitting for plain text, for styles that span lines and for a whole web
 * page.
 */
import { expect, it } from 'vitest';
import { agreementLines } from './agreementLines';

// In the second case the font tag is repeated on the second line because it is still open there,
// while the closed link is not.
it.each([
  ['lines', '一、灯\r\n\n归你<b>。</b>\n', ['一、灯', '', '归你<b>。</b>']],
  [
    'a style over several lines',
    '<font size="20"><a href="x">一</a><br/>二</font>\n三',
    ['<font size="20"><a href="x">一</a>', '<font size="20">二</font>', '三'],
  ],
  [
    'a web page',
    `<!DOCTYPE html><html><head><title>协议</title><style>p { color: red }</style></head>
     <body onload="x()"><script>if (1 < 2) x()</script><h1>协议</h1>
       <p class="a">一、灯
       归<b>你</b>。</p><!-- draft --><div>二、路&mdash;&#8220;灯&#x201D;</div>
       <table><tr><td>名字</td><td>用来称呼 &lt;你&gt;</td></tr></table></body></html>`,
    ['协议', '一、灯 归<b>你</b>。', '二、路—“灯”', '名字 用来称呼 &lt;你&gt;'],
  ],
])('shows %s', (_, text, shown) => {
  expect(agreementLines(text)).toEqual(shown);
});
