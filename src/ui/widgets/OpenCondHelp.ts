/*
 * Decides whether something is unlocked from a condition such as "1_1005", and words the reason
 * when it isn't. The part before the underscore picks a rule from CONDITIONS, the number after it
 * goes to that rule's test and text, and check joins the two. Progress, fame and season are read
 * afresh at each call, so no result is kept. The same campaign progress also sets the replay
 * speed. Loading the module registers two of the methods as openers for code that doesn't import
 * the class.
 */
import { ConstHelp } from '../../core/data/ConstHelp';
import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { addOpeners } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { PBmingwang } from '../../state/role/PBmingwang';

/**
 * Row of the const table that holds the stages, separated by commas, at which the replay gets
 * faster.
 */
const SPEED_STEPS = 45;

/**
 * Both functions get the number written after the underscore, so the test and its reason can't
 * speak of different values.
 */
interface Condition {
  readonly isMet: (value: number) => boolean;
  readonly text: (value: number) => string;
}

/**
 * Undefined means that progress isn't known yet; a progress of 0 is passed on as 0. The two users
 * treat the unknown differently.
 */
function passedStage(): number | undefined {
  return use('PBfuben')?.msg_GC_3741?.pass;
}

function fill(section: string, key: string, value: string | number): string {
  return GameUtil.format(Lang.v(section, key), value);
}

/** By kind: campaign progress, fame level, season. */
const CONDITIONS: Readonly<Record<string, Condition>> = {
  1: {
    // Unknown progress counts as infinite, so a stage condition is met until the message is there.
    isMet: (stage) => (passedStage() ?? Number.POSITIVE_INFINITY) >= stage,
    text: (stage) => fill('fuben', 'tgzxfbdjz', TableMng.v_s('trunk_event', stage, 'chapter')),
  },
  2: {
    // Here an unknown level counts as 0, so a condition on level 1 or higher stays closed.
    isMet: (level) => (PBmingwang.currLV ?? 0) >= level,
    text: (level) => fill('tip', 'xytjch', TableMng.v_s('mingwang', level, 'name')),
  },
  3: {
    isMet: (season) => PBrole.getSaiJi() >= season,
    text: (season) => fill('saiji', 'saijiopen', season),
  },
};

/** A kind without a rule keeps nothing closed. */
function check(kind: string, condition: string, value: number, showReason: boolean): boolean {
  // A condition without a number gives NaN for the value; no comparison with NaN holds, so a known
  // kind stays closed then, while an unknown kind is open.
  const isMet = CONDITIONS[kind]?.isMet(value) ?? true;
  if (!isMet && showReason) say(OpenCondHelp.getTipsWord(condition));
  return isMet;
}

/** Unlock conditions written "kind_value". */
export class OpenCondHelp {
  /**
   * Speaks the reason unless told not to, whereas the condition methods below are silent unless
   * asked. Parts after a second underscore are ignored.
   */
  static checkOpen(condition: string, showReason = true): boolean {
    const [kind = '', value] = condition.split('_');
    return check(kind, condition, Number(value), showReason);
  }

  /** Whether a stage of the campaign was passed. */
  static condition1(condition: string, stage: number, showReason = false): boolean {
    // The number alone decides; the condition string serves only for the reason, so the caller has
    // to pass a pair that belongs together.
    return check('1', condition, stage, showReason);
  }

  /** Whether a level of fame was reached. */
  static condition2(condition: string, level: number, showReason = false): boolean {
    return check('2', condition, level, showReason);
  }

  /** Whether a season has begun. */
  static condition3(condition: string, season: number, showReason = false): boolean {
    return check('3', condition, season, showReason);
  }

  /**
   * Words the reason whether or not the condition is met; an unknown kind gives an empty text.
   */
  static getTipsWord(condition: string): string {
    const [kind = '', value] = condition.split('_');
    return CONDITIONS[kind]?.text(Number(value)) ?? '';
  }

  /** The fastest replay of battles that the campaign allows. */
  static getBattleRate(): number {
    const pass = passedStage();
    if (pass === undefined) return 1;
    const steps = ConstHelp.getConstString(SPEED_STEPS).split(',');
    // The last step reached counts, so the stages have to rise. With "20,50" a progress of 20
    // finds index 0 and gives speed 2, and 60 finds index 1 and gives 3. The test for an empty
    // entry is needed because Number('') is 0, which any progress would reach.
    const reached = steps.findLastIndex((stage) => stage !== '' && pass >= Number(stage));
    return reached < 0 ? 1 : reached + 2;
  }
}

/**
 * Adds the two names to the shared interface, so that callers of the registry get their types.
 */
declare module '../../core/data/registry/openers' {
  interface Openers {
    /** Whether a condition "kind_value" holds; with `tip` the player hears why not. */
    OpenSpeCond: typeof OpenCondHelp.checkOpen;
    OpenSpeGetWord: typeof OpenCondHelp.getTipsWord;
  }
}
// The methods are handed over without their class, which works because neither uses `this`.
addOpeners({ OpenSpeCond: OpenCondHelp.checkOpen, OpenSpeGetWord: OpenCondHelp.getTipsWord });
