import { clock, type Node } from '../../../engine';
import { BattleSpeed } from '../model/BattleSpeed';
import type { AniBgKeyVo } from '../skill/skillItems';

const REST: AniBgKeyVo = { time: 0, x: 0, y: 0, scale: 1 };
const between = (from: number, to: number, part: number) => from + part * (to - from);

/** Moves and zooms the whole battlefield along key frames. */
export class BattleCamera {
  /** What is moved; the battle scene sets it. */
  static bindScene: Node | null = null;
  private static keys: readonly AniBgKeyVo[] = [];
  private static beginTime = 0;

  static play(keys: readonly AniBgKeyVo[]): void {
    BattleCamera.keys = keys;
    BattleCamera.beginTime = clock.now;
  }

  static update(now: number): void {
    const keys = BattleCamera.keys;
    if (keys.length === 0) return;
    const timeOf = ({ time }: AniBgKeyVo) => BattleSpeed.getTime(time);
    const elapsed = now - BattleCamera.beginTime;
    const next = keys.findIndex((key) => elapsed < timeOf(key));
    if (next < 0) {
      BattleCamera.reset();
      return;
    }
    const to = keys[next]!;
    const from = keys[next - 1] ?? REST;
    const part = (elapsed - timeOf(from)) / (timeOf(to) - timeOf(from));
    const scale = between(from.scale, to.scale, part);
    BattleCamera.place(between(from.x, to.x, part), between(from.y, to.y, part), scale);
  }

  static reset(): void {
    BattleCamera.keys = [];
    BattleCamera.place(REST.x, REST.y, REST.scale);
  }

  private static place(x: number, y: number, scale: number): void {
    BattleCamera.bindScene?.pos(x, y).scale(scale, scale);
  }
}
