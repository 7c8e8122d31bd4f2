import { TableMng } from '../../core/data/TableMng';
import type { Label } from '../../engine';
import type { GongFaItem } from '../../proto';

// What the table says of a manual. Each level of a manual is a row; the rows of one manual are a family.

const NONE = -1;
const USUAL_QUALITY = 2;

/** Panels behind a manual by quality, under "res/common/element/". */
export const gfPinzBgDict: Readonly<Record<number, string>> = {
  2: 'gfpanel_green.png',
  3: 'gfpanel_blue.png',
  4: 'gfpanel_purple.png',
  5: 'gfpanel_orange.png',
  6: 'gfpanel_red.png',
  7: 'gfpanel_silver.png',
};
export const pinzEffDict: Readonly<Record<number, number>> = {
  2: 4100001,
  3: 4100002,
  4: 4100003,
  5: 4100004,
  6: 4100005,
  7: 4001022,
};

const manuals = () => TableMng.getTB('xkgongfa');

export const getLevel = (row: number): number => manuals().v_n(row, 'dengj');
export const getPinz = (row: number): number => manuals().v_n(row, 'pinz');
export const getLeix = (row: number): number => manuals().v_n(row, 'leix');
export const getDesc1 = (row: number): string => manuals().v_s(row, 'xs');

export function setGfName(label: Pick<Label, 'text'> | null, row: number): void {
  if (label) label.text = manuals().v_s(row, 'gongfamc');
}

/** The light around a manual. */
export function getPinzEffect(row: number): number {
  return pinzEffDict[getPinz(row)] ?? pinzEffDict[USUAL_QUALITY]!;
}

/** Better and higher ones first. */
export function gongfaSort(a: Pick<GongFaItem, 'id'>, b: Pick<GongFaItem, 'id'>): number {
  return getPinz(b.id) - getPinz(a.id) || getLevel(b.id) - getLevel(a.id);
}

/** The row of a manual's first level, which all its levels name. */
export const familyOf = (row: number): number => manuals().v_n(row, 'chusgongf');

function familyRows(row: number): number[] {
  const family = familyOf(row);
  return family === 0
    ? []
    : manuals()
        .aIds.map(Number)
        .filter((other) => familyOf(other) === family);
}

export function getFullLevelTbId(row: number): number {
  const [first = 0, ...others] = familyRows(row);
  return others.reduce((top, other) => (getLevel(other) > getLevel(top) ? other : top), first);
}

export function getFullLevel(row: number): number {
  return getLevel(getFullLevelTbId(row));
}

export function isFullLevel(row: number): boolean {
  return getFullLevelTbId(row) === row;
}

/** The row of the next level, or -1. */
export function getNextId(row: number): number {
  const level = getLevel(row) + 1;
  return familyRows(row).find((other) => getLevel(other) === level) ?? NONE;
}

/** What can be fused. */
export function getRHList(): number[] {
  return manuals()
    .aIds.map(Number)
    .filter((row) => manuals().v_s(row, 'ronghe') !== '');
}
