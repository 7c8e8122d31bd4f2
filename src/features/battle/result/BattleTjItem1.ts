import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { type Label, type Panel, registerLayoutClass } from '../../../engine';
import type { generalTongJiInfo } from '../../../proto';
import { UnitType } from '../../../state/battle/battleTypes';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { BattleMng } from '../fight/BattleMng';
import type { FightObjVo } from '../unit/FightObjVo';
import { BattleTjItem1UI } from './BattleTongji.ui';
import { findUnit } from './findUnit';

/** As long as in the layout. */
const BAR = 116;

/** What one unit has done in the fight. */
export class BattleTjItem1 extends BattleTjItem1UI {
  /** `largest` is the largest number of all units: its bar is full. */
  setData(record: generalTongJiInfo | undefined, largest: number): void {
    const unit = record ? findUnit(record.unitid) : null;
    this.visible = unit !== null;
    if (!record || !unit) return;
    this.imgBest.visible = record.unitid === BattleMng.gInst().record.result?.bestUse;
    this.img_head.skin = `res/icon/head/square/${unit.head}.png`;
    XiakeHelp.setGenGoodBgSkin(this.img_bg, Math.max(2, unit.pinzi));
    this.showJob(unit);
    this.showBar(this.paHurt, this.laHurt, record.damage, largest);
    this.showBar(this.paRec, this.laRec, record.recvDams, largest);
    this.showBar(this.paAddhp, this.laAddhp, record.addHp, largest);
  }

  /** The role has no job; people of the game's own have theirs in their row. */
  private showJob({ type, sid, pinzi, lv }: FightObjVo): void {
    const isNpc = type === UnitType.npc;
    const job = isNpc ? TableMng.v_n('battleinside', sid, 'forcetype') : 0;
    const hasJob = isNpc ? job > 0 : !XiakeHelp.isRole1(sid);
    this.img_lx.visible = this.img_lxBg.visible = hasJob;
    if (hasJob) {
      XiakeHelp.setGenZhiyeSkin(this.img_lx, isNpc ? 0 : sid, 2, job);
      XiakeHelp.setGenJobBgSkin(this.img_lxBg, Math.max(2, pinzi));
    }
    // The same people stand in many line-ups; the server may say how far they are in this one.
    this.laLevel.text = String(isNpc && !lv ? TableMng.v_n('battleinside', sid, 'lvl') : lv);
  }

  private showBar(bar: Panel, label: Label, value: string, largest: number): void {
    bar.width = Math.max(1, (Number(value) / Math.max(1, largest)) * BAR);
    label.text = GameUtil.numberPower(Number(value), true);
  }
}
registerLayoutClass(BattleTjItem1UI.path, BattleTjItem1);
