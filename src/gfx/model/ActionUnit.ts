import { TableMng } from '../../core/data/TableMng';
import { ColorMatConst } from '../../defs/ColorMatConst';
import { ActionMode } from '../../defs/GameEnum';
import { ColorFilter, clock } from '../../engine';
import { EffectResMng } from '../effect/EffectResMng';
import type { EffectSprite } from '../effect/EffectSprite';
import { ActionName } from './ActionName';
import { EffPointType } from './EffPointType';
import { GameUnit } from './GameUnit';
import { ModelParts } from './ModelParts';

const WAYS = 8;
const SHADOW = 10000;
const BRIGHT_TIME = 130;
/** Heights above the feet of a model that the table does not know. */
const USUAL_HEAD = -200;
const USUAL_HURT = -120;
const brightFilter = new ColorFilter(ColorMatConst.whiteMat);

/** The path of both files of an action, without their extensions. */
export const actionPath = (action: string, body: number | string): string => `resself/model/role/${action}/${body}`;

/** A person or an animal that stands, runs and fights, with the feet at the origin. */
export class ActionUnit extends GameUnit {
  override headPos = USUAL_HEAD;
  override hurtPos = USUAL_HURT;
  initScale = 1;
  /** What the model does while it has nothing else to do. */
  defaultAction: string = ActionName.stand;
  readonly parts = this.addChild(new ModelParts(() => this.actionEnded()));

  private body: number | string = 0;
  private action = '';
  private mode = ActionMode.Loop;
  private time = 0;
  private frames: readonly number[] | null = null;
  private facing = 0;
  private showsShadow = true;

  /** A new body goes on with the action, from its start. */
  setBody(body: number | string): void {
    const row = TableMng.getLine('modelheight', body);
    this.headPos = (row?.v_n('hei') ?? USUAL_HEAD) * this.initScale;
    this.hurtPos = (row?.v_n('hurt') ?? USUAL_HURT) * this.initScale;
    if (String(body) === String(this.body)) return;
    this.body = body;
    if (this.action) this.play();
  }

  getBody(): number | string {
    return this.body;
  }

  getHeadY(): number {
    return this.headPos;
  }

  getHurtY(): number {
    return this.hurtPos;
  }

  /** Plays an action from its start. Without a time it takes as long as it is made for. */
  setAction(name: string, time = 0, mode: ActionMode = ActionMode.Loop, frames: readonly number[] | null = null): void {
    this.action = name;
    this.time = time;
    this.mode = mode;
    this.frames = frames;
    this.play();
  }

  getAction(): string {
    return this.action;
  }

  /** Lets the model move when it does not yet. */
  startTimer(): void {
    if (!this.action) this.setAction(this.defaultAction);
  }

  /** 0 up, 2 right, 4 down, 6 left; models in side view know right and left only. */
  get way(): number {
    return this.facing;
  }

  setWay(way: number): void {
    this.facing = way % WAYS;
    this.parts.face(this.facing);
  }

  reverseWay(): void {
    if (this.facing > 0) this.setWay(WAYS - this.facing);
  }

  /** Only the body: effects and names on the unit keep their size. */
  override scale(sx: number, sy: number): this {
    this.parts.resize(sx, sy);
    return this;
  }

  /** The flash of a model that is hit. */
  doBright(): void {
    this.parts.filters = [brightFilter];
    clock.once(BRIGHT_TIME, this, this.endBright, undefined, true);
  }

  get shawEff(): EffectSprite | undefined {
    return this.getEff(SHADOW);
  }

  get shawVisible(): boolean {
    return this.showsShadow;
  }
  set shawVisible(value: boolean) {
    this.showsShadow = value;
    if (this.shawEff) this.shawEff.visible = value;
  }

  /** 1 adds the shadow, 0 removes it. */
  setShadow(shadow: number): void {
    if (!shadow) {
      this.removeEff(SHADOW);
      return;
    }
    this.addEff(SHADOW, { time: 0, loop: true, point: EffPointType.BOTTOM_UNDER_BODY }).visible = this.showsShadow;
  }

  protected override get bodyIndex(): number {
    return this.getChildIndex(this.parts);
  }

  private play(): void {
    const hasBody = Number(this.body) !== 0;
    this.parts.playAction(hasBody ? EffectResMng.request(actionPath(this.action, this.body)) : null, {
      time: this.time || ActionName.getTime(this.action),
      repeats: this.mode === ActionMode.Loop,
      frames: this.frames,
    });
  }

  private actionEnded(): void {
    if (this.mode === ActionMode.EndToDefault) this.setAction(this.defaultAction);
  }

  private endBright(): void {
    this.parts.filters = null;
  }
}
