/*
 * Drives a fight's queue of heads by turns, deaths and new units, then reads back where the heads
 * stand. start builds the fight and its queue, and queue lets the movements finish before it turns
 * positions into text. The fight is shared through a module variable and its heads are reset after
 * each case, because they listen to the global event manager.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EventMng } from '../../../core/data/registry/EventMng';
import { clock, Sprite } from '../../../engine';
import { create } from '../../../proto';
import { EntranceType, SideType } from '../../../state/battle/battleTypes';
import { Fight } from '../fight/Fight';
import { FightData } from '../fight/FightData';
import { prepareBattle, unit } from '../testing';
import { BattleEntranceMng } from '../unit/BattleEntranceMng';
import { BattleHead } from './BattleHead';

const PITCH = 100;

let fight: Fight;

function start(...order: string[]): Sprite {
  fight = new Fight();
  fight.record.fightData = new FightData(create('WAR_INIT', { fightOrder: order }));
  const parent = new Sprite();
  fight.heads.init(parent);
  // One head comes in each frame.
  for (const _ of order) clock.step(16);
  return parent;
}

/** Who stands in the queue from the right to the left, each with its place; the round marker is "*". */
function queue(parent: Sprite): string {
  clock.step(1000);
  const members = [...parent.children].map((node) => {
    // A head at x = -200 is read as place -2; the one who acts stands at 0.
    return { name: node instanceof BattleHead ? node.unitId : '*', place: Math.round(node.x / PITCH) };
  });
  return members
    .sort((a, b) => b.place - a.place)
    .map(({ name, place }) => name + place)
    .join(' ');
}

const takesTurn = (id: string) => EventMng.instance.event(EventMng.FightAttack, id);

beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(() => fight.heads.reset());

it('moves whoever acts into the middle, and the marker of the round with them', () => {
  const parent = start('A', 'B', 'C', 'D');
  expect(queue(parent)).toBe('*0 A-1 B-2 C-3 D-4');
  takesTurn('A');
  expect(queue(parent)).toBe('*1 A0 B-1 C-2 D-3');
  takesTurn('B');
  expect(queue(parent)).toBe('*2 A1 B0 C-1 D-2');
  // C is at index 3 of five with only one behind it, so the marker goes from the front to the
  // back. C is then at index 2, with two on each side.
  takesTurn('C');
  expect(queue(parent)).toBe('A2 B1 C0 D-1 *-2');
});

it('closes up behind the dead', () => {
  const parent = start('A', 'B', 'C');
  takesTurn('A');
  // A death only takes the head out of the list; the others get their new places with the next
  // turn.
  EventMng.instance.event(EventMng.FightDieId, 'B');
  takesTurn('C');
  expect(queue(parent)).toBe('A1 C0 *-1');
});

it('begins anew when others join, and keeps the one who acts', () => {
  const parent = start('A', 'B');
  takesTurn('A');
  // The rebuilt queue begins with the marker, so A is at index 1 again and the marker stays ahead
  // of it at place 1.
  fight.heads.changeWave(['A', 'X', 'B'], 'A');
  expect(queue(parent)).toBe('*1 A0 X-1 B-2');
});

it('shows whoever comes onto the field after the queue has been made', () => {
  prepareBattle();
  const parent = start('A', 'B');
  const pictures = () =>
    parent.children.filter((node) => node instanceof BattleHead).map(({ imgHead }) => imgHead.skin !== '');
  // The heads exist, but no unit is on the field yet to give them a picture.
  expect(pictures()).toEqual([false, false]);
  fight.units.parent = new Sprite();
  BattleEntranceMng.addBus(fight, [unit('A'), unit('B')], SideType.ATK, EntranceType.HIDE);
  expect(pictures()).toEqual([true, true]);
});
