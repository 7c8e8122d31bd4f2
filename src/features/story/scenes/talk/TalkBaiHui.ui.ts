/*
 * Lays out the text, the rewards and two buttons of an offer. Rewards and buttons are placed
 * relative to `PAPER_Y`, so they move with it; `TalkBaiHui` relabels `btn_zs` for a match.
 */
import { layout, layoutClass, sprite } from '../../../../engine';
import { mainButton, quietButton } from '../../../../ui/widgets/look';
import { PAPER_Y, talkText } from './talkParts.ui';

/** An offer with its rewards. */
const ui = layout('uilayer/talk/TalkBaiHui.scene', 900, 1600, {
  lb_cnt: talkText(),
  item: sprite({ x: 68, y: PAPER_Y + 180, scaleX: 0.7, scaleY: 0.7 }),
  btn_jj: quietButton('告辞', { x: 468, y: PAPER_Y + 204, small: true }),
  btn_zs: mainButton('收下', { x: 660, y: PAPER_Y + 204, small: true }),
});
export default ui;
export class TalkBaiHuiUI extends layoutClass<typeof ui>('uilayer/talk/TalkBaiHui.scene') {}
