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
  /** What burns behind the words. */
  readonly effect?: number;
  closed?(): void;
}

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
    WarOverEff.addEff(places.effect ?? FIREWORK, ui.spr_eff);
    ui.lb_places.html = places.text;
    ui.lb_own.visible = places.ownRewards !== '';
    ui.lb_group.visible = places.sideRewards !== '';
    ui.lb_group.text = places.sideName;
    if (!places.ownRewards) for (const node of [ui.lb_group, ui.sp_group]) node.y -= ROW;
    ui.img_paper.height = HEAD + ROW * [places.ownRewards, places.sideRewards].filter(Boolean).length;
    ui.btn_ok.y = ui.img_paper.y + ui.img_paper.height + GAP;
    if (places.ownRewards) GoodsItemMng.CreateAndUpdate(ui.sp_own, places.ownRewards, CELL);
    if (places.sideRewards) GoodsItemMng.CreateAndUpdate(ui.sp_group, places.sideRewards, CELL);
    UIHelp.AddClick(ui.btn_ok, this, this.close, [], true);
  }

  override dispose(): void {
    super.dispose();
    this.places.closed?.();
  }
}
