import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { WarOverEff } from '../../gfx/effect/WarOverEff';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { WarEndUI } from './WarEntry.ui';

/** The places at the end of a war, and what they bring. */
export interface WarPlaces {
  /** Markup. */
  readonly text: string;
  readonly ownRewards: string;
  readonly sideRewards: string;
  /** What the player fought for. */
  readonly sideName: string;
  /** Nothing of it comes this time. */
  readonly isUnpaid: boolean;
  /** What burns behind the words. */
  readonly effect?: number;
  closed?(): void;
}

const NO_REWARDS = "<br /><font size='24'>出力才有赏，每天只发头一场</font>";
const FIREWORK = 4001052;
const CELL = { w: 116, h: 116, center: true };
/** The paper ends with the last row of rewards. */
const ROW = 180;
const HEAD = 200;
const GAP = 22;

/** A whole war is over. */
export class WarEnd extends UILayer<WarEndUI> {
  constructor(private readonly places: WarPlaces) {
    super(WarEndUI);
  }

  static create(places: WarPlaces): void {
    new WarEnd(places).open();
  }

  override init(): void {
    super.init();
    const { ui, places } = this;
    const [own, side] = places.isUnpaid ? ['', ''] : [places.ownRewards, places.sideRewards];
    WarOverEff.addEff(places.effect ?? FIREWORK, ui.spr_eff);
    ui.lb_places.html = places.text + (places.isUnpaid ? NO_REWARDS : '');
    ui.lb_own.visible = own !== '';
    ui.lb_group.visible = side !== '';
    ui.lb_group.text = places.sideName;
    if (!own) for (const node of [ui.lb_group, ui.sp_group]) node.y -= ROW;
    ui.img_paper.height = HEAD + ROW * [own, side].filter(Boolean).length;
    ui.btn_ok.y = ui.img_paper.y + ui.img_paper.height + GAP;
    if (own) GoodsItemMng.CreateAndUpdate(ui.sp_own, own, CELL);
    if (side) GoodsItemMng.CreateAndUpdate(ui.sp_group, side, CELL);
    UIHelp.AddClick(ui.btn_ok, this, this.close, [], true);
  }

  override dispose(): void {
    super.dispose();
    this.places.closed?.();
  }
}
