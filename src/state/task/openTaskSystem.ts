import { use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { SysId } from '../../defs/SysId';
import { SysOpenMng } from '../../framework/SysOpenMng';
import type { XiaKeInfo } from '../../proto';
import { canJuexingOne } from '../heroes/awakening';
import { findPupil, mayRise } from '../heroes/heroGrowth';
import { getGenListSorted } from '../heroes/heroLists';
import { canJingmaiOne, mayJingmaiOne } from '../heroes/meridians';
import { PBxiake } from '../heroes/PBxiake';

/** What is done with a hero: with whom it is done best now, and where. */
interface HeroWork {
  find(): XiaKeInfo | undefined;
  /** When nobody is ready: with whom something is only lacking. */
  findNext?(): XiaKeInfo | undefined;
  /** When nobody has anything left to gain here. */
  readonly otherwise?: () => void;
  open(heroId: string): void;
}

const HERO_WORK = new Map<number, HeroWork>([
  [
    SysId.XIAKE,
    {
      find: () => findPupil(),
      findNext: () => findPupil(mayRise),
      otherwise: openMeridians,
      open: (id) => UIOpen.GenStrongSysShow?.(id, 0),
    },
  ],
  [
    SysId.GEN_ZIZHI,
    {
      find: () => getGenListSorted().find(canJingmaiOne),
      findNext: () => getGenListSorted().find(mayJingmaiOne),
      open: (id) => UIOpen.GenStrongSysShow?.(id, 1),
    },
  ],
  [
    SysId.FUBEN_JUEX,
    {
      find: () => PBxiake.getZhenHeroes().find(canJuexingOne),
      open: (id) => use('GeneralJuexingNew')?.create(id),
    },
  ],
]);

/** False for work on heroes that makes nobody in the formation stronger now. */
export function canHelp(system: number): boolean {
  const work = HERO_WORK.get(system);
  if (!work) return true;
  const hero = work.find();
  return hero !== undefined && PBxiake.isInZhenByInfo(hero);
}

const pupilOf = (work: HeroWork | undefined): XiaKeInfo | undefined => work?.find() ?? work?.findNext?.();

/** Meridians count as levels when no hero can rise. When they wait for levels, too, the player's own comes first. */
function openMeridians(): void {
  const work = HERO_WORK.get(SysId.GEN_ZIZHI);
  const hero = pupilOf(work);
  if (hero) {
    work?.open(hero.id);
    return;
  }
  say('同行的人都跟上你的等级了，你先往前走一段');
  SysOpenMng.gInst().OpenSys(SysId.FUBEN);
}

/** Opens what a task asks for: a system id, and an argument after "_". */
export function openTaskSystem(system: string | number): void {
  const [sysId = 0, argument] = String(system).split('_').map(Number);
  const work = HERO_WORK.get(sysId);
  const hero = pupilOf(work);
  if (!hero && work?.otherwise) work.otherwise();
  else if (work && hero && SysOpenMng.gInst().checkOpenSys(sysId)) work.open(hero.id);
  else SysOpenMng.gInst().OpenSys(sysId, argument);
}
