/*
 * Shows the closing panel of a campaign from one row of table `zhanyitgwb`. The row number given
 * to create decides the texts, which of two label layouts is visible and the two effects that
 * follow each other on sp_eff. A click on btn_box closes the panel.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { clock } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { ZhanYiEndUI } from './ZhanYiEnd.ui';

const DIM = 0.6;
/**
 * Frames the first effect stays before the second takes its place.
 */
const APPEARS = 8;

/** A campaign has come to its end, or to one of them. */
export class ZhanYiEnd extends UILayer<ZhanYiEndUI> {
  constructor(
    readonly _zyId: number,
    readonly _exp: number,
    private readonly _type: number,
  ) {
    super(ZhanYiEndUI);
  }

  static create(campaignId: number, threshold: number, endRow: number): void {
    new ZhanYiEnd(campaignId, threshold, endRow).open();
  }

  override init(): void {
    super.init();
    const { lb_yes, lb_no, lb_tip, lb_close, btn_box } = this.ui;
    const read = (field: 'wenben' | 'wenben2') => TableMng.v_s('zhanyitgwb', this._type, field);
    // A tgtslx of 0 shows lb_yes alone; another value shows lb_no with lb_tip below it.
    const isGood = TableMng.v_n('zhanyitgwb', this._type, 'tgtslx') === 0;
    const black = this.getBlackBg();
    if (black) {
      black.skin = 'res/common/element/vq_mask_03.png';
      black.alpha = DIM;
    }
    lb_close.visible = false;
    lb_yes.visible = isGood;
    lb_no.visible = lb_tip.visible = !isGood;
    // Both labels can take the same text because just one of them is visible.
    lb_yes.html = lb_no.html = read('wenben');
    lb_tip.html = read('wenben2');
    UIHelp.AddClick(btn_box, this, this.close);
  }

  override HalfUIShowEnd(): void {
    super.HalfUIShowEnd();
    const { sp_eff } = this.ui;
    const [first, then] = (['texiaocx', 'texiaoxh'] as const).map((field) =>
      TableMng.v_n('zhanyitgwb', this._type, field),
    );
    // The handle is kept so that this effect can be removed before the second joins the same
    // sprite; otherwise the two would overlap.
    const appearing = EffectMng.addEffect(first ?? 0, sp_eff, { loop: true, stopOnLast: true });
    clock.afterFrames(APPEARS, sp_eff, () => {
      appearing.dispose();
      EffectMng.addEffect(then ?? 0, sp_eff, { loop: true });
    });
  }
}
