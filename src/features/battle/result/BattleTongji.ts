/*
 * Lists what the units did in the fight of the current record, attackers on the left and defenders
 * on the right, up to six a side. Without statistics the view closes itself during init. The bars
 * of all rows share one scale, so the largest number is found before the first row is filled.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { SideType } from '../../../state/battle/battleTypes';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { BattleMng } from '../fight/BattleMng';
import { showSide } from '../hud/sideHead';
import './BattleTjItem1';
import { view } from '../../../framework/view';
import { BattleTongjiUI } from './BattleTongji.ui';
import { TowerNextWar } from './TowerNextWar';

const HEAD = 96;

/** Damage dealt and taken and healing of every unit. */
export class BattleTongji extends view(BattleTongjiUI) {
  override uihideIgnore = true;

  override dispose(): void {
    super.dispose();
    TowerNextWar.gInst().tjClose();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_close, this, this.close, [], true);
    const { tongjiInfo, fightData, winner } = BattleMng.gInst().record;
    const statistics = tongjiInfo?.gInfo;
    if (!statistics) {
      console.log('统计数据为空 返回');
      this.close();
      return;
    }
    // The statistics can be there without fightData; the empty object keeps the destructuring from
    // failing.
    const { atkInfo, defInfo } = fightData?.initdata ?? {};
    showSide(atkInfo, HeadItemHelp.Create1(ui.imgHeadLeft, HEAD), ui.laNameLeft, ui.laLevelLeft, true);
    showSide(defInfo, HeadItemHelp.Create1(ui.imgHeadRight, HEAD), ui.laNameRight, ui.laLevelRight, true);
    ui.imgVicLeft.visible = winner === SideType.ATK;
    ui.imgVicRight.visible = winner === SideType.DEF;
    const { att, def } = statistics;
    // One maximum over damage dealt, damage taken and healing of both sides makes the bars
    // comparable across rows and kinds. Without any unit it is -Infinity, which goes unused
    // because the rows then have no record.
    const largest = Math.max(
      ...[...att, ...def].flatMap((unit) => [unit.damage, unit.recvDams, unit.addHp].map(Number)),
    );
    const left = [ui.itemLeft1, ui.itemLeft2, ui.itemLeft3, ui.itemLeft4, ui.itemLeft5, ui.itemLeft6];
    const right = [ui.itemRight1, ui.itemRight2, ui.itemRight3, ui.itemRight4, ui.itemRight5, ui.itemRight6];
    // A side with fewer than six units leaves undefined for the rest, and setData hides those
    // rows.
    for (const [index, item] of left.entries()) item.setData(att[index], largest);
    for (const [index, item] of right.entries()) item.setData(def[index], largest);
  }
}
