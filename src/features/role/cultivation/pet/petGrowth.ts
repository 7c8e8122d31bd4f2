import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { AttrStrHelp } from '../../../../core/text/AttrStrHelp';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import type { Item } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { PBpet, type PetInfo } from '../../../../state/cultivation/PBpet';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';

// Which level and stage the pet has reached, what the next step costs, and which attributes it gives.

/** Effects that show the pet without a skin. */
export const PetEffect = { asleep: 4000827, awake: 4000828 } as const;
const PERCENT = 100;
const ATTRIBUTE = { name: '#575047', value: '#45516b', size: 28 };
/** A value that the next step raises. */
export const RAISED = '#0b8940';

const levels = () => TableMng.getTB('cwculture');
const stages = () => TableMng.getTB('cwjj');

// ---- the pet ----

export const getCurInfo = (): PetInfo | undefined => PBpet.messages?.petMap[0];
export const getcurPetid = (): number => getCurInfo()?.id ?? 1;
export const getPetSkinID = (): number => getCurInfo()?.skin ?? 0;
export const getJueXing = (): boolean => stageOf() > 0;
export const getPetEffId = (): number => (getJueXing() ? PetEffect.awake : PetEffect.asleep);

export function getPetName(id: number): string {
  const skin = PBpet.getPetInfo(id)?.skin ?? 0;
  return skin > 0 ? TableMng.v_s('cwskin', skin, 'name') : TableMng.v_s('cwbase', id, 'name');
}

const stageOf = (): number => getCurInfo()?.step ?? 0;

// ---- levels and stages ----

/** The cultivation levels of the pet's stage. */
const levelsOfStage = (): readonly number[] =>
  levels()
    .aIds.map(Number)
    .filter((id) => levels().v_n(id, 'lv') === stageOf());

/** The level at which the pet stands. */
export function getId(): number {
  const pet = getCurInfo();
  if (!pet || (pet.step === 0 && pet.exp === 0)) return 0;
  const stage = levelsOfStage();
  // The last meal may bring more than the stage holds.
  const level = stage.find((id) => levels().v_n(id, 'num') >= pet.exp) ?? stage.at(-1);
  if (level === undefined) return 0;
  return pet.exp === 0 ? level - 1 : level;
}

/** The level that the next cultivation reaches. */
export function getNetId(): number {
  const pet = getCurInfo();
  return (pet && levelsOfStage().find((id) => levels().v_n(id, 'num') > pet.exp)) ?? 1;
}

/** How much experience wakes the pet. */
function getAcitExp(): number {
  const firstAwake = levels().aIds.findIndex((id) => levels().v_n(id, 'lv') > 0);
  const last = levels().aIds[firstAwake - 1];
  return last === undefined ? 0 : levels().v_n(last, 'num');
}

/** The experience that the pet's stage holds. */
export const stageExp = (): number => (getJueXing() ? stages().v_n(stageOf(), 'ex') : getAcitExp());

/** The stage is full, and the next one can begin. */
export function getStageState(): boolean {
  const pet = getCurInfo();
  return pet !== undefined && pet.exp >= stageExp();
}

export const isMaxStage = (): boolean => stageOf() === stages().aIds.length - 1 && getStageState();

/** The role's level that the next stage asks for. */
export const nextStageLevel = (): number => stages().v_n(stageOf() + 1, 'LvLimit');

export const UpStagebool = (): boolean => getStageState() && !isMaxStage() && PBrole.getLV() >= nextStageLevel();

// ---- costs ----

const getStageExpItems = (): Item[] => ItemCreateHelp.itemsIn(levels().v_s(getNetId(), 'evolution'));
const getStageIemts = (): Item[] => ItemCreateHelp.itemsIn(stages().v_s(stageOf() + 1, 'evolution'));

/** What the next step costs: nothing at the top. */
export function nextCost(): Item[] {
  if (isMaxStage()) return [];
  return getStageState() ? getStageIemts() : getStageExpItems();
}

export const CheckPropEnough = (items: readonly Item[]): boolean => items.every(CommonHelp.checkPropEnough);

/** Whether the player can pay the next step and may take it. */
export function itemEnough(): boolean {
  if (isMaxStage() || (getStageState() && !UpStagebool())) return false;
  return CheckPropEnough(nextCost());
}

// ---- attributes ----

/** What the pet gives to every hero, now or after the next level or stage. */
export function getAttrMap(withNextLevel = false, withNextStage = false): Map<number, number> {
  const sum = AttrStrHelp.parseAttrStrToMap(TableMng.v_s('cwbase', 1, 'base'));
  const add = (text: string) => AttrStrHelp.mergeAttrMap(sum, AttrStrHelp.parseAttrStrToMap(text));
  const lastLevel = getId() + Number(withNextLevel);
  const lastStage = stageOf() + Number(withNextStage);
  for (const id of levels().aIds) if (Number(id) <= lastLevel) add(levels().v_s(id, 'attribute'));
  if (!getCurInfo()) return sum;
  for (const id of stages().aIds) if (Number(id) <= lastStage) add(stages().v_s(id, 'stageShux'));
  return sum;
}

interface PetAttribute {
  readonly id: number;
  readonly vale: number;
  readonly name: string;
  readonly proportion: string;
}

export function transformAttrMapToArray(attributes: ReadonlyMap<number, number>): PetAttribute[] {
  return AttrStrHelp.transformAttrMapToArray(attributes).map(({ id, v }) => ({
    id,
    vale: v,
    name: TableMng.v_s('attrdefine', id, 'name'),
    proportion: TableMng.v_n('attrdefine', id, 'sjlx') === PERCENT ? '%' : '',
  }));
}

export type AttributeTexts = readonly [name: string, value: string];

/** The two columns of each attribute; a value that is the same in `before` keeps the plain colour. */
export function petAttrstr(
  attributes: readonly PetAttribute[],
  valueColor = ATTRIBUTE.value,
  before: readonly PetAttribute[] = [],
): AttributeTexts[] {
  return attributes.map(({ name, vale, proportion }, index) => {
    const color = before[index]?.vale === vale ? ATTRIBUTE.value : valueColor;
    const value = GameUtil.numberShowM(vale, true) + proportion;
    return [
      `${HtmlText.font(`${Lang.v('pet', 'qy')}${name}:`, ATTRIBUTE.name, ATTRIBUTE.size)}&nbsp;`,
      HtmlText.font(value, color, ATTRIBUTE.size),
    ];
  });
}

/** What the pet gives now of each attribute of the next step: nothing yet of a new one. */
export function besideNext(now: readonly PetAttribute[], next: readonly PetAttribute[]): PetAttribute[] {
  return next.map((attribute) => ({ ...attribute, vale: now.find(({ id }) => id === attribute.id)?.vale ?? 0 }));
}

/** What each attribute becomes, and by how much it grows; "" where it stays. */
export function petGrowths(
  now: readonly PetAttribute[],
  next: readonly PetAttribute[],
): [value: string, more: string][] {
  return next.map(({ id, vale, proportion }, index) => {
    const more = vale - (now.find((attribute) => attribute.id === id)?.vale ?? 0);
    const [, value = ''] = petAttrstr(next, RAISED, now)[index] ?? [];
    const growth = `+${GameUtil.numberShowM(more, true)}${proportion}`;
    return [value, more > 0 ? HtmlText.font(growth, RAISED, ATTRIBUTE.size) : ''];
  });
}
