import { TableMng } from '../../../core/data/TableMng';
import { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { CutResultUI } from './PreOrder.ui';
import { priceAt, savedAt, text } from './preOrderPrice';

/** The knife flashes so long before the price shows. */
const CUTTING = 1000;
const SHOWS = 4_001_312;

/** The price that a cut has left. */
export class CutResult extends UILayer<CutResultUI> {
  private constructor(
    private readonly cuts: number,
    private readonly told: () => void,
  ) {
    super(CutResultUI);
  }

  /** `told` runs when the price stands there. */
  static create(cuts: number, told: () => void): void {
    new CutResult(cuts, told).open();
  }

  override init(): void {
    super.init();
    const { ui, cuts } = this;
    ui.lb_text.text = text('cutto');
    ui.lb_price.visible = ui.lb_saved.visible = false;
    EffectMng.addEffect(TableMng.v_n('shuang11yugou', cuts, 'effects'), ui.sp_effect, { time: CUTTING });
    this.after(CUTTING, () => this.showPrice());
  }

  private showPrice(): void {
    const { ui, cuts } = this;
    ui.lb_price.text = priceAt(cuts);
    ui.lb_saved.text = text('cutoff', savedAt(cuts));
    ui.lb_price.visible = ui.lb_saved.visible = true;
    EffectMng.addEffect(SHOWS, ui.sp_effect, { blend: 'add' });
    this.told();
  }

  /** Who closes it early sees the new price behind it. */
  override dispose(): void {
    super.dispose();
    this.told();
  }
}
