import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { create, type XiaKeInfo } from '../../proto';
import { PBxiake } from './PBxiake';

// Who a hero is: the role's own hero, the protagonist, a kind or an awakened form of it.

const ROLE_KINDS = [1000001, 1000002];
const PROTAGONIST = 1000101;
const SKILL_COLUMNS = ['pugongjn', 'nuqijn', 'beidong1'] as const;
const NO_OPEN_LEVEL = -1;

type Kind = Pick<XiaKeInfo, 'sysId'>;

export function getGenByid(id: string): XiaKeInfo | undefined {
  return PBxiake.allGenDict.get(id);
}

/** Stands for a hero whom the player doesn't have. */
export function placeholder(kind: number): XiaKeInfo {
  return create('XiaKeInfo', { sysId: kind, quality: TableMng.v_n('xiake', kind, 'pinzhi'), lv: 1 });
}

export function getAllGens(): XiaKeInfo[] {
  return [...PBxiake.allGenDict.values()];
}

export function getHasXiakeTotalNum(): number {
  return PBxiake.allGenDict.size;
}

export function isRole1(kind: number | string): boolean {
  return ROLE_KINDS.includes(Number(kind));
}

export function isRole({ sysId }: Kind): boolean {
  return isRole1(sysId);
}

/** The protagonist, awakened or not. */
export function isTarvo({ sysId }: Kind): boolean {
  return getXiaKeInitIdBySysId(sysId) === PROTAGONIST;
}

export function tarvoId(): string {
  return String(PROTAGONIST);
}

export function tarvoDefaultPifu(): number {
  return getBaseId(PROTAGONIST);
}

export function getRole(): XiaKeInfo | undefined {
  return getAllGens().find(isRole);
}

export function getTarvo(): XiaKeInfo | undefined {
  return getAllGens().find(isTarvo);
}

export function trvInMatrix(): boolean {
  return getTarvo()?.inMatrix === 1;
}

/** The default skin of a kind. */
export function getBaseId(kind: number): number {
  return kind * 100 + 1;
}

/** The kind that an awakened form comes from, or the kind itself. */
export function getXiaKeInitIdBySysId(kind: number): number {
  return TableMng.v_n('xiake', kind, 'initialId') || kind;
}

export function getInitialId(hero: Kind): number {
  return isRole(hero) ? hero.sysId : getXiaKeInitIdBySysId(hero.sysId);
}

export function getXiaKeInitIdByXkId(id: string): number {
  const hero = getGenByid(id);
  return hero ? getXiaKeInitIdBySysId(hero.sysId) : 0;
}

export function isAlreadyJinsheng(kind: number): boolean {
  return TableMng.v_n('xiake', kind, 'initialId') > 0;
}

/** Whether the player has put anything into a hero. */
export function isPeiyang({ lv, jingmai, sysId }: XiaKeInfo): boolean {
  return lv > 1 || jingmai > 0 || isAlreadyJinsheng(sysId);
}

/** Whether the kind, or an awakened form of it, was ever owned. */
export function isYetHasXiake(kind: number): boolean {
  if (PBxiake.yetHasGenDict.has(kind)) return true;
  return [...PBxiake.yetHasGenDict].some((owned) => getXiaKeInitIdBySysId(owned) === kind);
}

export function getSameSysidGenList(kind: number): XiaKeInfo[] {
  return getAllGens().filter(({ sysId }) => sysId === kind);
}

export function getSamePinzShiliList(quality: number, job: number): XiaKeInfo[] {
  return getAllGens().filter(({ sysId }) => {
    const kind = TableMng.getTB('xiake');
    return kind.v_n(sysId, 'pinzhi') === quality && (job === 0 || kind.v_n(sysId, 'shiligs') === job);
  });
}

/** The quality of the role's hero while he stands in the formation. */
export function getRolePinz(): number {
  return PBxiake.getZhenHeroes().find(isRole)?.quality ?? 2;
}

export function getSkinNum(skinId: number): number {
  return getAllGens().filter(({ allSkinIds }) => allSkinIds.includes(skinId)).length;
}

export function yuanfenCnt(hero: Kind): number {
  return countRows('yuanfen', 'xiake', getInitialId(hero));
}

export function pifuCnt(hero: Kind): number {
  return countRows('pifu', 'gid', getInitialId(hero));
}

function countRows(table: string, column: string, value: number): number {
  const rows = TableMng.getTB(table);
  return rows.aIds.filter((id) => rows.v_n(id, column) === value).length;
}

/** Whether a bond's members were all owned at some time. */
export function isYfCanActive(hero: XiaKeInfo | undefined, bondId: number): boolean {
  if (!hero || hero.activeFateIds.includes(bondId)) return false;
  return TableMng.v_s('yuanfen', bondId, 'xiakeid').split('_').map(Number).every(isYetHasXiake);
}

/** Whether a lasting bond of the hero waits to be made. */
export function canYuanfenOne(hero: XiaKeInfo): boolean {
  const rows = TableMng.getTB('yuanfen');
  const first = getInitialId(hero);
  return rows.aIds.map(Number).some((id) => rows.v_n(id, 'xiake') === first && isYfCanActive(hero, id));
}

/** Skills as "id_open level" by their column. */
function skillsOfKind(kind: number): [skillId: number, openLevel: number][] {
  return SKILL_COLUMNS.map((column) => TableMng.v_s('xiake', kind, column))
    .filter(Boolean)
    .map((text) => {
      const [skillId = 0, level = 0] = text.split('_').map(Number);
      return [skillId, level];
    });
}

/** The skills that an owned hero has, or that a hero of the kind begins with. */
export function getSKillList(kind: number, id = ''): number[] {
  const hero = getGenByid(id);
  if (hero) return hero.skills.filter((skill) => skill > 0);
  return skillsOfKind(kind).map(([skillId]) => skillId);
}

export function wuXueOpenLv({ sysId }: Kind, skillId: number): number {
  return skillsOfKind(sysId).find(([id]) => id === skillId)?.[1] ?? NO_OPEN_LEVEL;
}

export function getZhenMoxingIds(): number[] {
  return PBxiake.getZhenHeroes().map(({ sysId }) => TableMng.v_n('xiake', sysId, 'moxingid'));
}

/** How many heroes of each job the formation has. */
export function getZhenShili(): Map<number, number> | null {
  if (!PBxiake.zhenDict) return null;
  const jobs = new Map<number, number>();
  for (const { sysId } of PBxiake.getZhenHeroes()) {
    const job = TableMng.v_n('xiake', sysId, 'shiligs');
    if (job > 0) jobs.set(job, (jobs.get(job) ?? 0) + 1);
  }
  return jobs;
}

/** What a hero is called: the role's hero bears the player's name. */
export function getGenNameText(kind: number): string {
  const name = TableMng.v_s('xiake', kind, 'name');
  return isRole1(kind) ? PBrole.getName() || name : name;
}
