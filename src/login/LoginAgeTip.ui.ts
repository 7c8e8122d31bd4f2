/*
 * Lays out the age notice as a popup with a large 12+, a divider, the rules and the close button
 * that LoginAgeTip binds.
 */
import { label, layout, layoutClass } from '../engine';
import { body, closeButton, divider, popupFrame } from '../ui/widgets/look';

/**
 * Two line breaks leave an empty line between the points. The first has 33 wide characters, about
 * 858 at size 26, so it relies on the wrap at 608.
 */
const TEXT = [
  '1. 本游戏适合十二岁以上的玩家，未满十八岁的玩家请在监护人陪同下游玩。',
  '2. 故事发生在虚构的江湖，有比武与争斗的情节，没有血腥画面。',
  '3. 游戏里有聊天与付费。未满十八岁的玩家，游玩的时间与付费受到限制。',
  '4. 灯会一直亮着：累了就合上屏幕，明天再走。',
].join('\n\n');

const ui = layout('uilayer/login/LoginAgeTip.scene', 720, 760, {
  root: popupFrame(
    '适龄提示',
    { height: 760 },
    {
      _age: label('12+', {
        y: 128,
        width: 720,
        align: 'center',
        font: 'serif',
        bold: true,
        fontSize: 76,
        color: '#b33b2b',
      }),
      _line: divider({ x: 80, y: 244 }),
      _text: body(TEXT, { x: 56, y: 288, width: 608, wordWrap: true }),
      img_close: closeButton({ x: 676, y: 2 }),
    },
  ),
});
export default ui;
export class LoginAgeTipUI extends layoutClass<typeof ui>('uilayer/login/LoginAgeTip.scene') {}
