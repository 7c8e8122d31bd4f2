/*
 * Shows the skill of one slot in a layer just above that slot and lets the player pay for its next
 * level. The slot number is the key to everything: skill, price and limits are looked up from it
 * and never kept in fields. showSkill draws the whole layer, and the text from showLevel decides
 * whether a raise is offered.
 */
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlColorHelp } from '../../../core/text/HtmlColorHelp';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { showSkillPicture } from '../../../ui/heroes/skillPicture';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { PBjianghuguanxi } from './PBjianghuguanxi';
import { JiangHuGuanXiSkillInfoUI } from './tips.ui';

const ENOUGH = '#0b8940';
const GAP = 20;

/** What a relation skill does, and what its next level costs. */
export class JiangHuGuanXiSkillInfo extends UILayer<JiangHuGuanXiSkillInfoUI> {
  override uihideIgnore = true;

  private constructor(
    private readonly slot: number,
    private readonly slotY: number,
  ) {
    super(JiangHuGuanXiSkillInfoUI);
  }

  /** Opens above the slot, which stands at that point of the stage. */
  static create(slot: number, _x: number, y: number): void {
    new JiangHuGuanXiSkillInfo(slot, y).open();
  }

  override init(): void {
    super.init();
    const { img_bg, btn_up } = this.ui;
    // The lower edge ends GAP above the slot. The offset of posRoot comes off as well, since slotY
    // is a point of the stage: slot 1100, height 400 and root 50 give 1100 - 400 - 20 - 50 = 630.
    img_bg.y = this.slotY - img_bg.height - GAP - (this.posRoot?.y ?? 0);
    UIHelp.AddClick(btn_up, this, this.raise, [], true);
    this.shows(() => this.showSkill());
  }

  private showSkill(): void {
    const skill = JiangHuGuanXiHelp.skillOf(this.slot);
    if (!skill) return;
    const { ui } = this;
    showSkillPicture(ui.img_skill, ui.img_icon, skill.id);
    ui.lb_name.text = TableMng.v_s('skillsys', skill.id, 'name');
    ui.lb_name.color = GameColor.getColor(TableMng.v_n('skillsys', skill.id, 'pinzhi'));
    ui.lb_des.html = HtmlColorHelp.addStrokeCol(TableMng.v_s('skillsys', skill.id, 'des'));
    const tip = this.showLevel(skill.lv);
    // skillOf can also answer for a slot that the store doesn't hold yet, so an empty tip alone
    // isn't enough to offer the button.
    const isOwn = PBjianghuguanxi.getSkill(this.slot) !== undefined;
    ui.lb_tip.text = tip;
    ui.btn_up.visible = ui.sp_xh.visible = isOwn && tip === '';
    this.showCost();
  }

  /** Writes the level and answers why it can't be raised, or "". */
  private showLevel(level: number): string {
    // With skillUpLv at 5, a skill of level 4 answers "" and may rise, while level 5 answers a
    // message. A skillNextLv of 0 picks the message without a next limit.
    const { getLangStr } = JiangHuGuanXiHelp;
    const { skillLv, skillUpLv, skillNextLv, upSwLv } = JiangHuGuanXiHelp.getSkillUpLv(this.slot);
    const isLocked = skillLv === 0;
    this.ui.lb_lock.text = getLangStr(isLocked ? 'lb_lock' : 'skill_lv_max', level, skillUpLv);
    if (isLocked) return getLangStr('msg_1', upSwLv);
    if (level < skillUpLv) return '';
    return skillNextLv === 0 ? getLangStr('msg_2') : getLangStr('msg_0', upSwLv, skillNextLv);
  }

  private get cost() {
    return ItemCreateHelp.createItemByString(JiangHuGuanXiHelp.skillOf(this.slot)?.res ?? '');
  }

  private showCost(): void {
    const { cost, ui } = this;
    const held = CommonHelp.getItemOrPropNum(cost.type, cost.id);
    ui.img_xh.skin = GoodsInfoHelp.getNIQInfo(cost.id, cost.type).iconskin;
    ui.lb_xh.html = ConsumeHelp.getResLbShow(held, cost.num, false, 1, ENOUGH);
  }

  private raise(): void {
    const { cost } = this;
    // Only the slot is sent. The level stays as it is until the answer reaches NDGC_5533 in the
    // store.
    if (CommonHelp.checkPropEnough(cost)) PBjianghuguanxi.reqSkill(this.slot);
    else use('ToolsHelp')?.GetLocal(cost.type, cost.id);
  }
}
