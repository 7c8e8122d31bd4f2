/*
 * Checks that both plain text and a web page come out as one string with `<br/>` between the
 * lines.
 */
import { expect, it } from 'vitest';
import { agreementText } from './agreementText';

// Plain text keeps its blank line as two breaks, while a page's neighbouring blocks give just one.
it.each([
  ['lines', '一、灯\r\n\n归你<b>。</b>\n', '一、灯<br/><br/>归你<b>。</b>'],
  [
    'a web page',
    `<!DOCTYPE html><html><head><title>协议</title><style>p { color: red }</style></head>
     <body onload="x()"><script>if (1 < 2) x()</script><h1>协议</h1>
       <p class="a">一、灯
       归<b>你</b>。</p><!-- draft --><div>二、路&mdash;&#8220;灯&#x201D;</div>
       <table><tr><td>名字</td><td>用来称呼 &lt;你&gt;</td></tr></table></body></html>`,
    '协议<br/>一、灯 归<b>你</b>。<br/>二、路—“灯”<br/>名字 用来称呼 &lt;你&gt;',
  ],
])('shows %s', (_, text, shown) => {
  expect(agreementText(text)).toBe(shown);
});
