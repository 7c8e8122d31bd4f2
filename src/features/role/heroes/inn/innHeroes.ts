import { PBrole } from '../../../../core/data/PBrole';
import { use } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { textsOf } from '../../../../core/text/textsOf';
import type { Item } from '../../../../proto';
import { isYetHasXiake } from '../../../../state/heroes/heroKinds';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';

// Who can be recruited in the inn, and what he waits for.

export enum InnStatus {
  locked = 0,
  /** The cost isn't there. */
  short = 1,
  ready = 2,
  recruited = 3,
}

/** One hero of the inn. */
export interface KeZhanAuVo {
  readonly id: number;
  /** The chapter or stage that brings him, as text and as number. */
  readonly key: string;
  readonly keyNum: number;
  /** What stands over his card while he can't be recruited. */
  readonly keyStr: string;
  readonly tipStr: string;
  readonly status: InnStatus;
  readonly res: Item;
  readonly mu: number;
  readonly muStatus: boolean;
  readonly tabPz: number;
  readonly season: string;
  readonly seasonStr: string;
  readonly seasonRes: Item | null;
}

/** The heroes of one chapter or of one quality. */
export interface KeZhanTabVo {
  readonly mu: number;
  readonly muStr: string;
  readonly muStatus: boolean;
  readonly pz: number;
  readonly list: KeZhanAuVo[];
}

const inn = () => TableMng.getTB('inn');
const rows = () => inn().aIds.map(Number);

export const isStagePassed = (stage: number): boolean => (use('PBfuben')?.msg_GC_3741?.pass ?? 0) >= stage;
export const isChapterPassed = (chapter: number): boolean => (use('FuBenHelp')?.maxPassGkID() ?? 0) >= chapter;

/** Why somebody isn't there yet, or that he is with the player already. */
function judge(id: number, isMet: boolean, mu: number, season: number, costs: readonly Item[]) {
  const text = textsOf('kezhan');
  if (isYetHasXiake(id)) {
    const tipStr = text('lb_0');
    return { status: InnStatus.recruited, keyStr: `<br/>${tipStr}`, tipStr };
  }
  if (!isMet) {
    return { status: InnStatus.locked, keyStr: text('lb_lock'), tipStr: text('tip_lock', mu, '') };
  }
  if (PBrole.getSaiJi() < season) {
    const tipStr = text('tip_season_num', `S${season}`);
    return { status: InnStatus.locked, keyStr: `<br/>${tipStr}`, tipStr };
  }
  const status = ConsumeHelp.getItemListNowStatus(costs) ? InnStatus.ready : InnStatus.short;
  return { status, keyStr: '', tipStr: '' };
}

export function getKeZhanAu(id: number): KeZhanAuVo {
  const key = inn().v_s(id, 'open');
  const keyNum = Number(key) || 0;
  const byChapter = inn().v_n(id, 'musjs') > 0;
  const mu = byChapter || !keyNum ? keyNum : TableMng.v_n('trunk_event', keyNum, 'chapter');
  const muStatus = isChapterPassed(mu);
  const res = ItemCreateHelp.createItemByString(inn().v_s(id, 'Inn'));
  const season = inn().v_s(id, 'season');
  const seasonItem = inn().v_s(id, 'seasonitem');
  const seasonRes = seasonItem ? ItemCreateHelp.createItemByString(seasonItem) : null;
  const isMet = !keyNum || (byChapter ? muStatus : isStagePassed(keyNum));
  return {
    id,
    key,
    keyNum,
    ...judge(id, isMet, mu, Number(season), seasonRes ? [res, seasonRes] : [res]),
    res,
    mu,
    muStatus,
    tabPz: ConsumeHelp.getItemInfo(res).quality,
    season,
    seasonStr: season && `S${season}`,
    seasonRes,
  };
}

/** Conditions "kind_value": 1 the role's level, 2 a stage. */
function isShown(id: number): boolean {
  return inn()
    .v_s(id, 'display')
    .split(',')
    .filter(Boolean)
    .every((condition) => {
      const [kind, value = 0] = condition.split('_').map(Number);
      return kind === 1 ? PBrole.getLV() >= value : isStagePassed(value);
    });
}

const isForSale = (id: number): boolean => inn().v_n(id, 'pay') <= 0;

/** By chapter, the heroes who are still to be recruited. */
export function getkeZhanTabMu(): KeZhanTabVo[] {
  const waiting = rows()
    .filter((id) => isShown(id) && isForSale(id))
    .map(getKeZhanAu)
    .filter(({ status }) => status !== InnStatus.recruited);
  return group(waiting, ({ mu }) => mu);
}

/** By quality, the recruited heroes, or all that the inn offers. */
export function getkeZhanTab(recruitedOnly: boolean): KeZhanTabVo[] {
  const heroes = rows()
    .filter(isShown)
    .map(getKeZhanAu)
    .filter(({ id, status }) => status === InnStatus.recruited || (!recruitedOnly && isForSale(id)));
  return group(heroes, ({ id }) => TableMng.v_n('xiake', id, 'pinzhi'));
}

/** Groups by a number, the lowest first. A group takes chapter and quality from its first hero. */
function group(heroes: readonly KeZhanAuVo[], keyOf: (hero: KeZhanAuVo) => number): KeZhanTabVo[] {
  const groups = new Map<number, KeZhanTabVo>();
  for (const hero of heroes) {
    const key = keyOf(hero);
    const known = groups.get(key);
    if (known) known.list.push(hero);
    else groups.set(key, newGroup(hero));
  }
  return [...groups].sort(([a], [b]) => a - b).map(([, tab]) => tab);
}

function newGroup(hero: KeZhanAuVo): KeZhanTabVo {
  const { id, mu, muStatus } = hero;
  const muStr = mu ? TableMng.v_s('trunk_chapter', mu, 'number') : '';
  return { mu, muStr, muStatus, pz: TableMng.v_n('xiake', id, 'pinzhi'), list: [hero] };
}

/** Those whom a chapter or stage brings, whom nobody has announced otherwise, and who don't travel with the player yet. */
export function getGuanQiaXiakeList(key: number): number[] {
  return rows().filter((id) => inn().v_n(id, 'open') === key && inn().v_n(id, 'notips') === 0 && !isYetHasXiake(id));
}
