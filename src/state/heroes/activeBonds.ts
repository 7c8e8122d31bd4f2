import { TableMng } from '../../core/data/TableMng';
import type { XiaKeInfo } from '../../proto';
import { getAllGens, getXiaKeInitIdBySysId, isRole1 } from './heroKinds';
import { PBxiake } from './PBxiake';

// Bonds: each names members who must be together, in the formation or as assists.

const bonds = () => TableMng.getTB('yuanfen');

export const membersOf = (bondId: number): number[] => bonds().v_s(bondId, 'xiakeid').split('_').map(Number);
export const firstForm = ({ sysId }: Pick<XiaKeInfo, 'sysId'>): number => getXiaKeInitIdBySysId(sysId);

/** The bonds of a hero, by his first form. */
export function getYuanFanDicId(kind: number): number[] {
  const first = getXiaKeInitIdBySysId(kind);
  return bonds()
    .aIds.map(Number)
    .filter((id) => bonds().v_n(id, 'xiake') === first);
}

const kindsOf = (heroes: readonly XiaKeInfo[]): number[] => heroes.flatMap((hero) => [hero.sysId, firstForm(hero)]);

/** Everybody who counts as present: the formation and the assists, without the one of a slot that is to change. */
export function presentKinds(exceptSlot: number): Set<number> {
  const assists = [...PBxiake.zhuzhengDic.values()]
    .filter(({ pos }) => pos !== exceptSlot)
    .flatMap(({ gid }) => PBxiake.allGenDict.get(gid) ?? []);
  return new Set(kindsOf([...PBxiake.getZhenHeroes(), ...assists]));
}

/** Whether a bond is active, or would be with a candidate in an assist slot. */
export function getIsActYF(bondId: number, candidateId = '', slot = 0): boolean {
  const members = membersOf(bondId);
  const candidate = PBxiake.allGenDict.get(candidateId);
  if (candidateId && (!candidate || !members.includes(firstForm(candidate)))) return false;
  const present = presentKinds(slot);
  if (candidate) for (const kind of kindsOf([candidate])) present.add(kind);
  const isCarried = PBxiake.getZhenHeroes().some((hero) => members.includes(firstForm(hero)));
  return isCarried && members.every((kind) => present.has(kind));
}

export function activtYFNum(heroId: string): number {
  const hero = PBxiake.allGenDict.get(heroId);
  return hero ? getYuanFanDicId(hero.sysId).filter((id) => getIsActYF(id)).length : 0;
}

export function activYFAllNum(): number {
  return PBxiake.getZhenHeroes().reduce((sum, { id }) => sum + activtYFNum(id), 0);
}

/** The bonds of the formation that a hero could help to complete. */
export function needCoutYFids(heroId: string): number[] {
  if (!PBxiake.allGenDict.has(heroId)) return [];
  const own = PBxiake.getZhenHeroes().flatMap((hero) =>
    getYuanFanDicId(hero.sysId).filter((id) => membersOf(id).includes(firstForm(hero))),
  );
  return [...new Set(own)];
}

export function filtrYuanFACT(bondIds: readonly number[], heroId: string, slot: number): number[] {
  return bondIds.filter((id) => getIsActYF(id, heroId, slot));
}

/** Of each type of bond only one counts. */
export function firstOfTypes(bondIds: readonly number[]): number[] {
  const types = new Map<number, number>();
  for (const id of bondIds) {
    const type = bonds().v_n(id, 'type');
    if (!types.has(type)) types.set(type, id);
  }
  return [...types.values()];
}

export function addXiakeYFNum(heroId: string, slot: number): number {
  return firstOfTypes(filtrYuanFACT(needCoutYFids(heroId), heroId, slot)).length;
}

/** Bonds for a list, the active ones first. */
export function getYuanFenData(bondIds: readonly number[]): { id: number; active: boolean; sort: number }[] {
  return bondIds
    .map((id) => {
      const active = getIsActYF(id);
      return { id, active, sort: active ? id : id * 10 };
    })
    .sort((a, b) => a.sort - b.sort);
}

/** The heroes of the formation who have bonds. */
export function getZhenXiakeIds(): XiaKeInfo[] {
  return PBxiake.getZhenHeroes().filter(({ sysId }) => getYuanFanDicId(sysId).length > 0);
}

/** Owned heroes who don't stand in the formation themselves or in another form. The role never assists. */
export function reserves(): XiaKeInfo[] {
  const placed = new Set(kindsOf(PBxiake.getZhenHeroes()));
  return getAllGens().filter((hero) => !isRole1(hero.sysId) && !kindsOf([hero]).some((kind) => placed.has(kind)));
}
