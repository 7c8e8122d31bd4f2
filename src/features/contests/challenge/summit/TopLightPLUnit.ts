import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { clock, Image, registerLayoutClass } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../../gfx/skeleton/SkeletonPlayer';
import { text } from './buffs';
import { TopLightPLUnitUI } from './TopLight.ui';
import { TopLightTZ } from './TopLightTZ';

const STAR = 'res/common/element/bg_xing01.png';
const STAR_SIZE = 40;
const STAR_GAP = 5;
const STRONGEST = 3;
const SCALES = { strongest: 0.4, others: 0.34 };

/** Somebody who waits at the present stage. */
export interface Opponent {
  readonly npcId: number;
  readonly star: number;
  readonly power: number;
  readonly level: number;
}

export class TopLightPLUnit extends TopLightPLUnitUI {
  private opponent: Opponent | null = null;
  private figure: SkeletonPlayer | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.box_fight, this, () => this.opponent && TopLightTZ.create(this.opponent));
  }

  setData(opponent: Opponent | null): void {
    this.opponent = opponent;
    this.visible = opponent !== null;
    SkeletonMng.remove(this.figure);
    this.figure = null;
    if (!opponent) return;
    const { npcId, star, power } = opponent;
    this.lb_name.text = TableMng.v_s('battleout', npcId, 'name');
    this.lb_power.text = text('zhanli', GameUtil.numberShowM(power, true));
    this.showStars(star);
    clock.afterFrames(1, this, this.showFigure, [], true);
  }

  private showStars(count: number): void {
    this.box_stars.destroyChildren();
    for (let i = 0; i < count; i++) this.box_stars.addChild(new Image(STAR).size(STAR_SIZE, STAR_SIZE));
    this.box_stars.x = (this.width - count * (STAR_SIZE + STAR_GAP) + STAR_GAP) / 2;
  }

  private showFigure(): void {
    const { opponent } = this;
    if (!opponent) return;
    const scale = opponent.star === STRONGEST ? SCALES.strongest : SCALES.others;
    const model = TableMng.v_s('battleout', opponent.npcId, 'tx');
    this.figure = SkeletonMng.addXiaKeZS(model, this.spr_model, 0, 0, scale);
  }
}
registerLayoutClass(TopLightPLUnitUI.path, TopLightPLUnit);
