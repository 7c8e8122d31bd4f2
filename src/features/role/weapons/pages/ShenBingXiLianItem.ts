import { GameColor } from '../../../../core/text/GameColor';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { GenSkillTip } from '../../heroes/tip/GenSkillTip';
import { getXiLianSkillBelong, getXiLianSkillId, slotText } from '../weapons';
import { ShenBingXiLianItemUI } from './ShenBingXiLian.ui';

const EMPTY = '#787878';
const APPEARS = 4001116;

/** A slot for a refined attribute. */
export class ShenBingXiLianItem extends ShenBingXiLianItemUI {
  private attribute = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_tip, this, () => GenSkillTip.create(getXiLianSkillId(this.attribute), this.btn_tip));
  }

  /** Only kept attributes can be locked. */
  setData(attribute: number, slot: number, stars: number, isLocked?: boolean): void {
    const { text, quality } = slotText(attribute, slot, stars);
    this.attribute = attribute;
    this.lb_name.color = quality > 0 ? GameColor.getColor(quality) : EMPTY;
    this.lb_name.html = text;
    this.btn_tip.visible = attribute > 0 && getXiLianSkillBelong(attribute) > 0;
    this.btn_lock.visible = isLocked !== undefined && attribute > 0 && stars >= slot;
    this.img_lock.skin = `res/shenbing/${isLocked ? 'sb_lock' : 'sb_unlock'}.png`;
  }

  showNew(): void {
    this.sp_eff.destroyChildren();
    EffectMng.addEffect(APPEARS, this.sp_eff);
  }
}
