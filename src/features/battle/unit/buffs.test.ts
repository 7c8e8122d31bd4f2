/*
 * Plays buff steps on a real Fight with one defending unit and checks pose, effects, hit points
 * and death. Steps go in through BuffStepMng, while the flying numbers are caught by a mock
 * instead of being drawn.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { clock, Sprite } from '../../../engine';
import { type BuffData, create } from '../../../proto';
import { DieType, SideType } from '../../../state/battle/battleTypes';
import { Fight } from '../fight/Fight';
import { BattleUnit } from './BattleUnit';
import { BUFF_DELAY, BuffStepMng } from './BuffStepMng';
import { FightObjVo } from './FightObjVo';

const STUN = 1;
const SHIELD = 2;
const INVINCIBLE = 3;
const POISON = 4;
const EFFECT = 700;

let fight: Fight;
let unit: BattleUnit;
let buffs: BuffStepMng;
const numbers = vi.fn();

beforeEach(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // Rows are split at single blanks to match the header. The double blank in each bufferin row is
  // an empty tupinid; without it the later columns would shift.
  fillTables({
    const: ['id args', '44 4', '480 8000'],
    bufferin: [
      'id effectId effectTime effectPos shifuxh tupinid uitex isstopattck bufftag bufftag2 texjx',
      `${STUN} 0 0 0 1  icon 1 0 0 0`,
      `${SHIELD} ${EFFECT} 500 1 0  0 0 4 0 0`,
      `${INVINCIBLE} 701 500 1 0  0 0 0 15 0`,
      `${POISON} 0 0 0 1  icon 0 3 0 0`,
    ],
  });
  fight = new Fight();
  fight.units.parent = new Sprite();
  fight.words.hurt = numbers;
  buffs = new BuffStepMng(fight);
  const record = create('WAR_UNIT', { unitid: 'd', type: 3, pos: 1, hp: '100', maxhp: '100', model: 5 });
  unit = new BattleUnit(fight, new FightObjVo(record, SideType.DEF));
  fight.units.addUnit(unit);
  // Drops whatever adding the unit may have caused, so each test counts its own calls only.
  numbers.mockClear();
});

afterEach(() => fight.end());

/**
 * Filler for the fields a test leaves alone; `change` is spread after it and wins.
 */
const UNCHANGED = { tarUnitId: 'd', hp: '-1', hpmax: '-1', anger: -1 };
const buff = (id: number, change?: Partial<BuffData>) =>
  create('Buff', {
    unitid: 'd',
    buffSysId: id,
    bufdata: change ? [create('BuffData', { ...UNCHANGED, ...change })] : [],
  });
const remove = (id: number) => buffs.removeBufs([create('DelBuff', { unitid: 'd', buffSysId: id })]);

it('a stunned unit stands dazed until the last stun goes', () => {
  buffs.addBufs([buff(STUN)], {});
  expect([unit.getAction(), unit.defaultAction]).toEqual(['xuanyun', 'xuanyun']);
  // The attack begins during the stun. Losing the stun resets the default action but must not
  // break off the attack.
  unit.setAction('att1');
  remove(STUN);
  expect([unit.getAction(), unit.defaultAction]).toEqual(['att1', 'stand']);
});

it('an invincible unit needs no shield', () => {
  buffs.addBufs([buff(SHIELD)], {});
  buffs.addBufs([buff(INVINCIBLE)], {});
  // The shield's effect is still there and merely invisible, so it can come back without being
  // made again.
  expect(unit.getEff(EFFECT)?.visible).toBe(false);
  remove(INVINCIBLE);
  expect(unit.getEff(EFFECT)?.visible).toBe(true);
});

it('values change at once, their numbers come one after another', () => {
  const losses = [buff(POISON, { hp: '90', difHp: '-10' }), buff(POISON, { hp: '70', difHp: '-20' })];
  buffs.addBufs(losses, { stagger: true });
  // Both steps are already applied, 90 and then 70, though only the first number has been shown.
  expect(unit.fightObjVo?.hp).toBe(70);
  expect(numbers.mock.calls).toEqual([[unit, 'zhongdu', -10]]);
  fight.run.update(clock.now + BUFF_DELAY);
  expect(numbers.mock.calls.at(-1)).toEqual([unit, 'zhongdu', -20]);
});

it('a step in the past shows no numbers', () => {
  buffs.addBufs([buff(POISON, { hp: '90', difHp: '-10' })], { immediate: true });
  expect([unit.fightObjVo?.hp, numbers.mock.calls.length]).toEqual([90, 0]);
});

it('nobody falls before the last hit and the last buff were seen', () => {
  unit.addHurtCount();
  buffs.addBufs([buff(STUN)], { wait: true });
  unit.fightObjVo?.setHp(0);
  // The last hit is over and the hit points are 0, yet the waiting stun still holds the death
  // back.
  unit.minusHurtCount(DieType.play_death);
  expect(unit.isDie).toBe(false);
  buffs.addBufEffFromWait([buff(STUN)]);
  expect(unit.isDie).toBe(true);
});
