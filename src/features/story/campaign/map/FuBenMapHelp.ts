import { provide } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { clock, Image, type Node, Sprite, tweens } from '../../../../engine';
import { TipsRootHelp } from '../../../../framework/TipsRootHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { PBfuben } from '../PBfuben';
import { ALL_PASSED, CHAPTER_PASSED, chapterOf, getBattlePass } from '../progress';
import type { FuBen } from '../stage/FuBen';
import type { FuBenMap } from './FuBenMap';

export enum FuBenChapterStatus {
  finish = 0,
  /** The chapter that is played now. */
  battle = 1,
  nextunlock = 2,
  islock = 3,
}

const CLUE = {
  flies: 4000675,
  arrives: 4000674,
  time: 300,
  stays: 1200,
  fromBottom: 700,
  below: 22,
  button: 'res/common/funcicon/chakan.png',
  size: 100,
};

function currentChapter(): number {
  const stage = getBattlePass();
  if (stage !== CHAPTER_PASSED) return chapterOf(stage);
  const passed = chapterOf(PBfuben.msg_GC_3741?.pass ?? 0);
  return (PBfuben.msg_GC_3741?.maxId ?? 0) >= passed ? passed + 1 : passed;
}

const openMap = () => UILayerMng.gInst().getLayerByName('fuben/FuBenMap') as FuBenMap | null;

/** Where each chapter stands, and what holds back the player's touches meanwhile. */
export class FuBenMapHelp {
  static readonly dictMapStatus = new Map<number, FuBenChapterStatus>();
  /** The map told the server that a chapter is over, and awaits the answer. */
  static correctionPassEnd = false;
  /** It did so while it opened. */
  static sendUnCorr4292 = false;
  /** The head walks to the next chapter. */
  static headRunning = false;
  static unclickBtn = false;

  static initStatus(): void {
    const isOver = getBattlePass() === ALL_PASSED;
    const current = isOver ? Infinity : currentChapter();
    for (const id of TableMng.getTB('trunk_chapter').aIds.map(Number))
      FuBenMapHelp.dictMapStatus.set(id, Math.max(0, Math.min(id - current + 1, FuBenChapterStatus.islock)));
  }

  static getStatus(chapterId: number): FuBenChapterStatus {
    return FuBenMapHelp.dictMapStatus.get(chapterId) ?? FuBenChapterStatus.islock;
  }

  static deleteWeekGuide(): void {
    openMap()?.deleteWeekGuide();
  }

  /** The place of the present chapter, while the map is open. */
  static currentNode(): Node | null {
    return openMap()?.getFbMapBG()?.getCityById(PBfuben.passChap) ?? null;
  }

  /** A clue that was found flies to the buttons of the campaign. */
  static playLYDPro(): void {
    const view = (UILayerMng.gInst().getLayerByName('fuben/FuBen') as FuBen | null) ?? openMap();
    if (!view) return;
    FuBenMapHelp.unclickBtn = true;
    const target = view.fubenCom.lydeff1.localToGlobal({ x: 0, y: CLUE.below });
    const root = TipsRootHelp.getTipsRoot();
    // Stories hide the buttons: the one for clues is seen as long as something flies to it.
    const button = root.addChild(new Image(CLUE.button));
    button.size(CLUE.size, CLUE.size).pos(target.x - CLUE.size / 2, target.y - CLUE.size / 2);
    clock.once(CLUE.stays, root, () => button.destroy());
    const clue = root.addChild(new Sprite());
    clue.pos(ScreenInfo.width / 2, ScreenInfo.height - CLUE.fromBottom);
    EffectMng.addEffect(CLUE.flies, clue, { loop: true });
    EffectSprite.preloadRes(CLUE.arrives);
    tweens.to(clue, { x: target.x, y: target.y }, CLUE.time);
    clock.once(CLUE.time, root, () => {
      clue.destroy();
      EffectMng.addEffect(CLUE.arrives, root, { x: target.x, y: target.y });
    });
  }
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    FuBenMapHelp: typeof FuBenMapHelp;
  }
}
provide('FuBenMapHelp', FuBenMapHelp);
