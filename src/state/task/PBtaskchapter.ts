import { provide } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { request } from '../../core/net/request';
import type { GC_3961, GC_3962, GC_3963, GC_3964, MissionVo } from '../../proto';
import { replaceMission } from './missions';

/** How the server answers a claim. */
enum ClaimState {
  done = 1,
  nextChapter = 2,
  closed = 3,
  ended = 4,
  /** The next chapter waits for a level. */
  locked = 5,
}

const CLOSING: readonly number[] = [ClaimState.closed, ClaimState.ended, ClaimState.locked];
/** Such a record doesn't offer the chapter yet. */
const NOT_OFFERED = 1;

/** The missions of the present chapter, and the chapter that comes next. */
export const PBtaskchapter = new (class PBtaskchapter extends Store {
  missions: MissionVo[] = [];
  /** Not 0 once the box of the chapter was claimed. */
  box = 0;
  /** The chapter's id, or 0. */
  mg = 0;
  /** A chapter that waits for a level, or 0. */
  toUnLock = 0;
  /** The next chapter. It takes the place of the present one when its animation begins. */
  waitChapter: GC_3961 | null = null;
  isOpen = false;
  /** The animation of a new chapter runs. */
  isChapterOpen = false;

  readonly receiveMission = request(3962, 'id');
  readonly receiveBox = request(3963);

  getMissions(): MissionVo[] {
    return this.missions;
  }

  isHideChapter(): boolean {
    return !this.isOpen;
  }

  isAlreadyGetBox(): boolean {
    return this.box !== 0;
  }

  getChapterId(): number {
    return this.mg;
  }

  getUnLockId(): number {
    return this.toUnLock;
  }

  getWaitChapter(): GC_3961 | null {
    return this.waitChapter;
  }

  getWaitChapterId(): number | undefined {
    return this.waitChapter?.mg;
  }

  isShowPage(): boolean {
    return this.mg !== 0;
  }

  getChapterOpen(): boolean {
    return this.isChapterOpen;
  }

  updateChapterOpen(opened: boolean): void {
    this.isChapterOpen = opened;
  }

  updateWaitChapterId(chapter: GC_3961 | null): void {
    if (chapter) this.toUnLock = 0;
    this.waitChapter = chapter;
  }

  clearWaitChapter(): void {
    this.waitChapter = null;
  }

  /** Forgets a chapter that is no longer offered; which one is locked stays known. */
  forgetClosed(): void {
    if (this.isOpen) return;
    const { toUnLock } = this;
    this.clear();
    this.toUnLock = toUnLock;
  }

  /** Whether a login after a broken connection brought what is known already. */
  checkRight(chapter: GC_3961 | null): boolean {
    if (!chapter) return true;
    const { box, mg, missions } = chapter;
    const isKnown = (mission: MissionVo) => {
      const kept = this.missions.find(({ id }) => id === mission.id);
      return (['type', 'progress', 'finish', 'receive'] as const).every((field) => kept?.[field] === mission[field]);
    };
    return box === this.box && mg === this.mg && missions.length === this.missions.length && missions.every(isKnown);
  }

  /** For the developer console: lets the present chapter open once more. */
  createEffTestData(): void {
    const { missions, box, mg, toUnLock } = this;
    this.waitChapter = { missions, box, mg, toUnLock };
  }

  NDGC_3961(chapter: GC_3961 | null): void {
    this.missions = chapter?.missions ?? [];
    this.box = chapter?.box ?? 0;
    this.mg = chapter?.mg ?? 0;
    if (!chapter || chapter.toUnLock === NOT_OFFERED) return;
    this.isOpen = true;
    this.toUnLock = chapter.toUnLock;
  }

  NDGC_3962(message: GC_3962): void {
    if (message.state === ClaimState.done) replaceMission(this.missions, message.update);
    else if (message.state in ClaimState) for (const mission of this.missions) mission.receive = 1;
    this.goOn(message);
  }

  NDGC_3963(message: GC_3963): void {
    if (message.state === ClaimState.done) this.box = message.box;
    else if (message.state in ClaimState) this.box = 1;
    this.goOn(message);
  }

  /** A chapter goes on while it still waits to be shown. */
  NDGC_3964({ update }: GC_3964): void {
    for (const missions of [this.missions, this.waitChapter?.missions ?? []]) {
      for (const mission of update) replaceMission(missions, mission);
    }
  }

  private goOn({ state, chapterData, toUnLock }: GC_3962 | GC_3963): void {
    if (state === ClaimState.nextChapter) this.updateWaitChapterId(chapterData ?? null);
    if (CLOSING.includes(state)) this.isOpen = false;
    if (state === ClaimState.locked) this.toUnLock = toUnLock;
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBtaskchapter: typeof PBtaskchapter;
  }
}
provide('PBtaskchapter', PBtaskchapter);
