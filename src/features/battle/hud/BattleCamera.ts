/*
 * Moves the scene by interpolating position and scale between key frames. play stores the keys and
 * start time, update places the scene for the time elapsed, and past the last key reset returns it
 * to rest and drops the keys.
 */
import { clock, type Node } from '../../../engine';
import { BattleSpeed } from '../fight/BattleSpeed';
import type { AniBgKeyVo } from '../skill/skillItems';

const REST: AniBgKeyVo = { time: 0, x: 0, y: 0, scale: 1 };
const between = (from: number, to: number, part: number) => from + part * (to - from);

/** Moves and zooms the whole battlefield along key frames. */
export class BattleCamera {
  /** What is moved. */
  scene: Node | null = null;
  private keys: readonly AniBgKeyVo[] = [];
  private beginTime = 0;

  play(keys: readonly AniBgKeyVo[]): void {
    this.keys = keys;
    this.beginTime = clock.now;
  }

  update(now: number): void {
    const { keys } = this;
    if (keys.length === 0) return;
    const timeOf = ({ time }: AniBgKeyVo) => BattleSpeed.getTime(time);
    const elapsed = now - this.beginTime;
    const next = keys.findIndex((key) => elapsed < timeOf(key));
    if (next < 0) {
      this.reset();
      return;
    }
    const to = keys[next]!;
    const from = keys[next - 1] ?? REST;
    // The keys must ascend in time. With keys at 100 and 300 and 150 elapsed, the part is 50 / 200
    // = 0.25; before the first key the way starts from REST.
    const part = (elapsed - timeOf(from)) / (timeOf(to) - timeOf(from));
    const scale = between(from.scale, to.scale, part);
    this.place(between(from.x, to.x, part), between(from.y, to.y, part), scale);
  }

  reset(): void {
    this.keys = [];
    this.place(REST.x, REST.y, REST.scale);
  }

  private place(x: number, y: number, scale: number): void {
    this.scene?.pos(x, y).scale(scale, scale);
  }
}
