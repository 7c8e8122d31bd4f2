/*
 * Moves one node at a time through the offsets of a shake and brings it back to rest. doShake
 * stores the node and its resting place in static fields, and step then calls itself at the end of
 * each glide. The shake in current owns the node: a chain that finds another one there stops at
 * its next step.
 */
import { provide } from '../../../core/data/registry/helpers';
import type { Node } from '../../../engine';
import type { ShakeVo } from '../../../state/battle/ShakeVo';
import { BattleSpeed } from '../fight/BattleSpeed';
import { glide } from '../fight/glide';
import type { Run } from '../fight/Run';

const BACK = 20;

/** Shakes a sprite, usually the battlefield, in short steps. */
export class BattleShake {
  private static bindSpr: Node | null = null;
  private static initX = 0;
  private static initY = 0;
  private static current: ShakeVo | null = null;

  /** Without a run the steps have their own length, and all shakes begin at once. */
  static doShake(shakes: readonly ShakeVo[], direct: number, sprite: Node, run: Run | null = null): void {
    // The resting place is read afresh only for another node or when nothing shakes. Otherwise a
    // shake that starts while the node is 8 off its place would take that 8 as its rest.
    if (sprite !== BattleShake.bindSpr || !BattleShake.current) {
      BattleShake.bindSpr = sprite;
      BattleShake.initX = sprite.x;
      BattleShake.initY = sprite.y;
    }
    for (const shake of shakes) {
      const start = () => {
        BattleShake.current = shake;
        BattleShake.step(shake, shake.steps, direct, run !== null);
      };
      if (run) run.once(shake.beginTime, start);
      else start();
    }
  }

  private static step(shake: ShakeVo, left: number, direct: number, isInBattle: boolean): void {
    const bindSpr = BattleShake.bindSpr;
    if (shake !== BattleShake.current || !bindSpr || bindSpr.destroyed) return;
    const [initX, initY] = [BattleShake.initX, BattleShake.initY];
    if (left === 0) {
      const rests = () => {
        // Cleared on arrival and not when the glide back begins, so that a shake starting in
        // between still uses the stored resting place.
        if (BattleShake.current === shake) BattleShake.current = null;
      };
      glide(bindSpr, BACK, { x: [bindSpr.x, initX], y: [bindSpr.y, initY] }, rests);
      return;
    }
    const offset = shake.getNext();
    const time = isInBattle ? BattleSpeed.getTime(shake.singleTime) : shake.singleTime;
    // direct turns the horizontal offset alone: with -1 an offset of 10, 4 becomes -10, 4.
    const to = { x: [bindSpr.x, initX + offset.x * direct], y: [bindSpr.y, initY + offset.y] };
    glide(bindSpr, time, to, () => BattleShake.step(shake, left - 1, direct, isInBattle));
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    BattleShake: typeof BattleShake;
  }
}
provide('BattleShake', BattleShake);
