import { Lang } from '../../core/text/Lang';
import { clock } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { UILayerMng } from '../../framework/UILayerMng';
import { TweenHelp } from '../../gfx/tween/TweenHelp';
import { WarSettleUI } from './WarSettle.ui';

/** How a war over a place has ended. */
export interface Settlement {
  /** The place has a new holder. */
  readonly isTaken: boolean;
  /** The player stands with those who held it before. */
  readonly defends: boolean;
  /** Both texts are markup. */
  readonly message: string;
  readonly note?: string;
  /** Whose it was, where that is shown. */
  readonly heldBy?: 'nobody' | 'power';
  readonly atkDieNum: number;
  readonly atkLastNum: number;
  readonly defDieNum: number;
  readonly defLastNum: number;
  /** Leaves this war, and nothing that has taken its place. */
  closed(): void;
}

/** Tells how the war over a place has ended, and leads out of it. */
export class WarSettle extends UILayer<WarSettleUI> {
  constructor(private readonly settlement: Settlement) {
    super(WarSettleUI);
  }

  static create(settlement: Settlement): void {
    if (!(UILayerMng.gInst().gCLayer() instanceof WarSettle)) new WarSettle(settlement).open();
  }

  override init(): void {
    super.init();
    const { ui, settlement } = this;
    const { isTaken, message, note = '', heldBy } = settlement;
    ui.spt_zhongli.visible = heldBy === 'nobody';
    ui.spt_shili.visible = heldBy === 'power';
    ui.lb_atk_die.text = String(settlement.atkDieNum);
    ui.lb_atk_live.text = String(settlement.atkLastNum);
    ui.lb_def_die.text = String(settlement.defDieNum);
    ui.lb_def_live.text = String(settlement.defLastNum);
    const held = settlement.defends ? Lang.v('jianghuwar', 'settle_held') : '没打下来';
    ui.lb_title.text = isTaken ? Lang.v('jianghuwar', 'settle_taken') : held;
    ui.lb_msg.html = message;
    ui.lb_note.html = note;
    ui.img_gate.skin = `res/war/gate_${isTaken ? 'broken' : 'shut'}_north.png`;
    ui.img_left.skin = ui.img_right.skin = `res/war/banner_${isTaken ? 'post' : 'north'}.png`;
    UIHelp.AddClick(ui.btn_box, this, this.close);
    TweenHelp.ContinueFlicker(ui.lb_close, ui.lb_close);
  }

  override dispose(): void {
    super.dispose();
    clock.afterFrames(1, this.settlement, this.settlement.closed);
  }
}
