import { TableMng } from '../../../core/data/TableMng';
import { ServerTime } from '../../../core/time/ServerTime';
import type { AttackData } from '../../../proto';
import { SkillVo } from '../skill/SkillVo';

const SECONDS_BELOW = 99_999_999_999;
/** A fight that has run for so long is taken up in the middle. */
const CATCH_UP_FROM = 4000;
const BEGIN_EFFECT = 1350;
const BUFFS_TIME = 500;
const BUFF_DELAY = 200;
const SKILL_END = 400;
const LIST_WAR_FACTOR = 0.6;

/** The last of the steps that the server has played already, by their estimated lengths; -1 for none. */
export function lastPastStep(steps: readonly AttackData[], beginTime: number): number {
  const begin = beginTime < SECONDS_BELOW ? beginTime * 1000 : beginTime;
  let left = ServerTime.GetServerTime() - begin;
  if (left < CATCH_UP_FROM) return -1;
  left -= BEGIN_EFFECT;
  let hadSkill = false;
  for (const [index, step] of steps.entries()) {
    hadSkill ||= step.skillid > 0;
    left -= stepTime(step, !hadSkill);
    if (left < 0) return index - 1;
  }
  return steps.length - 1;
}

/** About how long the replay of a step takes in a list war. */
function stepTime(step: AttackData, isQuiet: boolean): number {
  let time = 0;
  for (const buffs of [step.buffBefore, step.bufAfter]) {
    if (buffs.length > 0) time += BUFFS_TIME + (isQuiet ? 0 : (buffs.length - 1) * BUFF_DELAY);
  }
  const magic = step.skillid > 0 ? new SkillVo(step.skillid, step.targets.length).skillmagic : 0;
  if (magic > 0) time += TableMng.v_n('skillmagic', magic, 'playTime') + SKILL_END;
  return time * LIST_WAR_FACTOR;
}
