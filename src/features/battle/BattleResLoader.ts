/*
 * Collects the files of a fight in a `Wishes` and loads them in one of two ways. `loadFightBefore`
 * requests everything at once, reports progress and calls back when the last load is done;
 * `loadFighting` and `loadPre` go through their lists one by one with a pause between. The two
 * phases share `beginLoadStep`: the first sets how many steps it covers, and the second skips that
 * many. `clearFight` raises `run`, which stops a one-by-one chain even while a file is on its way.
 */
import { LoadingBig } from '../../core/boot/loading/LoadingBig';
import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { SoundMng } from '../../core/host/SoundMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { clock, loader } from '../../engine';
import type { EffectRes } from '../../gfx/effect/EffectRes';
import { EffectResMng } from '../../gfx/effect/EffectResMng';
import { effectPath } from '../../gfx/effect/EffectSprite';
import { ActionName } from '../../gfx/model/ActionName';
import { actionPath } from '../../gfx/model/ActionUnit';
import { SkeletonMng } from '../../gfx/skeleton/SkeletonMng';
import { type AttackData, create, type WAR_UNIT } from '../../proto';
import { EntranceType, SideType } from '../../state/battle/battleTypes';
import { FightType } from './FightType';
import { BattleMng } from './fight/BattleMng';
import type { FightData } from './fight/FightData';
import type { FightRecord } from './fight/FightRecord';
import { SkillMagicMng } from './skill/SkillMagicMng';
import { SkillVo } from './skill/SkillVo';
import { FightObjVo } from './unit/FightObjVo';
import { HIT_PICTURES } from './unit/HurtNumSprite';

const BEGIN_EFFECT = 4000054;
/** On heads in the queue: death, and full anger. */
const HEAD_EFFECTS = [4000055, 4000601];
const STRONG_ENEMY_EFFECTS = [4000338, 4000339, 4000340, 4000341];
const FIRST_STEPS = 6;
const YOUNG_ROLE = 20;
const PROGRESS_FROM = 30;
const PROGRESS_SHARE = 68;
const BETWEEN_FILES = 150;
/** The player waits for a fight to begin, and not for what closed windows and the field that it covers still lack. */
const Priority = { awaited: 0, later: 4 } as const;

/** The body of each unit by its id; 0 for none. */
type Bodies = ReadonlyMap<string, number>;

/** Loads something and then runs the callback, also when it is missing. */
type Load = (done: () => void) => void;

/** What a fight needs, each thing once. */
class Wishes {
  /**
   * Keyed by path or URL, so a picture that ten steps need is loaded once. The map keeps the order
   * of insertion, which is also the order in which `loadNext` works.
   */
  readonly loads = new Map<string, Load>();

  /** `isAwaited`: nothing begins before they are there, with all frames at once. */
  constructor(private readonly isAwaited: boolean) {}

  private get priority(): number {
    return this.isAwaited ? Priority.awaited : Priority.later;
  }

  addFile(url: string, type: 'image' | 'sound'): void {
    this.loads.set(url, (done) => loader.load({ url, type }, done, this.priority));
  }

  /** An effect or an action: the description, then the picture. */
  addMoving(path: string): void {
    // `done` is handed on to the picture's load, so the entry counts as finished only after both
    // stages.
    this.loads.set(path, (done) => {
      const loadPicture = (res: EffectRes) => res.preLoadPng(null, done, this.isAwaited, this.priority);
      EffectResMng.load(path, loadPicture, this.priority);
    });
  }

  addSkeleton(model: number): void {
    this.loads.set(`skeleton ${model}`, (done) => SkeletonMng.preloadSke(model, null, done, this.priority));
  }

  addSound(id: string): void {
    if (id) this.addFile(SoundMng.getSoundFullPath(id), 'sound');
  }

  addEffects(items: readonly { readonly effId: number }[]): void {
    // An id of 0 or below means that there is no effect to load.
    for (const { effId } of items) if (effId > 0) this.addMoving(effectPath(effId));
  }
}

/** Loads what a fight shows: its first steps before it begins, the others while it runs. */
export class BattleResLoader {
  private static inst: BattleResLoader | null = null;
  private beginLoadStep = FIRST_STEPS;
  /**
   * Number of the current background run; a chain that remembers an older number doesn't go on.
   */
  private run = 0;

