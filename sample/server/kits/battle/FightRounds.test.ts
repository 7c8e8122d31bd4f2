/*
 * Plays fights with constant luck and reads from their steps how long gifts last. Huge health
 * keeps both sides standing meanwhile, and a random value of 0.2 scales every hero's pace by 0.88,
 * so turns follow speed alone. FightRounds reads nothing from info, so an empty one will do.
 */
import { expect, test } from 'vitest';
import type { HEAD_INFO } from '../../../../src/proto/gen/types';
import { testServer } from '../../testServer';
import { FightRounds, USUAL_COURSE } from './FightRounds';
import { type Fighter, newFighter, UnitKind } from './fighter';

/** Whoever uses the first one gives himself something, too; the second one spares its side 46 % of all harm. */
const [KNIGHT, RED_LEAVES] = [220_001, 240_752];
/** It gives its whole side something. */
const TIGHT_JOINTS = 220_011;

test('what a pet gives holds for two rounds, whatever heroes give each other meanwhile', () => {
  const server = testServer();
  server.random = () => 0.2;
  const hero = (id: string, attack: number, speed: number) =>
    newFighter(id, {}, { hpMax: 1e12, attack, speed, rage: KNIGHT });
  const info = {} as HEAD_INFO;
  const harmWith = (...aides: Fighter[]): number[] => {
    const own = { info, aides, fighters: [hero('a', 1, 200)] };
    const steps = new FightRounds(server, own, { info, fighters: [hero('d', 1000, 100)] }, 1, USUAL_COURSE).play();
    return steps.filter(({ attid }) => attid === 'd').map(({ targets }) => targets[0]!.hurt);
  };
  const deer = newFighter('p', { type: UnitKind.pet }, { skill: RED_LEAVES, rage: RED_LEAVES });
  const [usual, warded] = [harmWith(), harmWith(deer)];
  // Blows grow alike in both fights, so the quotient leaves only the ward. The pet acts before the
  // heroes in rounds 2 and 5; its first gift covers rounds 2 and 3 and ends with its idle turn in
  // round 4.
  const shares = warded.slice(0, 5).map((harm, round) => Math.round((100 * harm) / usual[round]!));
  expect(shares).toEqual([100, 54, 54, 100, 54]);
});

test('what heroes give their friends holds for two rounds, for who acts before them as for who acts after them', () => {
  const server = testServer();
  server.random = () => 0.2;
  const info = {} as HEAD_INFO;
  const hero = (id: string, pos: number, speed: number, rage = KNIGHT) =>
    newFighter(id, { pos }, { hpMax: 1e12, speed, skill: 210_001, rage });
  const fighters = [hero('fast', 1, 400), hero('giver', 2, 300, TIGHT_JOINTS), hero('slow', 3, 200)];
  const enemies = { info, fighters: [hero('d', 1, 100)] };
  const steps = new FightRounds(server, { info, fighters }, enemies, 1, USUAL_COURSE).play();
  const given = steps.findIndex(({ skillid }) => skillid === TIGHT_JOINTS);
  const over = steps.findIndex(({ aftDelBufs }, at) => at > given && aftDelBufs.length > 0);
  const [first, last] = [steps[given]!, steps[over]!];
  // The countdown of 3 drops at the end of the giver's own turns: to 2 in the round of the gift,
  // to 0 two rounds later. So fast, who acts before him, has it in the next two rounds, and slow
  // in this one and the next.
  expect([last.attid, last.round - first.round]).toEqual(['giver', 2]);
  expect(last.aftDelBufs.map(({ unitid }) => unitid)).toEqual(['fast', 'giver', 'slow']);
});
