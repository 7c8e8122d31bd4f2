import { GameUtil } from '../../core/GameUtil';
import { use } from '../../core/registry/helpers';
import { type Label, type Panel, registerLayoutClass } from '../../engine';
import type { generalTongJiInfo } from '../../proto';
import { BattleMng } from '../model/BattleMng';
import { BattleTjItem1UI } from './BattleTongji.ui';
import { findUnit } from './findUnit';

const BAR = 180;

/** What one unit has done in the fight. */
export class BattleTjItem1 extends BattleTjItem1UI {
  /** `largest` is the largest number of all units: its bar is full. */
  setData(record: generalTongJiInfo | undefined, largest: number): void {
    const unit = record ? findUnit(record.unitid) : null;
    this.visible = unit !== null;
    if (!record || !unit) return;
    this.imgBest.visible = record.unitid === BattleMng.gInst().result?.bestUse;
    this.img_head.skin = `res/icon/head/square/${unit.head}.png`;
    use('XiakeHelp')?.setGenGoodBgSkin(this.img_bg, Math.max(2, unit.pinzi));
    this.showBar(this.paHurt, this.laHurt, record.damage, largest);
    this.showBar(this.paRec, this.laRec, record.recvDams, largest);
    this.showBar(this.paAddhp, this.laAddhp, record.addHp, largest);
  }

  private showBar(bar: Panel, label: Label, value: string, largest: number): void {
    bar.width = Math.max(1, (Number(value) / Math.max(1, largest)) * BAR);
    label.text = GameUtil.numberPower(Number(value), true);
  }
}
registerLayoutClass(BattleTjItem1UI.path, BattleTjItem1);
