/*
 * Replays invented fights through the real battle code and compares the field at the end with what
 * the inventor remembers. Both sides are written as strings of the same form, such as "a0 460
 * stunned glows", so that a mismatch can be read directly. Time is advanced by hand until the
 * victory view is asked for.
 */
import { expect, it, vi } from 'vitest';
import { UIOpen } from '../../core/data/registry/openers';
import { ActionName } from '../../gfx/model/ActionName';
import { BattleFlowMng } from './BattleFlowMng';
import './index';
import { BattleMng } from './fight/BattleMng';
import { BUFFS, DAZE, InventedFight, inventSkills, type Next, SKILL_ROWS, STUN, STUN_EFFECT } from './inventedFight';
import { PBbattle } from './PBbattle';
import { FIGHT, prepareBattle, run } from './testing';

const FIGHTS = 20;
/** No fight takes longer, in milliseconds. */
const LONGEST = 150_000;

/** Always the same numbers. */
function numbers(start: number): Next {
  let seed = start;
  return (limit) => {
    // The product stays far below 2 ** 53, so it is exact, and a start from 1 to below the prime
    // modulus never leads to 0.
    seed = (seed * 16_807) % 2_147_483_647;
    return seed % limit;
  };
}

/** Everybody on the field, and what is seen of him. */
function seen(): string[] {
  return BattleMng.gInst().fight.units.all.map((unit) => {
    const { buId, hpBar, visible, alpha, x, y, initX, initY, direct, faceWay } = unit;
    // `known` never writes the remark about the place, so a unit left faded, moved or turned fails
    // the comparison.
    const isWell = visible && alpha === 1 && x === initX && y === initY && direct === faceWay;
    const isStunned = unit.getAction() === ActionName.xuanyun;
    const glows = unit.getEff(STUN_EFFECT) !== undefined;
    return `${buId} ${hpBar?.shown.hp}${isWell ? '' : ' is not in his place'}${isStunned ? ' stunned' : ''}${glows ? ' glows' : ''}`;
  });
}

/** The same as the server knows it. */
function known(fight: InventedFight): string[] {
  return fight.alive().map(({ id, hp, buffs }) => {
    return `${id} ${hp}${buffs.has(STUN) ? ' stunned' : ''}${buffs.has(STUN) || buffs.has(DAZE) ? ' glows' : ''}`;
  });
}

it.each([
  ['from its beginning', false],
  ['from its middle', true],
])('whatever a fight brings, seen %s it ends as the server says', (_, isLate) => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  const skills = inventSkills(numbers(5));
  const victory = vi.fn();
  Object.assign(UIOpen, { BattleResultVictoryShow: victory });
  prepareBattle({ bufferin: BUFFS, skillsys: SKILL_ROWS }, skills);
  for (let start = 1; start <= FIGHTS; start++) {
    const next = numbers(start * 7919);
    const fight = new InventedFight(next, FIGHT);
    victory.mockClear();
    PBbattle.NDGC_1801(fight.record);
    // The draw is below the number of steps, so at least the last step remains to be played.
    if (isLate) BattleMng.gInst().record.pastStep = next(fight.record.attackdata.length);
    for (let time = 0; time < LONGEST && victory.mock.calls.length === 0; time += 500) run(500);
    // Who has just fallen fades.
    run(1000);
    // `start` is in the comparison to tell which fight failed. The order of the units doesn't
    // matter, hence the sorting.
    expect([start, victory.mock.calls.length, seen().sort()]).toEqual([start, 1, known(fight).sort()]);
    BattleFlowMng.gInst().end();
  }
});
