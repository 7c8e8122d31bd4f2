import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { STEventRunType } from './STEventRunType';

/** Events behind the running ones whose files are loaded ahead. */
const PRELOADED = 5;

/** What the player knows of an event. */
interface Playable<Event> {
  readonly tbid: string;
  /** Ends by its own action, such as a touch, and plays alone. */
  readonly stop: boolean;
  /** Milliseconds from the first tick to its end. */
  readonly duration: number;
  runType: STEventRunType;
  /** The end of this event ends its group. */
  canCallNext: boolean;
  preloadTag: boolean;
  preloadRes(): void;
  /** Takes an event that follows into this one; false when they don't belong together. */
  takeIn(next: Event): boolean;
  dispose(): void;
}

/** Plays the events of a story, group after group. */
export abstract class EventPlayer<Event extends Playable<Event>> {
  /** The running group is over; the next tick moves on. */
  playOnePart = false;
  /** The events still to come, and those that run. */
  protected eventAll: Event[] = [];
  protected eventBaseRun: Event[] = [];
  /** What earlier groups have left on the screen lives until the end. */
  private eventBaseOut: Event[] = [];

  get playing(): boolean {
    return this.eventAll.length > 0 || this.eventBaseRun.length > 0;
  }

  /** Another fight, or the way into one, covers the story; it goes on afterwards. */
  protected get isInterrupted(): boolean {
    return UILayerMng.sceneLoading || SceneMng.gInst().isInBattle();
  }

  /** Whether an event starts together with the first one of a group. */
  protected abstract playTogether(first: Event, event: Event): boolean;

  protected endGroup(): void {
    this.playOnePart = false;
    this.finishEvents();
    this.eventBaseOut.push(...this.eventBaseRun);
    this.eventBaseRun = [];
  }

  protected finishEvents(): void {
    for (const event of this.eventBaseRun) event.runType = Math.max(event.runType, STEventRunType.end);
  }

  protected startGroup(): void {
    this.caluNextPlayGroup();
    this.combineTalk();
    this.controlJump();
    this.preload();
    console.log('将要执行==》', this.eventBaseRun.map(({ tbid }) => `${tbid},`).join(''));
  }

  private caluNextPlayGroup(): void {
    const [first] = this.eventAll;
    if (!first) return;
    const end = this.eventAll.findIndex((event, index) => index > 0 && !this.playTogether(first, event));
    this.eventBaseRun = this.eventAll.splice(0, end < 0 ? this.eventAll.length : end);
  }

  /** Lines that follow each other are one talk. */
  private combineTalk(): void {
    const [first] = this.eventBaseRun;
    while (first && this.eventAll[0] && first.takeIn(this.eventAll[0])) this.eventAll.shift();
  }

  protected clearEvents(): void {
    this.playOnePart = false;
    for (const event of [...this.eventBaseOut, ...this.eventBaseRun]) event.dispose();
    this.eventAll = [];
    this.eventBaseRun = [];
    this.eventBaseOut = [];
  }

  /** The event whose end ends the group: the one that the table names, else the longest, of equal ones the last. */
  private controlJump(): void {
    const group = this.eventBaseRun;
    if (group.some(({ stop, canCallNext }) => stop || canCallNext)) return;
    const longest = Math.max(...group.map(({ duration }) => duration));
    const last = group.findLast(({ duration }) => duration === longest);
    if (last) last.canCallNext = true;
  }

  private preload(): void {
    for (const event of [...this.eventBaseRun, ...this.eventAll.slice(0, PRELOADED)]) {
      if (!event.preloadTag) event.preloadRes();
      event.preloadTag = true;
    }
  }
}
