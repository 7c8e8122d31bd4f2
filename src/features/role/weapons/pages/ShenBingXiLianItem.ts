/*
 * Draws one slot of the refining page, kept or pending. setData puts the row into its resting
 * state and stores the attribute; leave and arrive only change what is seen during a flight, and
 * the page calls setData again afterwards. One-off effects and the looping marks use separate
 * sprites, so clearing one kind doesn't stop the other.
 */
import { GameColor } from '../../../../core/text/GameColor';
import { QualityType } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { GenSkillTip } from '../../heroes/tip/GenSkillTip';
import { getXiLianAttrMsg, getXiLianAttrPz, getXiLianSkillBelong, getXiLianSkillId, slotText } from '../weapons';
import { ShenBingXiLianItemUI } from './ShenBingXiLian.ui';

const EMPTY = '#787878';
const APPEARS = 4001116;
const ARRIVES = 4001117;
const LEAVES = 4001118;
const MARK = 4001115;
const GLOW = 4001114;

/** A slot for a refined attribute. */
export class ShenBingXiLianItem extends ShenBingXiLianItemUI {
  attribute = 0;

  constructor() {
    super();
    // Reads the attribute at the moment of the click, so one handler serves whatever setData
    // stores later.
    UIHelp.AddClick(this.btn_tip, this, () => GenSkillTip.create(getXiLianSkillId(this.attribute), this.btn_tip));
  }

  /** Only kept attributes can be locked. */
  setData(attribute: number, slot: number, stars: number, isLocked?: boolean): void {
    this.attribute = attribute;
    this.describe(attribute, slot, stars);
    this.btn_tip.visible = attribute > 0 && getXiLianSkillBelong(attribute) > 0;
    // Pending rows pass no lock state and so never show the lock. Slot 3 needs at least 3 stars.
    this.btn_lock.visible = isLocked !== undefined && attribute > 0 && stars >= slot;
    this.showMarks(attribute);
    this.img_lock.skin = `res/shenbing/${isLocked ? 'sb_lock' : 'sb_unlock'}.png`;
  }

  showNew(): void {
    this.play(APPEARS);
  }

  /** The attribute is kept: it flies to the other side. */
  leave(): void {
    // `attribute` keeps its old value here; only the look is emptied.
    this.lb_name.html = '';
    this.showMarks(0);
    this.play(LEAVES);
  }

  arrive(attribute: number, slot: number, stars: number): void {
    this.describe(attribute, slot, stars);
    // Replaces the text for an empty slot, so nothing is written there until the final redraw.
    if (attribute === 0) this.lb_name.html = '';
    this.play(ARRIVES);
  }

  /** In few words; the skill's own stand behind the button. */
  private describe(attribute: number, slot: number, stars: number): void {
    const { text, quality } = slotText(attribute, slot, stars, getXiLianAttrMsg);
    // Quality 0 means that there is no attribute to colour, and the text turns grey.
    this.lb_name.color = quality > 0 ? GameColor.getColor(quality) : EMPTY;
    this.lb_name.html = text;
  }

  private play(effect: number): void {
    // Removes an effect that may still be playing, so that two don't overlap.
    this.sp_eff.destroyChildren();
    EffectMng.addEffect(effect, this.sp_eff);
  }

  /** What only weapons of this position can have is marked, and glows when it is good. */
  private showMarks(attribute: number): void {
    const isOwn = attribute > 0 && getXiLianSkillBelong(attribute) > 0;
    const isGood = isOwn && getXiLianAttrPz(attribute) >= QualityType.RED;
    for (const [node, effect, isOn] of [
      [this.sp_one, MARK, isOwn],
      [this.sp_bg, GLOW, isGood],
    ] as const) {
      // The marks loop and wouldn't end by themselves; clearing first also keeps repeated
      // refreshes from stacking them.
      node.destroyChildren();
      if (isOn) EffectMng.addEffect(effect, node, { loop: true });
    }
  }
}
