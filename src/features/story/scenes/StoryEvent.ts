import { TableMng } from '../../../core/data/TableMng';
import { DadianStep } from '../../../core/host/DadianStep';
import { GameUtil } from '../../../core/text/GameUtil';
import { SysId } from '../../../defs/SysId';
import type { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { isMan } from './isMan';
import { STEventRunType } from './STEventRunType';
import { StoryCycleInfo } from './StoryCycleInfo';
import { StoryMng } from './StoryMng';
import { StoryType } from './StoryType';

/** One row of a story. Each kind of row has a class that says what it does in `awake`. */
export class StoryEvent {
  tbid = '';
  eventType: StoryType = StoryType.juqing_dh;
  content = '';
  arr_content: string[] = [];
  maopaodit = '';
  waitTime = 0;
  combination = 0;
  /** Ends by its own action, such as a touch, and plays alone. */
  stop = false;
  cycleInfo: StoryCycleInfo | null = null;
  /** The end of this event ends its group. */
  canCallNext = false;
  firstTime = 0;
  /** 2: seen before, replayed at once. */
  playPro = 0;
  preloadTag = false;
  runType = STEventRunType.none;
  /** The window that the player has to close before the story goes on. */
  protected box: UILayer | null = null;

  /** The last row that this event has played. */
  get lastId(): string {
    return this.tbid;
  }

  /** From the first tick to the end of the last repeat. */
  get duration(): number {
    return this.waitTime + (this.cycleInfo ? this.cycleInfo.timeLen * this.cycleInfo.count : 0);
  }

  init(id: string, table: string): void {
    const row = TableMng.getLine(table, id);
    if (!row) return;
    this.tbid = id;
    this.eventType = row.v_n('type');
    this.maopaodit = row.v_s('maopaodit');
    this.content = this.forSex(row.v_s('content'));
    this.arr_content = this.content ? this.content.split('_') : [];
    this.waitTime = row.v_n('time');
    this.combination = row.v_n('combination');
    this.cycleInfo = StoryCycleInfo.parse(row.v_s('cycle'));
    this.canCallNext = !this.stop && row.v_n('next') > 0;
  }

  // ---- what the kinds do ----

  initRes(): void {}

  awake(): void {}

  runEnd(): void {}

  /** Brings about the end state at once: the player has seen it before, or skips it. */
  quickPlay(): void {}

  clickJump(): void {}

  preloadRes(): void {}

  checkCanJump(): boolean {
    return true;
  }

  /** Takes a row that follows into this one; false when they don't belong together. */
  takeIn(_next: StoryEvent): boolean {
    return false;
  }

  dispose(): void {
    this.runType = STEventRunType.destroy;
    this.box?.close();
    this.box = null;
  }

  // ---- running ----

  run(now: number): void {
    if (this.runType === STEventRunType.destroy) return;
    if (this.runType === STEventRunType.none) {
      this.firstTime = now;
      this.initRes();
      this.reach(STEventRunType.initres);
      if (this.waitTime >= 1) return;
    }
    const passed = now - this.firstTime;
    if (this.runType === STEventRunType.initres && passed >= this.waitTime) {
      this.awake();
      DadianStep.sendStepByPlot(Number(this.tbid));
      this.reach(STEventRunType.run);
    }
    // A fight that came in between has closed it unread.
    if (this.runType === STEventRunType.run && this.hasLostBox()) this.awake();
    if (this.runType === STEventRunType.run) this.checkOver(passed);
    if (this.runType === STEventRunType.runtowait && this.canCallNext) {
      console.log('STEventRunType.end===>', this.tbid);
      this.endGroup();
    }
  }

  beginAgain(): void {
    if (this.stop) this.runType = STEventRunType.initres;
  }

  /** Ends the event and its group; the next tick moves the story on. */
  protected endGroup(): void {
    this.runType = STEventRunType.end;
    StoryMng.gInst().playOnePart = true;
  }

  /** Ends the event because its view has closed; the story moves on at once. */
  protected endByView(): void {
    if (this.runType >= STEventRunType.end) return;
    this.runType = STEventRunType.end;
    StoryMng.gInst().playNextGroupByExt();
  }

  /** The length of one repeat, which many kinds take as the time of what they do. */
  protected getTimeLen(usual: number): number {
    return this.cycleInfo?.timeLen ?? usual;
  }

  private hasLostBox(): boolean {
    return this.box !== null && !UILayerMng.gInst().getAllLayer().includes(this.box);
  }

  private reach(state: STEventRunType): void {
    this.runType = Math.max(this.runType, state);
  }

  private checkOver(passed: number): void {
    const cycle = this.cycleInfo;
    if (cycle) {
      if (passed < (cycle.runCount + 1) * cycle.timeLen + this.waitTime) return;
      cycle.runCount++;
      cycle.count--;
      if (cycle.count > 0) return;
    } else if (this.stop) return;
    this.runEnd();
    this.reach(STEventRunType.runtowait);
  }

  /** A line of the campaign may have a word that differs for a man and a woman. */
  private forSex(content: string): string {
    const isCampaign = StoryMng.gInst().funcIDForTb === SysId.FUBEN;
    if (this.eventType !== StoryType.juqing_dh || !isCampaign || !this.maopaodit) return content;
    const [man = '', woman = ''] = this.maopaodit.split('_');
    return GameUtil.format(content, isMan() ? man : woman);
  }
}
