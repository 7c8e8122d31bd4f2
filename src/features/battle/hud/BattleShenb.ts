import { TableMng } from '../../../core/data/TableMng';
import type { FightObjVo } from '../unit/FightObjVo';
import { BattleShenbUI } from './BattleShenb.ui';

/** A divine weapon's own bar. */
export class BattleShenb extends BattleShenbUI {
  constructor(private readonly info: FightObjVo) {
    super();
    this.imgShenb.skin = `res/icon/item/${TableMng.v_s('shenb', info.sid, 'icon')}.png`;
    this.update();
  }

  update(): void {
    const { curCdRound } = this.info;
    for (const [index, icon] of [this.imgIcon1, this.imgIcon2, this.imgIcon3].entries())
      icon.gray = index >= curCdRound;
  }

  /** The weapon itself is away while its banner shows it. */
  setShenbVis(visible: boolean): void {
    this.imgShenb.visible = visible;
  }
}
