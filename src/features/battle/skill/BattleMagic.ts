import { clock } from '../../../engine';
import { GameUnit } from '../../../gfx/model/GameUnit';
import { BattleLayerType } from '../../../state/battle/battleTypes';
import { BattleSpeed } from '../fight/BattleSpeed';
import type { AniKeyVo } from './skillItems';

const between = (from: number, to: number, part: number) => from + part * (to - from);

/** An effect of a skill that stands or flies on the field by itself. */
export class BattleMagic extends GameUnit {
  layer: number = BattleLayerType.SORT;
  private facing = 1;
  private keys: readonly AniKeyVo[] = [];
  private aniBeginTime = 0;
  private completed: (() => void) | null = null;
  private start: AniKeyVo = { time: 0, x: 0, y: 0, angle: 0, alpha: 1, scale: 1 };

  get faceWay(): number {
    return this.facing;
  }

  /** Mirrors the sprite with all that it carries. */
  set faceWay(value: number) {
    if (value === 0) return;
    this.facing = value;
    this.scaleX = value;
  }

  /** Follows key frames from where it stands; their offsets are mirrored, `completed` runs once at the end. */
  animate(keys: readonly AniKeyVo[], completed: () => void): void {
    this.keys = keys;
    this.completed = completed;
    this.aniBeginTime = clock.now;
    this.start = { time: 0, x: this.x, y: this.y, angle: this.rotation, alpha: this.alpha, scale: this.scaleY };
  }

  override update(now: number): void {
    if (this.keys.length > 0) this.doAni(now - this.aniBeginTime);
  }

  private doAni(elapsed: number): void {
    const timeOf = ({ time }: AniKeyVo) => BattleSpeed.getTime(time);
    const next = this.keys.findIndex((key) => elapsed < timeOf(key));
    if (next < 0) {
      const { completed } = this;
      this.keys = [];
      this.completed = null;
      completed?.();
      return;
    }
    const to = this.keys[next]!;
    const from = this.keys[next - 1];
    const begin = from ? timeOf(from) : 0;
    const part = (elapsed - begin) / (timeOf(to) - begin);
    // Up to the first key frame the sprite leaves the state in which it was.
    const origin = from ?? { ...this.start, x: 0, y: 0 };
    const { facing, start } = this;
    const scale = between(origin.scale, to.scale, part);
    this.setXY(start.x + between(origin.x, to.x, part) * facing, start.y + between(origin.y, to.y, part));
    this.rotation = between(origin.angle, to.angle, part) * facing;
    this.alpha = between(origin.alpha, to.alpha, part);
    this.scaleX = scale * facing;
    this.scaleY = Math.abs(scale);
  }
}
