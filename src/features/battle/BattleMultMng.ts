/*
 * Steps through the waves in `warData1807`, using `curLunIndex` and `lastWar` as its memory
 * between calls. `start` resets both and plays the first wave; after that `BattleFlowMng` calls
 * `dealFightData` whenever a wave's last step is over. Each call either puts the next wave into
 * the record and has the stage play it, or asks the stage for the result when no wave is left.
 */
import type { WAR_DATA } from '../../proto';
import { EntranceType, SideType } from '../../state/battle/battleTypes';
import { BattleMng } from './fight/BattleMng';
import { FightData } from './fight/FightData';
import { BattleMultView } from './hud/BattleMultView';
import type { BattleViewUI } from './hud/BattleView.ui';

/** The scene in which the waves are played. */
interface Stage {
  readonly battleView: { readonly ui: BattleViewUI; setHead(): void } | null;
  initBu(attackEntrance: number, defenseEntrance: number, withBeginning: boolean): void;
  doResult(): void;
}

/** Plays a fight of several waves: the side that lost one sends its next member into the next. */
export class BattleMultMng {
  private static inst: BattleMultMng | null = null;
  private stage: Stage | null = null;
  private view: BattleMultView | null = null;
  private curLunIndex = 0;
  private lastWar: WAR_DATA | null = null;

  static gInst(): BattleMultMng {
    BattleMultMng.inst ??= new BattleMultMng();
    return BattleMultMng.inst;
  }

  start(stage: Stage): void {
    const record = BattleMng.gInst().record.warData1807;
    const parent = stage.battleView?.ui.sprTop;
    if (!record || !parent) return;
    this.removeView();
    this.stage = stage;
    this.curLunIndex = 0;
    this.lastWar = null;
    this.view = parent.addChild(new BattleMultView());
    this.view.init(record.atkInfo, record.defInfo);
    this.dealFightData();
  }

  removeView(): void {
    this.view?.destroy();
    this.view = null;
  }

  /** The next wave, or the result of them all. */
  dealFightData(): void {
    const { fight } = BattleMng.gInst();
    const { record } = fight;
    const war = record.warData1807?.warData[this.curLunIndex];
    if (!war) {
      this.stage?.doResult();
      return;
    }
    const { lastWar } = this;
    this.lastWar = war;
    // From here the index serves as the number of the wave now starting: the first wave is read at
    // 0 and shown as round 1, and the next call reads at 1.
    this.curLunIndex++;
    if (lastWar) {
      fight.clearField();
      this.view?.setCurInbattleIndex(lastWar.result === 0 ? SideType.ATK : SideType.DEF);
    }
    record.fightData = new FightData(war.initdata, war.attackdata);
    this.view?.setCurRound(this.curLunIndex);
    this.stage?.battleView?.setHead();
    // `lastWar` is still the wave before this one, so only the first wave, where it is null, gets
    // the beginning.
    this.stage?.initBu(record.entrance, EntranceType.NO_EFF, !lastWar);
  }
}