  static gInst(): BattleResLoader {
    BattleResLoader.inst ??= new BattleResLoader();
    return BattleResLoader.inst;
  }

  /** A missing file holds up nothing. */
  loadFightBefore(loaded: () => void): void {
    const fight = BattleMng.gInst().record;
    // With several waves, the units of all of them are loaded here, but only the steps of the
    // first. A fight without any steps data calls back at once.
    const waves = wavesOf(fight);
    const steps = waves[0]?.attackdata;
    if (!steps) {
      loaded();
      return;
    }
    const wishes = new Wishes(true);
    wishes.addFile(fight.mapPicture, 'image');
    wishes.addMoving(effectPath(BEGIN_EFFECT));
    if (fight.qiangDLX) {
      wishes.addSkeleton(TableMng.v_n('xiake', fight.qiangDLX, 'moxingid'));
      for (const effect of STRONG_ENEMY_EFFECTS) wishes.addMoving(effectPath(effect));
    }
    const units = unitsOf(waves);
    for (const unit of units) this.wishUnit(wishes, unit, fight.entrance);
    // Kept for `loadFighting`, which takes up the steps from this index on.
    this.beginLoadStep = stepsToLoad(steps);
    const bodies = bodiesOf(units);
    for (const step of steps.slice(0, this.beginLoadStep)) this.wishStep(wishes, step, bodies);
    this.loadAll(wishes, loaded);
  }

  /** One file after another, so that the replay stays smooth. */
  loadFighting(): void {
    // Stops an earlier chain first; otherwise two would load side by side.
    this.clearFight();
    const wishes = new Wishes(false);
    for (const picture of HIT_PICTURES) wishes.addFile(picture, 'image');
    for (const effect of HEAD_EFFECTS) wishes.addMoving(effectPath(effect));
    const bodies = bodiesOf(unitsOf(wavesOf(BattleMng.gInst().record)));
    for (const [index, step] of (BattleMng.gInst().record.fightData?.attackdata ?? []).entries()) {
      // Hit actions are wished for every step, since `loadFightBefore` leaves them out. The rest
      // of a step is wished only if it wasn't covered there: with `beginLoadStep` 5 and 12 steps,
      // those at index 5 to 11.
      wishHits(wishes, step, bodies);
      if (index >= this.beginLoadStep) this.wishStep(wishes, step, bodies);
    }
    this.loadNext([...wishes.loads.values()]);
  }

  /** What one skill shows, for a look at it outside of fights. */
  loadPre(skillId: number): void {
    SkillMagicMng.loadData(() => {
      const wishes = new Wishes(false);
      // The empty map gives the attacker no body, so only the skill's effects and sounds are
      // wished, without actions, head or name picture.
      this.wishStep(wishes, create('AttackData', { skillid: skillId }), new Map());
      this.loadNext([...wishes.loads.values()]);
    });
  }

  /** Ends what `loadFighting` has begun. */
  clearFight(): void {
    // Clearing the timers ends a chain that is waiting between two files. One whose file is still
    // loading has no timer yet, so it is stopped by the changed number when its callback comes.
    this.run++;
    clock.clearAll(this);
  }

  /**
   * Takes the first load and passes the others on to the next call. An empty list leaves `next`
   * undefined, and the chain ends there.
   */
  private loadNext([next, ...others]: readonly Load[]): void {
    const { run } = this;
    next?.(() => {
      if (run === this.run) clock.once(BETWEEN_FILES, this, this.loadNext, [others]);
    });
  }

  private loadAll({ loads }: Wishes, loaded: () => void): void {
    // Counted before any load starts, so a load that calls back immediately can't bring it to 0
    // too early. The list is never empty, because the map picture is always in it. With four loads
    // each adds 68 / 4 = 17, and the bar goes 47, 64, 81, 98.
    let left = loads.size;
    const step = PROGRESS_SHARE / left;
    let progress = PROGRESS_FROM;
    const oneLoaded = () => {
      left--;
      progress += step;
      LoadingBig.setPro(Math.floor(progress));
      if (left === 0) loaded();
    };
    for (const load of loads.values()) load(oneLoaded);
  }

