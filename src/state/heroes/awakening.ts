import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import type { XiaKeInfo } from '../../proto';
import { getRole, getTarvo, getXiaKeInitIdBySysId } from './heroKinds';
import { PBxiake } from './PBxiake';

// Awakening (a hero takes a higher form) and the wudao skills that come with it.

const NONE = -1;
const TALENT = 261;

/** The row of a kind at an awakening level, or at the next one; -1 for none. */
export function getJuexReadId(kind: number, level: number, next = false): number {
  const wanted = next ? level + 1 : level;
  const base = getXiaKeInitIdBySysId(kind);
  const rows = TableMng.getTB('xikejuex');
  const row = rows.aIds.find((id) => {
    const owner = rows.v_n(id, 'xikeid');
    return (owner === kind || owner === base) && rows.v_n(id, 'juexdj') === wanted;
  });
  return row === undefined ? NONE : Number(row);
}

export function getJuexShuxDesc({ sysId, juexingLv }: XiaKeInfo, next = false): string {
  if (juexingLv <= 0 && !next) return `${TableMng.v_s('xiake', sysId, 'jichusx')},${TALENT}_0`;
  return TableMng.v_s('xikejuex', getJuexReadId(sysId, juexingLv, next), 'juexsx');
}

/** Whether a hero can be awakened further. */
export function hasJuexFunc({ sysId, juexingLv }: XiaKeInfo): boolean {
  return getJuexReadId(sysId, juexingLv, true) !== NONE;
}

/** Whether a hero wears an awakened form. */
export function isYetJuexFull({ sysId, juexingLv }: XiaKeInfo): boolean {
  return juexingLv > 0 && getJuexReadId(sysId, juexingLv) !== NONE;
}

/** Whether the role (0) or the protagonist has reached an awakening level. */
export function juexJudge(who: number, minimum: number): boolean {
  const hero = who === 0 ? getRole() : getTarvo();
  if (!hero || getJuexReadId(hero.sysId, hero.juexingLv) === NONE) return false;
  return hero.juexingLv >= minimum;
}

/** Whether a kind has wudao skills, or gets them by awakening. */
export function hasWudaoFunc({ sysId }: Pick<XiaKeInfo, 'sysId'>): { hasWudao: boolean; hasWudaoByjx: boolean } {
  const hasWudao = TableMng.v_s('xiake', sysId, 'wudao') !== '';
  if (hasWudao) return { hasWudao, hasWudaoByjx: false };
  const rows = TableMng.getTB('xikejuex');
  const first = rows.aIds.find((id) => rows.v_n(id, 'xikeid') === sysId);
  const awakened = first === undefined ? 0 : rows.v_n(first, 'juexhid');
  return { hasWudao, hasWudaoByjx: awakened > 0 && TableMng.v_s('xiake', awakened, 'wudao') !== '' };
}

/** The guide shows wudao once, with the first hero who has it. */
export function isShowGuideWudao(hero: XiaKeInfo): { isGuide: boolean; isFrist: boolean } {
  const isGuide = hasWudaoFunc(hero).hasWudao;
  const others = [...PBxiake.allGenDict.values()].filter(({ id }) => id !== hero.id);
  return { isGuide, isFrist: isGuide && !others.some((other) => hasWudaoFunc(other).hasWudao) };
}

/** Whether the next awakening is possible now: campaign or story progress, and the price. */
export function canJuexingOne(hero: XiaKeInfo): boolean {
  const row = getJuexReadId(hero.sysId, hero.juexingLv, true);
  if (row === NONE || !isJuexConditionMet(row)) return false;
  return use('ItemHelp')?.checkEnough(TableMng.v_s('xikejuex', row, 'juexxiaoh')) ?? false;
}

/** Story or campaign, as far as a row asks for it. */
export function isJuexConditionMet(row: number): boolean {
  const campaign = use('PBfuben')?.msg_GC_3741;
  const plot = TableMng.v_n('xikejuex', row, 'juextj');
  if (plot > 0) return (campaign?.maxId ?? 0) >= plot;
  const pass = TableMng.v_n('xikejuex', row, 'juexguanka');
  return pass > 0 && (campaign?.pass ?? 0) >= pass;
}

/** What has to be passed first. */
export function juexConditionText(row: number): string {
  const stage = TableMng.v_n('xikejuex', row, 'juextj') || TableMng.v_n('xikejuex', row, 'juexguanka');
  return withStage(Lang.v('xiake', 'juexCond'), stage);
}

/** Puts the chapter and the name of a stage into a text. */
export function withStage(text: string, stage: number): string {
  const chapter = TableMng.v_s('trunk_chapter', TableMng.v_n('trunk_event', stage, 'chapter'), 'number');
  return GameUtil.format(text, chapter, TableMng.v_s('trunk_event', stage, 'name'));
}

/** How a hero looks and is called in the form that he has reached. */
export function juexFormOf({ sysId, juexingLv }: XiaKeInfo): { model: number; title: string } {
  const row = getJuexReadId(sysId, juexingLv);
  const form = row === NONE ? sysId : TableMng.v_n('xikejuex', row, 'juexhid');
  return { model: TableMng.v_n('xiake', form, 'moxingid'), title: TableMng.v_s('xiake', form, 'chenghao') };
}
