/*
 * Shows two roads with their presents and sends the choice to the server. Callers go through
 * create, as the constructor is private. A button only sends the request; the window closes when
 * message 5681 arrives.
 */
import { ask } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { setting } from '../../../ui/widgets/rows';
import { Act230610ReunionTipUI } from './Act230610ReunionTip.ui';
import { PBact230610 } from './PBact230610';

const CELLS = { w: 100, h: 100, spaceX: 8, center: false };
const GATE = { width: 792, height: 648 };
/**
 * Ids in jhcfcont, whose settings list the presents of either road.
 */
const STAY = 4;
const GO = 5;

/** Asks where somebody who comes back wants to live. Who has stayed may still go. */
export class Act230610ReunionTip extends UILayer<Act230610ReunionTipUI> {
  private constructor(private readonly mayStay: boolean) {
    super(Act230610ReunionTipUI);
    this.uihideIgnore = true;
  }

  static create(mayStay: boolean): void {
    new Act230610ReunionTip(mayStay).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    GoodsItemMng.CreateAndUpdate(ui.sp_goods0, setting('jhcfcont', STAY), CELLS);
    GoodsItemMng.CreateAndUpdate(ui.sp_goods1, setting('jhcfcont', GO), CELLS);
    ui.sp_stay.visible = this.mayStay;
    if (!this.mayStay) this.lookOut();
    // False means staying and is sent at once; going sends true, but only after a question.
    UIHelp.AddClick(ui.btn_local, this, () => PBact230610.askAct(false), [], true);
    UIHelp.AddClick(ui.btn_new, this, this.askToGo, [], true);
    this.hear(5681, () => this.close());
  }

  /** Without the other road there is more of the gate to see. */
  private lookOut(): void {
    const { img_gate } = this.ui;
    img_gate.size(GATE.width, GATE.height);
    // The name is built from the size, here painting_792x648.jpg, so a new size needs a picture of
    // that name.
    img_gate.skin = `res/act2306/act230610/painting_${GATE.width}x${GATE.height}.jpg`;
  }

  private askToGo(): void {
    ask(null, Lang.v('act2306', 'goxf'), () => PBact230610.askAct(true));
  }
}
