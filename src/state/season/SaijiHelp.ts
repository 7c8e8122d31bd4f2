import { TableMng } from '../../core/data/TableMng';
import { SysId } from '../../defs/SysId';
import { PBsaiji } from './PBsaiji';
import type { Season } from './Season';

/** The main phase and the extension have a row for each season in a table of their own. */
const MAIN = 'saiji';
const EXTENSION = 'saijituoz';
const RUNNING: readonly Season['phase'][] = ['main', 'extension'];
const SYSTEMS = { 0: 0, 1: SysId.SAIJI_1, 2: SysId.SAIJI_2 } as const;

/** How a season stands. Both seasons ask the same; the number says whose time it is. */
class SeasonHelp {
  constructor(readonly season: 1 | 2) {}

  /** This season runs, in its main phase or its extension. */
  isSaijiRuning(): boolean {
    return this.getSaijiId() === this.season && this.isSaijiWhetherRuning();
  }

  /** Some season runs. */
  isSaijiWhetherRuning(): boolean {
    return RUNNING.includes(PBsaiji.season.phase);
  }

  /** This season runs, and its second phase has begun. */
  isSaiji2_2(): boolean {
    return this.isSaijiRuning() && this.isTuozhan();
  }

  /** 2 in the second phase of this season, 1 in the first, else 0. */
  shengbingRZ_status(): 0 | 1 | 2 {
    if (!this.isSaijiRuning()) return 0;
    return this.isTuozhan() ? 2 : 1;
  }

  getSaijiId(): Season['id'] {
    return PBsaiji.season.id;
  }

  isMainShowIcon(): boolean {
    return this.getSaijiId() > 0;
  }

  /** The system of the current season's hub; 0 for none. */
  getFuncId(): number {
    return SYSTEMS[this.getSaijiId()] ?? 0;
  }

  /** Seconds until the present phase ends. */
  getSaijiLeftTime(): number {
    return PBsaiji.season.left;
  }

  /** Seconds until the main phase ends. */
  getSaijiCommonTime(): number {
    return this.isTuozhan() ? 0 : PBsaiji.season.left;
  }

  /** The main phase is over: the extension runs, or all has ended. */
  isTuozhan(): boolean {
    const { phase } = PBsaiji.season;
    return phase === 'extension' || phase === 'over';
  }

  // ---- what the hub shows in this phase ----

  /** Pictures above and below. */
  ld_maintitle(): string {
    return this.hubText('maintitle');
  }

  /** Who stands in the middle: "1_hero" or "2_effect". */
  ld_moxzs(): string {
    return this.hubText('moxzs');
  }

  /** Buttons on the left: "system,picture;…". */
  ld_weizhi1(): string {
    return this.hubText('weizhi1');
  }

  ld_weizhi2(): string {
    return this.hubText('weizhi2');
  }

  /** The page of rules. */
  ld_shuom(): number {
    return Number(this.hubText('shuom'));
  }

  /** Systems whose buttons go when this phase is over. */
  hidden(): readonly number[] {
    const isOver = PBsaiji.season.phase === 'over';
    return isOver ? this.hubText('jiessc').split(',').filter(Boolean).map(Number) : [];
  }

  private hubText(column: 'maintitle' | 'moxzs' | 'weizhi1' | 'weizhi2' | 'shuom' | 'jiessc'): string {
    return TableMng.v_s(this.isTuozhan() ? EXTENSION : MAIN, this.getSaijiId(), column);
  }
}

export const SaijiHelp = new SeasonHelp(1);
export const Saiji2Help = new SeasonHelp(2);
