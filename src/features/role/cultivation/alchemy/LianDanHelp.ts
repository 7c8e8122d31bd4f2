import { TableMng } from '../../../../core/data/TableMng';
import { AttrId } from '../../../../defs/GameEnum';
import type { Item } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { PBliandan } from './PBliandan';
import { pillChances } from './pillChances';

// The rules of alchemy: recipes and their materials, the alchemist's grade, and the chances of a batch.

/** Most pills of one batch. */
const MOST = 999;
const GRADE_PICTURES = 3;

const recipes = () => TableMng.getTB('drug');
const pills = () => TableMng.getTB('drugbranch');
const grades = () => TableMng.getTB('drugdoc');

// ---- materials ----

/** What one pill costs, for each of the recipe's material options. */
export const materialsOf = (recipe: number): Item[][] =>
  recipes()
    .v_s(recipe, 'drug')
    .split(';')
    .map((option) => ItemCreateHelp.itemsIn(option));

export const isMore = (recipe: number): boolean => materialsOf(recipe).length > 1;

/** How many pills the materials are enough for. */
export const canBuyMaxNum = (materials: readonly Item[]): number =>
  Math.min(MOST, ...materials.map(CommonHelp.timesPayable));

const canPay = (materials: readonly Item[]): boolean => canBuyMaxNum(materials) > 0;

/** The first option that the player can pay, or else the first one. */
export const getHeChengIndex = (recipe: number): number => Math.max(0, materialsOf(recipe).findIndex(canPay));

// ---- the alchemist's grade ----

export const getLV = (): number => PBliandan.info?.lv ?? 1;
export const stageOfGrade = (grade: number): number => grades().v_n(grade, 'lv');
export const getMaxDrugLV = (grade: number): boolean => grade >= Number(grades().aIds.at(-1));

/** The experience that the next grade asks for. */
export const neededExp = (grade: number): number => grades().v_n(grade + 1, 'exp');

/** The grades of a stage that the player has reached. */
const gradesReached = (stage: number, grade = getLV()): number[] =>
  grades()
    .aIds.map(Number)
    .filter((id) => id <= grade && stageOfGrade(id) === stage);

export function stageSkin(grade: number): string {
  const rank = gradesReached(stageOfGrade(grade), grade).length;
  return rank >= 1 && rank <= GRADE_PICTURES ? `res/xiulian/liandan/text_dys0${rank}.png` : '';
}

// ---- recipes ----

export interface Recipe {
  readonly id: number;
  readonly jie: number;
  readonly quality: number;
  readonly sort: number;
  /** The alchemist's grade is too low. */
  readonly unluck: boolean;
  readonly enough: boolean;
  readonly red: boolean;
}

export function getOneLianDanData(id: number): Recipe {
  const table = recipes();
  const unluck = getLV() < table.v_n(id, 'Unlock');
  const enough = materialsOf(id).some(canPay);
  const [jie, quality, sort] = [table.v_n(id, 'lv'), table.v_n(id, 'quality'), table.v_n(id, 'sort')];
  return { id, jie, quality, sort, unluck, enough, red: enough && !unluck };
}

const allRecipes = (): Recipe[] =>
  recipes()
    .aIds.map((id) => getOneLianDanData(Number(id)))
    .sort(
      (a, b) =>
        Number(a.unluck) - Number(b.unluck) ||
        Number(b.enough) - Number(a.enough) ||
        b.jie - a.jie ||
        b.quality - a.quality ||
        a.sort - b.sort ||
        a.id - b.id,
    );

/** The recipes of a stage, or all, the most useful first. */
export const getStageItemList = (stage?: number): Recipe[] =>
  allRecipes().filter(({ jie }) => stage === undefined || jie === stage);

export const getDanYaoJie = (recipe: number): number => recipes().v_n(recipe, 'lv');
export const getDanYaoIsNew = (recipe: number): boolean => PBliandan.info?.unlock.includes(recipe) ?? false;

export const AllLianDanRed = (): boolean =>
  allRecipes().some(({ red }) => red) || (PBliandan.info?.unlock.length ?? 0) > 0;

export interface LianDanTabVo {
  readonly jie: number;
  /** The player is no alchemist of this stage yet. */
  readonly luck: boolean;
  readonly red: boolean;
}

export function getTabList(): LianDanTabVo[] {
  const stages = [...new Set(grades().aIds.map((id) => stageOfGrade(Number(id))))];
  return stages.map((jie) => {
    const luck = gradesReached(jie).length === 0;
    const useful = getStageItemList(jie).some(({ id, unluck, enough }) => !unluck && (enough || getDanYaoIsNew(id)));
    return { jie, luck, red: useful && !luck };
  });
}

// ---- what a batch brings ----

/** The pills that a recipe can bring. */
export const getBHids = (recipe: number): number[] =>
  pills()
    .aIds.map(Number)
    .filter((id) => pills().v_n(id, 'number') === recipe);

const weightsOf = (recipe: number, option: number): number[] => {
  const outcomes = recipes().v_s(recipe, 'ratio').split(';')[option] ?? '';
  return outcomes.split(',').map((entry) => Number(entry.split('_')[1] ?? 0));
};

/** How much heavier each quality weighs by the alchemist's grade within the recipe's stage. */
function bonusesOf(recipe: number): Map<number, number> {
  const grade = gradesReached(getDanYaoJie(recipe)).at(-1);
  const entries = grade === undefined ? '' : grades().v_s(grade, 'promote');
  const pairs = entries.split(',').filter(Boolean);
  return new Map(pairs.map((entry) => entry.split('_').map(Number) as [number, number]));
}

export interface Outcome {
  readonly pill: number;
  readonly quality: number;
  readonly percent: number;
}

export function outcomesOf(recipe: number, option: number): Outcome[] {
  const weights = weightsOf(recipe, option);
  // Some materials bring only the first of the recipe's pills.
  const brought = getBHids(recipe).slice(0, weights.length);
  const kinds = brought.map((pill) => ({ pill, quality: GoodsInfoHelp.getNIQInfo(pill, AttrId.Tool).quality }));
  const chances = pillChances(
    kinds.map((_, index) => weights[index] ?? 0),
    kinds.map(({ quality }) => quality),
    bonusesOf(recipe),
  );
  return kinds.map((kind, index) => ({ ...kind, percent: chances[index] ?? 0 }));
}
