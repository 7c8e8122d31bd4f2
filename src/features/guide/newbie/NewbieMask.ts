import { provide, use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { StageLayers } from '../../../core/host/StageLayers';
import { NetResend } from '../../../core/net/NetResend';
import { NetSocket } from '../../../core/net/NetSocket';
import {
  Box,
  type Callback,
  clock,
  Image,
  type Node,
  type Point,
  type PointerEvent,
  runCallback,
  Sprite,
  stage,
  tweens,
} from '../../../engine';
import { MainSceneHelp } from '../../../framework/MainSceneHelp';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { GuideArrow } from '../../../gfx/tween/GuideArrow';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { MainFuncTrainGuide } from '../../../state/newbie/MainFuncTrainGuide';
import { newbieLumohan, newbieTarvo, taskLogDict } from '../../../state/newbie/NewbieTaskId';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { NewbieTalkUI } from './NewbieTalk.ui';
import { addSkipButtons } from './skipButtons';

const CIRCLE = 4000090;
const FINGER = 'res/newbie/xszy_finger.png';
const FRAME = 'res/newbie/GG_2002.png';
const FRAME_EDGES = '60,60,60,60';
const TOUCH_HERE = 'res/newbie/XSYD_01.png';
/** The frame that answers a touch beside the target. */
const HINT = { size: 260, edge: 8, stays: 1000, shade: 0.5 };
const SIGN_SCALE = 4;
const HOLD = 300;
const ANSWER = 500;
/** How far a bubble reaches from its middle; it stays on the screen. */
const BUBBLE = { left: 328, right: 300, top: 92 };
/** How the finger lies, by direction: mirrored left to right, and top to bottom. */
const FINGER_WAYS: Readonly<Record<number, readonly [x: number, y: number]>> = {
  1: [-1, -1],
  2: [1, -1],
  3: [1, 1],
  4: [-1, 1],
};
/** What is said while a hero is being raised. */
const HOLD_TALKS: Readonly<Record<number, string>> = { [newbieTarvo]: '1041', [newbieLumohan]: '1048' };

interface Size {
  readonly width: number;
  readonly height: number;
}

export interface MaskOptions {
  /** Said instead of the table's text. */
  readonly dirTalkStr?: string;
  readonly fingerDir?: number;
  readonly clickWidth?: number;
  readonly clickHeight?: number;
  /** A frame of light around the place. */
  readonly frame?: Size | undefined;
}

/** Holds the screen except for one place, at which a finger points. */
export class NewbieMask {
  private static inst: NewbieMask | null = null;

  isCreate = false;
  /** When the last finger came or went. */
  changedAt = 0;
  private root: Sprite | null = null;
  private hint: Sprite | null = null;
  /** The place that takes the touch. */
  private area: Box | null = null;
  private guidePos: Point = { x: 0, y: 0 };
  private isForce = true;
  /** The button that the player holds down. */
  private held: Node | null = null;
  private callbackFun: Callback | null = null;

  static gInst(): NewbieMask {
    NewbieMask.inst ??= new NewbieMask();
    return NewbieMask.inst;
  }

  /** `size` is half the side of the place that takes the touch. */
  showMaskDir(
    point: Point,
    _caller: object | null,
    callback: Callback,
    size: number,
    talkId = '',
    hideFinger = false,
    forced = true,
    _clickable = true,
    options: MaskOptions = {},
  ): void {
    const root = this.begin(point, forced);
    this.callbackFun = callback;
    const width = (options.clickWidth ?? size) * 2;
    const height = (options.clickHeight ?? size) * 2;
    if (options.frame) addFrame(root, point, options.frame);
    if (!hideFinger) addFinger(root, point, options.fingerDir ?? 0);
    this.addTalk(root, talkId, options.dirTalkStr);
    // The touched control guards against fast clicks by itself.
    this.addArea(root, width, height).on('click', this, this.nextStep);
  }

  /** The player holds the target until the hero has reached the level. */
  showMaskPressLv(target: Node, heroKind: number, level: number, callback: Callback): void {
    this.removeMask();
    // The button goes when the last level that he may have is on its way.
    const isDone = () => !target.visible || this.isEnoughLv(heroKind, level) || !canRise(heroKind);
    if (isDone()) {
      runCallback(callback);
      return;
    }
    const point = GeomHelp.middleOf(target);
    const root = this.begin(point, true);
    const marks = addFinger(root, point, 0);
    this.addTalk(root, HOLD_TALKS[heroKind] ?? '');
    const area = this.addArea(root, HOLD, HOLD);
    area.on('mousedown', this, () => {
      marks.visible = false;
      // The answer to the last hold may have come meanwhile; another one would cost for nothing.
      if (isDone()) return;
      PBnewbie.sendNewbieLog(taskLogDict[PBnewbie.must] ?? 0);
      this.held = target;
      target.event('mousedown');
    });
    const finish = () => {
      this.removeMask();
      runCallback(callback);
    };
    const released = (type: string) => {
      this.held = null;
      target.event(type);
      if (isDone()) finish();
      else marks.visible = true;
    };
    for (const type of ['mouseup', 'mouseout']) area.on(type, this, released, [type]);
    // What the last hold has asked may be answered when the finger has left.
    clock.loop(ANSWER, this, () => {
      if (marks.visible && isDone()) finish();
    });
  }

  /** Levels on their way count, as on the screen: on a slow line the player would be asked for more than he was told. */
  isEnoughLv(heroKind: number, level: number): boolean {
    const heroes = XiakeHelp.getAllGens();
    return heroes.some((hero) => XiakeHelp.getInitialId(hero) === heroKind && PBxiake.levelToCome(hero) >= level);
  }

  /** What is shown now: a new one for each place. */
  get shown(): object | null {
    return this.root;
  }

  /** Whether the player has something to touch here. */
  asks(): boolean {
    return this.isCreate && this.guidePos.x >= 0;
  }

  removeMask(): void {
    if (this.isCreate) this.changedAt = clock.now;
    this.isCreate = false;
    stage.off('mousedown', this, this.touched);
    this.callbackFun = null;
    // The finger that holds it would let go unheard.
    this.held?.event('mouseup');
    this.held = null;
    clock.clearAll(this);
    this.root?.destroy();
    this.root = this.hint = this.area = null;
  }

  /** For testers: as if the player had touched the place. */
  gmNext(): void {
    this.finish();
  }

  private begin(point: Point, forced: boolean): Sprite {
    use('FuBenMapHelp')?.deleteWeekGuide();
    this.removeMask();
    this.isCreate = true;
    this.guidePos = point;
    this.isForce = forced;
    // Only one finger points at a time.
    MainSceneHelp.refWeekGuide();
    const root = StageLayers.plotLayer.addChild(new Sprite());
    this.root = root;
    if (forced) {
      const catcher = root.addChild(new Box().size(stage.width, stage.height));
      UIHelp.AddClick(catcher, this, this.balckShow);
    } else stage.on('mousedown', this, this.touched);
    addSkipButtons(root);
    return root;
  }

  /** A guide that isn't forced ends with a touch elsewhere, which reaches what lies there. */
  private touched({ stageX, stageY, target }: PointerEvent): void {
    // A reward or a question that lies over it is touched away first.
    if (StageLayers.tipLayer.contains(target) || StageLayers.comfireLayer.contains(target)) return;
    const { area } = this;
    const isBeside = !area || Math.abs(stageX - this.guidePos.x) > area.width / 2;
    if (isBeside || Math.abs(stageY - this.guidePos.y) > area.height / 2) this.balckShow();
  }

  private addArea(root: Node, width: number, height: number): Box {
    const area = root.addChild(new Box().size(width, height));
    this.area = area;
    return area.pos(this.guidePos.x - width / 2, this.guidePos.y - height / 2);
  }

  private addTalk(root: Node, talkId: string, text = ''): void {
    if (!text && (!talkId || talkId === '0')) return;
    const bubble = root.addChild(new NewbieTalkUI());
    const [x, y] = TableMng.v_s('maopao', talkId, 'zuob').split(',').map(Number);
    const { guidePos } = this;
    if (x === undefined || y === undefined) bubble.pos(ScreenInfo.width / 2, (ScreenInfo.height * 2) / 5);
    else {
      // A target near the top has it below.
      const above = guidePos.y + y;
      bubble.pos(
        Math.min(Math.max(guidePos.x + x, BUBBLE.left), ScreenInfo.width - BUBBLE.right),
        above < BUBBLE.top ? guidePos.y - y : above,
      );
    }
    bubble.lbl_desc0.html = text || TableMng.v_s('maopao', talkId, 'Price');
    UIHelp.AddClick(bubble.btn_beside, this, this.balckShow);
  }

  private nextStep(): void {
    // The touched control would not hear it, and the guide would wait for what it does.
    if (UIHelp.isTooSoon()) return;
    if (NetSocket.isBreaking()) {
      console.log('新手指引点击时网络中断');
      return;
    }
    // A request that this touch causes and that gets lost must not be sent again by itself.
    NetResend.newGuideCmdStt = 1;
    MainFuncTrainGuide.gInst().nextStep();
    this.finish();
    if (NetResend.newGuideCmdStt === 1) NetResend.newGuideCmdStt = 0;
  }

  private finish(): void {
    const callback = this.callbackFun;
    this.removeMask();
    runCallback(callback);
  }

  /** A touch beside the target shows where it is; a guide that isn't forced is over. */
  private balckShow(): void {
    if (this.isForce) {
      this.showHint();
      use('NewbieMng')?.gInst().newbieUnClick(1);
      return;
    }
    console.log(`非强制指引结束：${PBnewbie.curId}`);
    this.removeMask();
    use('NewbieMng')?.gInst().resetData();
    MainFuncTrainGuide.gInst().finishGuide();
    MainSceneHelp.refWeekGuide();
  }

  private showHint(): void {
    if (!this.root) return;
    this.hint?.destroy();
    const hint = this.root.addChild(new Sprite());
    this.hint = hint;
    hint.mouseEnabled = false;
    const half = HINT.size / 2;
    const x = onScreen(this.guidePos.x, half + HINT.edge, stage.width);
    const y = onScreen(this.guidePos.y, half + HINT.edge, stage.height);
    const shade = (left: number, top: number, width: number, height: number) =>
      hint.graphics.drawRect(left, top, width, height, '#000000');
    shade(0, 0, stage.width, y - half);
    shade(0, y + half, stage.width, stage.height - y - half);
    shade(0, y - half, x - half, HINT.size);
    shade(x + half, y - half, stage.width - x - half, HINT.size);
    hint.alpha = HINT.shade;
    centred(hint, FRAME, x, y).size(HINT.size + 2 * HINT.edge, HINT.size + 2 * HINT.edge);
    addSign(this.root, this.guidePos.x, this.guidePos.y);
    clock.once(HINT.stays, hint, () => hint.destroy());
  }
}

/** A hero who can rise no further for now has risen far enough. */
function canRise(heroKind: number): boolean {
  return XiakeHelp.getAllGens().some((hero) => XiakeHelp.getInitialId(hero) === heroKind && XiakeHelp.canRise(hero));
}

/** At the edge of the screen the frame is narrower on that side. */
function addFrame(root: Node, { x, y }: Point, { width, height }: Size): void {
  const [left, top] = [Math.max(0, x - width / 2), Math.max(0, y - height / 2)];
  const right = Math.min(ScreenInfo.width, x + width / 2);
  const bottom = Math.min(ScreenInfo.height, y + height / 2);
  const frame = centred(root, FRAME, (left + right) / 2, (top + bottom) / 2);
  frame.sliceGrid = FRAME_EDGES;
  frame.size(right - left, bottom - top);
}

function centred(parent: Node, skin: string, x: number, y: number): Image {
  const image = parent.addChild(new Image(skin));
  image.anchorX = image.anchorY = 0.5;
  image.mouseEnabled = false;
  return image.pos(x, y);
}

/** The nearest middle from which something of that half length doesn't reach over the edge. */
const onScreen = (middle: number, half: number, length: number): number =>
  Math.min(Math.max(middle, half), length - half);

/** Shrinks towards the place, and always stays on the screen as a whole. */
function addSign(root: Node, x: number, y: number): void {
  const sign = centred(root, TOUCH_HERE, x, y);
  sign.on('loaded', sign, () => {
    const largest = Math.min(SIGN_SCALE, ScreenInfo.width / sign.width);
    const nearest = (scale: number) => onScreen(x, (sign.width * scale) / 2, ScreenInfo.width);
    sign.scale(largest, largest).x = nearest(largest);
    const end = { x: nearest(1), scaleX: 1, scaleY: 1, alpha: 0.3 };
    tweens.to(sign, end, 300, null, () => sign.destroy());
  });
}

export function isInSight(node: Node): boolean {
  const { x, y } = GeomHelp.middleOf(node);
  return x > 0 && x < stage.width && y > 0 && y < stage.height;
}

/** The hand lies towards the middle of the screen, and as it is drawn on a middle line. */
function towardsMiddle(x: number, y: number): readonly [x: number, y: number] {
  const [fromLeft, fromTop] = [x - ScreenInfo.width / 2, y - ScreenInfo.height / 2];
  return fromLeft * fromTop === 0 ? [1, 1] : [fromLeft > 0 ? -1 : 1, fromTop > 0 ? -1 : 1];
}

function addFinger(root: Node, { x, y }: Point, direction: number): Sprite {
  const marks = root.addChild(new Sprite()).pos(x, y);
  marks.mouseEnabled = false;
  EffectMng.addEffect(CIRCLE, marks, { loop: true });
  const holder = marks.addChild(new Sprite());
  holder.scale(...(FINGER_WAYS[direction] ?? towardsMiddle(x, y)));
  GuideArrow.NewGuideArrow1(marks, holder.addChild(new Image(FINGER)));
  return marks;
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    NewbieMask: typeof NewbieMask;
  }
}
provide('NewbieMask', NewbieMask);
