import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { provide, use } from '../../../core/data/registry/helpers';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { ServerTime } from '../../../core/time/ServerTime';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { SceneType } from '../../../defs/GameEnum';
import { Image, Sprite } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GuideArrow } from '../../../gfx/tween/GuideArrow';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';

/** Rows of table `const`: the levels between which the hint comes, and how long the player has to rest before. */
const RULES = { openLv: 842, waitTime: 843, maxLv: 844 };
const CIRCLE = 4000090;
const PLACE = { x: 280, aboveBottom: 230 };

/** Points at the task on the main view when a new player has done nothing for a while. */
export class NewbieFinger {
  private static inst: NewbieFinger | null = null;

  private isinit = false;
  private rootSpr: Sprite | null = null;
  /** Since when the player rests, in seconds of the server; 0 while he does something. */
  private maskTime = 0;

  static gInst(): NewbieFinger {
    NewbieFinger.inst ??= new NewbieFinger();
    return NewbieFinger.inst;
  }

  init(): void {
    if (this.isinit) return;
    this.isinit = true;
    TimerMgr.AddTimer(1000, -1, this, this.check);
  }

  /** The screen was touched. */
  clickBtn(): void {
    this.reset();
  }

  private check(): void {
    if (!this.mayShow()) {
      this.reset();
      return;
    }
    const now = Math.floor(ServerTime.GetServerTime() / 1000);
    this.maskTime ||= now;
    if (!this.rootSpr && this.maskTime + ConstHelp.getConstNumber(RULES.waitTime) <= now) this.show();
  }

  private mayShow(): boolean {
    const level = PBrole.getLV();
    if (level < ConstHelp.getConstNumber(RULES.openLv) || level >= ConstHelp.getConstNumber(RULES.maxLv)) return false;
    if (UILayerMng.gInst().getLayerCount() > 0 || NewbieTask.isHasTask() || PBtaskchapter.isHideChapter()) return false;
    const scene = SceneMng.gInst().activityScene?.sceneType;
    // In the city the way to the next chapter may have a finger of its own.
    if (scene === SceneType.Manor) return !use('FuBenHelp')?.weekGuideCond6();
    return scene === SceneType.JiangHu;
  }

  private show(): void {
    const view = SceneMng.gInst().activityScene?.uiLayer?.scene;
    if (!view) return;
    const root = view.addChild(new Sprite()).pos(PLACE.x, ScreenInfo.height - PLACE.aboveBottom);
    this.rootSpr = root;
    root.skewX = 180;
    root.mouseEnabled = false;
    EffectMng.addEffect(CIRCLE, root, { loop: true });
    GuideArrow.NewGuideArrow1(root, root.addChild(new Image('res/newbie/xszy_finger.png')));
  }

  private reset(): void {
    this.maskTime = 0;
    this.rootSpr?.destroy();
    this.rootSpr = null;
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    NewbieFinger: typeof NewbieFinger;
  }
}
provide('NewbieFinger', NewbieFinger);
