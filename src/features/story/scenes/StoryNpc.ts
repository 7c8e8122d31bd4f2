import { ConstHelp } from '../../../core/data/ConstHelp';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { ActionMode } from '../../../defs/GameEnum';
import { StoryConst } from '../../../defs/StoryConst';
import {
  type Callback,
  type Ease,
  Image,
  Label,
  type Node,
  type Point,
  type Rect,
  Sprite,
  type TweenRun,
  tweens,
} from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { SceneUnitBase } from '../../../gfx/model/SceneUnitBase';
import type { StoryDialog } from '../../../ui/prompts/StoryDialog';
import type { NpcLook } from './npcLooks';

const SIZE_ROW = 440;
const FIRST_WAY = 1;
const SHOWN_ALPHA = 0.7;
/** Where the name plate lies when its owner lies on the ground, and how long it takes to get there. */
const OVER_THE_FALLEN = 90;
const FALL = 400;
const NAME = { width: 300, height: 46, margin: 20 } as const;
const HEAD = 76;
const PLAQUE = { skin: 'res/common/element/vq_plaque.png', sliceGrid: '16,16,16,16' } as const;
/** How long he takes to make way for somebody who speaks before the scene. */
const MAKES_WAY = 160;
const IDLE_ACTIONS: readonly string[] = [ActionName.stand, ActionName.run, ActionName.walk];

/** One character of a story: a model with a name plate that events place, move and animate. */
export class StoryNpc extends SceneUnitBase {
  actionUnit: ActionUnit | null = null;
  /** Carries his name, and moves with it. */
  plate: Sprite | null = null;
  /** What he says in a bubble. */
  speech: StoryDialog | null = null;
  moxingId = 0;
  isdelete = false;
  private node: Node | null = null;
  /** He and his name, without what he says. */
  private figure: Node | null = null;
  private hasMadeWay = false;
  /** So far the name has moved aside from its owner, to be whole. */
  private lean = 0;
  private walk: { run: TweenRun; target: Point } | null = null;
  /** A fighter is lent to the story and stays when the story ends. */
  private isLent = false;

  constructor(readonly npcId: string) {
    super();
  }

  /** Puts the character on a layer. */
  Create({ name, model, color, size }: NpcLook, layer: Node, position: Point | null): void {
    const node = layer.addChild(new Sprite());
    if (position) node.pos(position.x, position.y);
    const figure = node.addChild(new Sprite());
    this.node = node;
    this.figure = figure;
    this.moxingId = model;
    this.actionUnit = UIHelp.getActionUnitNoShadow(null, figure, 0, 0, model, (usualSize() * size) / 100);
    this.actionUnit.setWay(FIRST_WAY);
    this.plate = figure.addChild(namePlate(name, color));
    this.ResetNamePos();
  }

  /** Takes a fighter as the character; `layer` is where its bubbles go. */
  lend(unit: ActionUnit, layer: Node): void {
    this.isLent = true;
    this.actionUnit = unit;
    this.node = layer.addChild(new Sprite()).pos(unit.x, unit.y);
  }

  get isAlive(): boolean {
    return this.actionUnit !== null && !this.actionUnit.destroyed;
  }

  GetParent(): Node | null {
    return this.node;
  }

  // ---- place ----

  SetPos({ x, y }: Point): void {
    this.node?.pos(x, y);
  }

  override getPos(): Point {
    return this.node ? { x: this.node.x, y: this.node.y } : { x: 0, y: 0 };
  }

  override setZOrder(order: number): void {
    if (this.node) this.node.zOrder = order;
  }

  get isSeen(): boolean {
    return !this.hasMadeWay;
  }
  set isSeen(seen: boolean) {
    const { node, figure } = this;
    if (!node || !figure || seen === this.isSeen) return;
    this.hasMadeWay = !seen;
    node.visible = true;
    const hide = () => {
      node.visible = seen;
    };
    tweens.to(figure, { alpha: seen ? 1 : 0 }, MAKES_WAY, null, hide, 0, true);
  }

  /** `area` is one of the screen. */
  standsIn({ x, y, width, height }: Rect): boolean {
    const feet = this.node?.localToGlobal({ x: 0, y: 0 });
    return feet !== undefined && feet.x > x && feet.x < x + width && feet.y > y && feet.y < y + height;
  }

  set alpha(value: number) {
    if (this.node) this.node.alpha = value;
  }

  TweenTo(props: Record<string, number>, time: number, ease: Ease | null = null, done: Callback | null = null): void {
    if (this.node) tweens.to(this.node, props, time, ease, done);
  }

  // ---- movement ----

  WalkTo(from: Point, to: Point, time: number): void {
    if (!this.node) return;
    this.endWalk();
    this.SetWay(from.x, to.x);
    this.SetPos(time > 0 ? from : to);
    if (time <= 0) return;
    this.actionUnit?.setAction(ActionName.run);
    this.ResetNamePos();
    this.walk = {
      run: tweens.to(this.node, { ...to }, time, null, () => this.setAction(ActionName.stand)),
      target: to,
    };
  }

