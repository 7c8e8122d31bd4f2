/*
 * Shows the room's rate as the store holds it when the layer opens, formatted by getNumWfb; a room
 * that isn't in the store shows the figure for 0.
 */
import { UILayer } from '../../../../framework/UILayer';
import { getNumWfb } from './LianGongHelp';
import { LianGongUpTipUI } from './LianGongWindows.ui';
import { PBliangong } from './PBliangong';

/** A breakthrough has failed; the next one is likelier. */
export class LianGongUpTip extends UILayer<LianGongUpTipUI> {
  private constructor(private readonly room: number) {
    super(LianGongUpTipUI);
  }

  static create(room: number): void {
    new LianGongUpTip(room).open();
  }

  override init(): void {
    super.init();
    this.ui.lb_msg.text = getNumWfb(PBliangong.getRoomInfo(this.room)?.rate ?? 0);
  }
}