  private wishUnit(wishes: Wishes, unit: WAR_UNIT, entrance: number): void {
    // The side is fixed to `ATK` for units of both sides, as only body and head are read here. A
    // unit without a body needs no files.
    const { body, head } = new FightObjVo(unit, SideType.ATK);
    if (!body) return;
    wishes.addFile(`res/icon/head/round/${head}.png`, 'image');
    wishes.addMoving(actionPath(ActionName.stand, body));
    if (entrance === EntranceType.RUN) wishes.addMoving(actionPath(ActionName.run, body));
  }

  private wishStep(wishes: Wishes, { skillid, targets, attid }: AttackData, bodies: Bodies): void {
    // A step without a skill shows nothing that would have to be loaded.
    if (skillid <= 0) return;
    const cast = new SkillVo(skillid, targets.length);
    const skill = SkillMagicMng.getVo(cast.skillmagic);
    if (!skill) return;
    // Missing or 0 when the attacker has no known body. Its own actions and the pictures of the
    // skill's name are then left out, while effects and sounds are still wished.
    const body = bodies.get(attid);
    if (body) {
      for (const { action } of skill.attackers[0]?.actions ?? []) wishes.addMoving(actionPath(action, body));
      if (cast.skillNamePic) {
        wishes.addFile(`res/icon/head/halfxie/${body}.png`, 'image');
        wishes.addFile('res/fight/skill_bg01.png', 'image');
        wishes.addFile(`res/icon/skillname/${cast.skillNamePic}.png`, 'image');
      }
    }
    for (const { effects } of skill.attackers) wishes.addEffects(effects);
    if (VexGlobal.isHighQuality) wishes.addEffects(skill.hurtEffArr);
    wishes.addEffects(skill.effDoingArr);
    if (FightType.isShowAllEff(BattleMng.gInst().record.fightType)) wishes.addEffects(skill.bgArr);
    for (const sound of [skill.nameSound, skill.attSound, skill.hitSound]) wishes.addSound(sound);
  }
}

/** Young players wait a little longer and then see no pause. */
function stepsToLoad(steps: readonly AttackData[]): number {
  // Below level 20 a quarter of the steps is loaded, but at least 6: 40 steps give 10, and 12
  // steps give 6.
  if (PBrole.getLV() < YOUNG_ROLE) return Math.max(FIRST_STEPS, Math.floor(steps.length / 4));
  const firstSkill = steps.findIndex(({ skillid }) => skillid > 0);
  // Reaches one step past the first skill: with it at index 3, five steps are loaded, 0 to 4.
  // Without any skill the number exceeds the length, which `slice` cuts to all steps.
  return (firstSkill < 0 ? steps.length : firstSkill) + 2;
}

/** The fight that plays, or all of several in a row. */
function wavesOf({
  fightData,
  isDuolun,
  warData1807,
}: FightRecord): readonly Pick<FightData, 'initdata' | 'attackdata'>[] {
  return isDuolun ? (warData1807?.warData ?? []) : fightData ? [fightData] : [];
}

function unitsOf(waves: ReturnType<typeof wavesOf>): WAR_UNIT[] {
  return waves.flatMap(({ initdata }) => [...initdata.attack, ...initdata.defense]);
}

function bodiesOf(units: readonly WAR_UNIT[]): Bodies {
  // If a unit id comes up in several waves, the last entry decides its body.
  return new Map(units.map((unit) => [unit.unitid, new FightObjVo(unit, SideType.ATK).body]));
}

/** How those look who are hit. */
function wishHits(wishes: Wishes, { skillid, targets }: AttackData, bodies: Bodies): void {
  if (skillid <= 0) return;
  const { hitsEnemies, skillmagic } = new SkillVo(skillid, targets.length);
  if (!hitsEnemies) return;
  // The set drops actions that several hit effects share; a skill without data gives an empty set,
  // and nothing is wished.
  const actions = new Set(SkillMagicMng.getVo(skillmagic)?.hurtEffArr.map(({ action }) => action));
  for (const { tarUnitId } of targets) {
    const body = bodies.get(tarUnitId);
    if (body) for (const action of actions) wishes.addMoving(actionPath(action, body));
  }
}
