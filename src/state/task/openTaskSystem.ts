import { use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { SysId } from '../../defs/SysId';
import { SysOpenMng } from '../../framework/SysOpenMng';
import type { XiaKeInfo } from '../../proto';
import { canJuexingOne } from '../heroes/awakening';
import { findPupil, mayRise } from '../heroes/heroGrowth';
import { getGenListSorted } from '../heroes/heroLists';
import { canJingmaiOne } from '../heroes/meridians';
import { PBxiake } from '../heroes/PBxiake';

/** What is done with a hero: with whom it is done best now, and where. */
interface HeroWork {
  find(): XiaKeInfo | undefined;
  /** When nobody is ready: with whom something is only lacking. */
  findNext?(): XiaKeInfo | undefined;
  /** The system that counts as well when nobody has anything left to gain here. */
  readonly instead?: SysId;
  open(heroId: string): void;
}

const HERO_WORK = new Map<number, HeroWork>([
  [
    SysId.XIAKE,
    {
      find: () => findPupil(),
      findNext: () => findPupil(mayRise),
      instead: SysId.GEN_ZIZHI,
      open: (id) => UIOpen.GenStrongSysShow?.(id, 0),
    },
  ],
  [
    SysId.GEN_ZIZHI,
    {
      find: () => getGenListSorted().find(canJingmaiOne),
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

/** Opens what a task asks for: a system id, and an argument after "_". */
export function openTaskSystem(system: string): void {
  const [sysId = 0, argument] = system.split('_').map(Number);
  const work = HERO_WORK.get(sysId);
  const hero = work?.find() ?? work?.findNext?.();
  if (!hero && work?.instead) openTaskSystem(String(work.instead));
  else if (work && hero && SysOpenMng.gInst().checkOpenSys(sysId)) work.open(hero.id);
  else SysOpenMng.gInst().OpenSys(sysId, argument);
}
