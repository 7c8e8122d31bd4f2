import { TableMng } from '../../../core/data/TableMng';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBxiakezl } from './PBxiakezl';
import { XiakezlAwardUI } from './Xiakezl.ui';
import { XiakezlHelp } from './XiakezlHelp';

const GLOW = 4000317;
/** Two are smaller. */
const [ONE, TWO] = [104, 70].map((size) => ({ w: size, h: size, spaceX: 4, center: true }));

/** An award on the track. */
export class XiakezlAward extends XiakezlAwardUI {
  private award = 0;
  private glows = false;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.claim, [], true);
  }

  refreshData(award: number): void {
    const isRed = XiakezlHelp.getOneAwardRed(award);
    const isClaimed = PBxiakezl.awards.includes(award);
    if (award !== this.award) {
      this.award = award;
      const goods = TableMng.v_s('xiakezhilujl', award, 'jiangli');
      GoodsItemMng.CreateAndUpdate(this.spr_goods, goods, goods.includes(',') ? TWO : ONE);
      this.lb_jifen.text = TableMng.v_s('xiakezhilujl', award, 'jifen');
    }
    this.img_red.visible = isRed;
    this.img_isget.visible = isClaimed;
    this.spr_goods.gray = isClaimed;
    // A claimable award takes the touch; else it tells what it is.
    this.btn_ok.visible = isRed;
    this.showGlow(isRed);
  }

  private showGlow(isRed: boolean): void {
    if (isRed === this.glows) return;
    this.glows = isRed;
    this.spr_eff.destroyChildren();
    if (isRed) EffectMng.addEffect(GLOW, this.spr_eff, { loop: true });
  }

  private claim(): void {
    if (XiakezlHelp.getOneAwardRed(this.award)) PBxiakezl.reqGetAward(this.award);
  }
}
