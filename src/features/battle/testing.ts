/*
 * Sets up a small battle world for tests and builds the messages that drive it. `prepareBattle`
 * fills the tables, serves a skill file made by `writeSkillFile` and clears what an earlier fight
 * left in the shared managers, so it belongs before each test. `unit` and `strike` then make
 * records for the fight, and `run` moves the clock by hand.
 */
import { fillLang, fillTables } from '../../core/data/testing';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { StageLayers } from '../../core/host/StageLayers';
import { clock } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { serveFiles } from '../../gfx/testing';
import { type AttackData, create } from '../../proto';
import { BattleFlowMng } from './BattleFlowMng';
import type { SkillRecord } from './skill/skillFile';
import { writeSkillFile } from './skill/writeSkillFile';

// Small fights for tests: kinds, two skills, units and steps.

export const FIGHT = 100;
/** Ends without a result view. */
export const SILENT_FIGHT = 101;
export const QUEUED_FIGHT = 102;
export const CHALLENGE = 103;
export const SKILL = 5;
/** Comes with a banner. */
export const NAMED_SKILL = 6;
/** Puts its target elsewhere, and hides it for a second and a half. */
export const HIDING_SKILL = 7;
/**
 * Fills the places of attackers a skill does not use, as the file always holds three.
 */
const NOBODY = { action: '', effect: '', begin: 0, totalTime: 0, standPos: 0, distance: 0, behavior: '' };

const files = serveFiles();

/** An empty screen, and the tables and files that a fight needs. */
export function prepareBattle(
  tables: Parameters<typeof fillTables>[0] = {},
  skills: readonly SkillRecord[] = [],
): void {
  // The first line of a table names its columns. A table passed by the caller replaces the whole
  // default of that name, not single rows. `SKILL` and `NAMED_SKILL` share presentation 1.
  fillTables({
    fight: [
      'id appearType isResult istongji guozhanlx issolo',
      `${FIGHT} 2 1 1 0 0`,
      `${SILENT_FIGHT} 2 0 0 0 0`,
      `${QUEUED_FIGHT} 1 0 0 1 0`,
      `${CHALLENGE} 1 1 0 1 1`,
    ],
    skillsys: ['id skillmagic jinengmz target', `${SKILL} 1 0 3`, `${NAMED_SKILL} 1 7 3`, `${HIDING_SKILL} 2 0 3`],
    skillmagic: ['id DieType', '1 1'],
    terrain: ['id eff'],
    const: ['id args', '44 4', '480 8000'],
    ...tables,
  });
  fillLang({ fight: ['zhanli={0}', 'sideLv={0}'] });
  const blow = { ...NOBODY, action: 'att1_0_400_2', totalTime: 400, standPos: 1, distance: 100 };
  // Hides the targets at 0, moves the first one at once, and shows them again at 1500; the hit at
  // 700 lands while they are hidden.
  const trick = { ...NOBODY, totalTime: 300, behavior: '5_0_0|7_0_0_90,40|6_1500_0' };
  const texts = { sequence: '', delay: '', delayAdjust: '', effInDoing: '', bg: '', aniBg: '', shake: '' };
  files['resself/model/magic/combine/skill.bin'] = writeSkillFile([
    {
      id: 1,
      attackers: [blow, NOBODY, NOBODY],
      moveDelayTime: 0,
      entrance: 0,
      hurtInfo: 'hit1_100_200_2_0',
      ...texts,
    },
    {
      id: 2,
      attackers: [trick, NOBODY, NOBODY],
      moveDelayTime: 0,
      entrance: 0,
      hurtInfo: 'hit1_700_200_2_0',
      ...texts,
    },
    ...skills,
  ]).buffer as ArrayBuffer;
  ScreenInfo.init();
  StageLayers.Init();
  BattleFlowMng.gInst().end();
  SceneMng.gInst().Clear();
}

export const unit = (unitid: string, hp = 100) =>
  create('WAR_UNIT', { unitid, type: 2, pos: 1, hp: String(hp), maxhp: '100', model: 1000101 });

/**
 * `hp` is what the target has left; the hurt is 40 whatever it says. `more` can replace any field,
 * `targets` included.
 */
export function strike(attid: string, target: string, hp: number, more: Partial<AttackData> = {}): AttackData {
  const targets = [create('WarTarget', { tarUnitId: target, status: 1, hp: String(hp), hpmax: '100', hurt: -40 })];
  return create('AttackData', { attid, skillid: SKILL, hp: '100', round: 1, targets, ...more });
}

/** Lets so much time pass. */
export function run(ms: number): void {
  // Goes in whole steps of 20, so `run(30)` passes 40.
  for (let t = 0; t < ms; t += 20) clock.step(20);
}
