import { TimerMgr } from '../../../core/time/TimerMgr';
import type { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { PBwanansi } from '../../../state/challenge/PBwanansi';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';

const SECOND = 1000;

/** Leads from one floor of a tower to the next, by itself after some seconds. */
export class TowerNextWar {
  private static inst: TowerNextWar | null = null;
  private timer = 0;
  private lefttime = 0;
  /** The victory view; the next floor is asked for only while it is on top. */
  private view: UILayer | null = null;

  static gInst(): TowerNextWar {
    TowerNextWar.inst ??= new TowerNextWar();
    return TowerNextWar.inst;
  }

  /** `shown` gets the seconds left, at once and after each change. */
  setWarLefttime(view: UILayer, shown: (seconds: number) => void, seconds: number): void {
    this.stopNextwartime();
    this.view = view;
    this.lefttime = seconds;
    shown(seconds);
    this.timer = TimerMgr.AddTimer(SECOND, seconds, this, () => {
      this.lefttime--;
      shown(this.lefttime);
      this.toNextWar();
    });
  }

  stopNextwartime(): void {
    TimerMgr.RemoveTimer(this.timer);
    this.view = null;
  }

  toNextWar(forced = false): void {
    if (!this.view || !FightType.isTower(BattleMng.gInst().record.fightType)) return;
    const isDue = forced || this.lefttime <= 0;
    if (isDue && UILayerMng.gInst().gCLayer() === this.view) PBwanansi.askBattle();
  }

  /** A view over the victory has closed; the time may have run out meanwhile. */
  tjClose(): void {
    TimerMgr.AddTimer(1, 1, this, () => this.toNextWar());
  }
}
