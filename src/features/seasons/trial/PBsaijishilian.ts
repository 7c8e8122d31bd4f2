import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request, requestOne } from '../../../core/net/request';
import { whenAnswered } from '../../../core/net/then';
import { OneAtATime } from '../../../framework/OneAtATime';
import type { GC_4671, GC_4672, GC_4673, GC_4674, GC_4675, PracticePosStar, PracticeTopMsg } from '../../../proto';

/** All stages are behind the player: the hall is open. */
const ALL = -1;

/** The season's trial: a row of stages, and a hall with three seats behind them. */
export const PBsaijishilian = new (class PBsaijishilian extends Store {
  /** The stage that was passed last. */
  curPassId = 0;
  /** The boxes that have been opened, by the stars they need. */
  getStarAwardIdArr: number[] = [];
  posStarData: PracticePosStar[] = [];
  playerData: PracticeTopMsg[] = [];
  endTs = 0;
  /** Rows of the trial's tables belong to a period. */
  stageId = 0;
  /** The player has just taken a seat. */
  isTips = false;
  /** A fight that has been called for; the next one waits until it is there. */
  readonly call = new OneAtATime();

  readonly getReward = request(4675, 'star');
  private readonly ask = request(4671);

  askBattle(): void {
    if (this.call.begin()) requestOne(4672, {});
  }

  askTZBattle(pos: number, star: number): void {
    if (this.call.begin()) requestOne(4673, { pos, star });
  }

  askDWBattle(pos: number, rid: string): void {
    if (this.call.begin()) requestOne(4674, { pos, rid });
  }

  /** The answer opens the trial. */
  askEnter(): void {
    whenAnswered(4671, () => UIOpen.SaijiShiLian_open?.());
    this.ask();
  }

  /** The open trial needs to know more: the holders of its hall, or all after a new login. */
  askAgain(): void {
    this.ask();
  }

  get isHall(): boolean {
    return this.curPassId === ALL;
  }

  NDGC_4671({ pass, starRew, endTime, which, posStar, top3, tip }: GC_4671): void {
    this.curPassId = pass;
    this.getStarAwardIdArr = starRew;
    this.endTs = endTime;
    this.stageId = which;
    this.posStarData = posStar;
    this.playerData = top3;
    this.isTips = tip;
  }

  NDGC_4672({ pass }: GC_4672): void {
    this.curPassId = pass;
  }

  NDGC_4673({ pos, star }: GC_4673): void {
    const known = this.posStarData.find((one) => one.pos === pos);
    if (known) known.star = star;
    else this.posStarData.push({ pos, star });
  }

  NDGC_4674({ top3 }: GC_4674): void {
    this.playerData = top3;
  }

  NDGC_4675({ star }: GC_4675): void {
    if (!this.getStarAwardIdArr.includes(star)) this.getStarAwardIdArr.push(star);
  }
})();