  SetWay(startX: number, targetX: number): void {
    this.actionUnit?.setWay(StoryConst.getModHorDir(targetX < startX));
  }

  setAction(action: string, time = 0, mode = ActionMode.Loop): void {
    // Who lies there already doesn't fall again.
    if (this.isdelete || (action === ActionName.dead && this.isDown)) return;
    this.endWalk();
    this.actionUnit?.setAction(action, time, mode);
    if (IDLE_ACTIONS.includes(action)) this.ResetNamePos();
    else if (action === ActionName.dead) this.SetNamePos(0, OVER_THE_FALLEN, FALL);
  }

  SetShadow(visible: boolean): void {
    if (this.actionUnit) this.actionUnit.shawVisible = visible;
  }

  /** The player skips: the character stands where it was going. The fallen don't rise. */
  callByJump(): void {
    if (this.node && this.node.alpha > SHOWN_ALPHA) this.node.alpha = 1;
    if (!this.isDown) this.setAction(ActionName.stand);
  }

  private get isDown(): boolean {
    return this.actionUnit?.getAction() === ActionName.dead;
  }

  // ---- the name plate ----

  /** Over the head, as high as the model is. */
  ResetNamePos(): void {
    if (this.plate) this.SetNamePos(0, -this.nameHeight, 0);
  }

  /** `y` counts upwards. */
  SetNamePos(x: number, y: number, time: number): void {
    if (!this.plate) return;
    tweens.clearAll(this.plate);
    if (time > 0) tweens.to(this.plate, { x, y: -y }, time);
    else this.plate.pos(x, -y);
  }

  /** Near an edge of the screen a long name leans inwards. That of somebody who is still coming in follows him. */
  keepNameInSight(): void {
    const { node, plate } = this;
    if (!node || !plate || this.walk) return;
    const [left, right] = [0, ScreenInfo.width].map((x) => node.globalToLocal({ x, y: 0 }).x) as [number, number];
    const half = plate.width / 2;
    const isInside = left < 0 && right > 0;
    this.lean = isInside ? Math.max(left + half - plate.x, Math.min(0, right - half - plate.x)) : 0;
    for (const part of plate.children) part.x = this.lean;
  }

  get infoArea(): Rect {
    const { x, y } = this.getPos();
    const { plate } = this;
    if (!plate) return { x, y, width: 0, height: 0 };
    const { width, height } = plate;
    return { x: x + plate.x + this.lean - width / 2, y: y + plate.y - height / 2, width, height };
  }

  /** Where his head is, right below his name. */
  get headArea(): Rect {
    const { x, y } = this.getPos();
    return { x: x - HEAD / 2, y: y + this.nameHeight + NAME.height / 2, width: HEAD, height: HEAD };
  }

  get speechArea(): Rect | null {
    const area = this.speech?.area;
    const { x, y } = this.getPos();
    return area ? { ...area, x: area.x + x, y: area.y + y } : null;
  }

  /** What he says covers nobody's head. */
  speakOver(all: readonly StoryNpc[]): void {
    const { x, y } = this.getPos();
    const heads = all.filter((one) => one !== this).map(({ headArea }) => headArea);
    this.speech?.riseOver(heads.map((head) => ({ ...head, x: head.x - x, y: head.y - y })));
  }

  set showsInfo(shown: boolean) {
    if (this.plate) this.plate.visible = shown;
  }

  get nameHeight(): number {
    return -TableMng.v_n('modelheight', this.moxingId, 'name_height') || StoryConst.npcNameH;
  }

  Destroy(): void {
    this.endWalk();
    if (!this.isLent) this.actionUnit?.dispose();
    this.node?.destroy();
    this.actionUnit = null;
    this.plate = null;
    this.figure = null;
    this.node = null;
    this.isdelete = true;
  }

  private endWalk(): void {
    const { walk } = this;
    this.walk = null;
    if (!walk) return;
    walk.run.stop();
    this.SetPos(walk.target);
  }
}

/** The name stands on a plaque: behind it lie roofs, windows and other people. */
function namePlate(name: string, color: string): Sprite {
  const label = new Label(name);
  label.size(NAME.width, NAME.height);
  label.anchorX = label.anchorY = 0.5;
  label.align = 'center';
  label.valign = 'middle';
  label.fontSize = 26;
  label.color = color;
  const plaque = new Image(PLAQUE.skin);
  plaque.sliceGrid = PLAQUE.sliceGrid;
  plaque.size(label.textWidth + NAME.margin * 2, NAME.height);
  plaque.anchorX = plaque.anchorY = 0.5;
  const plate = new Sprite();
  plate.size(plaque.width, plaque.height);
  plate.addChild(plaque);
  plate.addChild(label);
  return plate;
}

function usualSize(): number {
  return (ConstHelp.getConstNumber(SIZE_ROW) || 100) / 100;
}
