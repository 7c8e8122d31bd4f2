import { PBrole } from '../../core/data/PBrole';
import { Store } from '../../core/data/Store';
import { TableMng } from '../../core/data/TableMng';
import { request } from '../../core/net/request';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import type { ForceTargetInfo, GC_5766 } from '../../proto';

export enum GoalState {
  locked,
  open,
  ready,
  claimed,
}

const NIGHT = { lacks: '#ffb9a8', enough: '#8fe0a0' };
const PAPER = { lacks: '#a62e24', enough: '#27693c' };

/** The goals of the player's power, one after another. */
export const PBsaiji2mubiao = new (class PBsaiji2mubiao extends Store {
  private info: GC_5766 | null = null;

  readonly reqTargetAward = request(5767, 'id');

  NDGC_5766(message: GC_5766): void {
    this.info = message;
  }

  getForceTaskIds(): number[] {
    const goals = TableMng.getTB('forcetask');
    const power = PBrole.getMyPowerId();
    return goals.aIds.map(Number).filter((id) => goals.v_n(id, 'force') === power);
  }

  getForceInfo(id: number): ForceTargetInfo | undefined {
    return this.info?.targetInfos.find((goal) => goal.id === id);
  }

  stateOf(id: number): GoalState {
    return this.getForceInfo(id)?.state ?? GoalState.locked;
  }

  /** Days until a goal can be worked for. */
  daysTo(id: number): number {
    return Math.max(0, TableMng.v_n('forcetask', id, 'day') - (this.info?.nowDay ?? 0));
  }

  /** There is something to do or to claim. */
  isHasMuBiao(): boolean {
    return this.info?.targetInfos.some(({ state }) => state === GoalState.open || state === GoalState.ready) ?? false;
  }

  hasReward(): boolean {
    return this.info?.targetInfos.some(({ state }) => state === GoalState.ready) ?? false;
  }

  /** What can be claimed, else the first that isn't done; 0 for none. */
  showForceId(): number {
    const ids = this.getForceTaskIds();
    const ready = this.info?.targetInfos.find(({ state }) => state === GoalState.ready)?.id;
    return ready ?? ids.find((id) => this.stateOf(id) !== GoalState.claimed) ?? this.info?.curTargetId ?? 0;
  }

  /** How far a goal is, "(3/4)", in a colour for paper or for pictures. */
  countOf(id: number, on: 'paper' | 'night'): string {
    const { lacks, enough } = on === 'paper' ? PAPER : NIGHT;
    const needed = TableMng.v_n('forcetask', id, 'num');
    const progress = Math.min(this.getForceInfo(id)?.progress ?? 0, needed);
    return `(${HtmlText.font(progress, progress === needed ? enough : lacks)}/${needed})`;
  }

  /** The two lines of a goal over the map: one that isn't open yet only says when it will be. */
  setMuBiaoTast(id: number): readonly [text: string, count: string] {
    if (this.stateOf(id) !== GoalState.locked)
      return [TableMng.v_s('forcetask', id, 'desc'), this.countOf(id, 'night')];
    return ['', HtmlText.font(GameUtil.format(Lang.v('saiji', 'lb_nexsl'), this.daysTo(id)), NIGHT.lacks)];
  }
})();
