/*
 * Shows one channel as a tab, its label looked up by the channel's value, and lets its owner mark
 * it as chosen or red.
 */
import { Lang } from '../../../core/text/Lang';
import type { ChatChannel } from '../../../defs/GameEnum';
import { ChatChanBtnUI } from './ChatSys.ui';

/** The tab of one channel. */
export class ChatChanBtn extends ChatChanBtnUI {
  constructor(readonly channel: ChatChannel) {
    super();
    this.btn_chan.label = Lang.v('chat', `chantext${channel}`);
  }

  setSelect(on: boolean): void {
    this.btn_chan.selected = on;
  }

  setRed(on: boolean): void {
    this.img_red.visible = on;
  }
}
