import { expect, it } from 'vitest';
import { agreementText } from './agreementText';

it.each([
  ['lines', '一、灯\r\n\n归你<b>。</b>\n', '一、灯<br/><br/>归你<b>。</b>'],
  [
    'a web page',
    `<!DOCTYPE html><html><head><title>协议</title><style>p { color: red }</style></head>
     <body onload="x()"><script>if (1 < 2) x()</script><h1>协议</h1>
       <p class="a">一、灯
       归<b>你</b>。</p><!-- draft --><div>二、路</div></body></html>`,
    '协议<br/>一、灯 归<b>你</b>。<br/>二、路',
  ],
])('shows %s', (_, text, shown) => {
  expect(agreementText(text)).toBe(shown);
});
