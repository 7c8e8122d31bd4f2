/*
 * Turns attribute text from heroes and tables into coloured rows for lists. Text is parsed into
 * pairs of id and value, `parts` looks up the name and unit in `attrdefine`, and `describe` joins
 * them into one string per row. The lists of basic and advanced attributes take their ids and
 * order from the `xiakesx` table and fill in the values separately, so an attribute that a hero
 * lacks still gets a row with 0.
 */
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import type { XiaKeInfo } from '../../proto';
import { PBxiake } from './PBxiake';

// Attributes of heroes as rows of text for lists: name and value are joined by "@".

export interface AttrTextStyle {
  /** 4 takes the short name. */
  readonly nameMode?: number;
  /**
   * Appended to the name itself, so it takes the name's colour; ": " when omitted.
   */
  readonly separator?: string;
  /**
   * An empty string here or in `valueColor` turns off the colour markup for the whole row.
   */
  readonly nameColor?: string;
  readonly valueColor?: string;
  /** Large numbers in units of ten thousand. */
  readonly big?: boolean;
}

type Value = readonly [attrId: number, value: number];

const SHORT_NAMES = 4;
/** Value kind of a plain number; all others are percentages. */
const PLAIN = 1;
/**
 * Values of the `leix` column that split `xiakesx` into two lists.
 */
const BASIC = 1;
const ADVANCED = 2;
/** Health, attack and defence. */
const MAIN_ROWS = ['1', '3', '5'];

/** Reads "202_896,203_158". */
export function parseValues(text: string): Value[] {
  // Dropping empty entries makes an empty text give an empty list; otherwise it would yield a pair
  // of zeros.
  return text
    .split(',')
    .filter(Boolean)
    .map((entry) => {
      const [id = 0, value = 0] = entry.split('_').map(Number);
      return [id, value];
    });
}

/**
 * The first entry wins when an id occurs twice, and a missing id reads as 0, just like a stored
 * zero.
 */
const valueIn = (text: string, attrId: number) => parseValues(text).find(([id]) => id === attrId)?.[1] ?? 0;

/** Name with separator, value and unit. */
function parts([id, value]: Value, style: AttrTextStyle): [name: string, value: string, unit: string] {
  const { nameMode = SHORT_NAMES, separator = ': ', big = false } = style;
  const name = TableMng.v_s('attrdefine', id, nameMode === SHORT_NAMES ? 'namexs' : 'name');
  // A value of 0 gets no percent sign, whatever its kind, which keeps the rows of `gaojiDesList`
  // free of units.
  const unit = value > 0 && TableMng.v_n('attrdefine', id, 'sjlx') !== PLAIN ? '%' : '';
  return [name + separator, big ? GameUtil.numberShowM(value, true) : String(value), unit];
}

function describe(values: readonly Value[], style: AttrTextStyle): string[] {
  const { nameColor = '#ffffff', valueColor = '#ffffff' } = style;
  return values.map((entry) => {
    const [name, value, unit] = parts(entry, style);
    if (!nameColor || !valueColor) return [name, value, unit].join('@');
    return `${HtmlText.font(name, nameColor)}@${HtmlText.font(value + unit, valueColor)}`;
  });
}

/** The attributes that hero screens show, of one kind. */
function shownAttributes(kind: number): { row: string; attrId: number }[] {
  const rows = TableMng.getTB('xiakesx');
  return rows.aIds
    .filter((row) => rows.v_n(row, 'leix') === kind)
    .map((row) => ({ row, attrId: rows.v_n(row, 'sux') }));
}

/** An attribute of an owned hero, or of the kind that a preview shows. */
export function getGenAttr(hero: XiaKeInfo, attrId: number): number {
  const isOwned = PBxiake.allGenDict.has(hero.id);
  return valueIn(isOwned ? hero.attrs : TableMng.v_s('xiake', hero.sysId, 'jichusx'), attrId);
}

export function getSanweiStr({ sysId }: Pick<XiaKeInfo, 'sysId'>): string {
  return TableMng.v_s('xiake', sysId, 'sanwei');
}

export function getCommonDesList(attributes: string, style: AttrTextStyle = {}): string[] {
  return describe(parseValues(attributes), style);
}

/** The three parts of each row as texts of their own. */
export function getCommonDesList1(attributes: string, style: AttrTextStyle = {}): string[][] {
  const { nameColor = '#ffffff', valueColor = '#ffffff' } = style;
  return parseValues(attributes).map((entry) => {
    const texts = parts(entry, style);
    if (!nameColor || !valueColor) return texts;
    // The unit shares the value's colour; only the first text is the name.
    return texts.map((text, index) => HtmlText.font(text, index === 0 ? nameColor : valueColor));
  });
}

export function sanweiDesList(kind: number, style: AttrTextStyle = {}): string[] {
  return getCommonDesList(getSanweiStr({ sysId: kind }), style);
}

export function sanweiDesList1(hero: XiaKeInfo, style: AttrTextStyle = {}): string[] {
  // The table decides which attributes appear and in what order. A hero's own value replaces the
  // table's one unless it is 0 or absent, hence `||` and not `??`.
  const values = parseValues(getSanweiStr(hero)).map(([id, own]): Value => [id, getGenAttr(hero, id) || own]);
  return describe(values, style);
}

/** Basic attributes of a kind. */
export function jichuDesList(kind: number, style: AttrTextStyle = {}): string[] {
  const own = TableMng.v_s('xiake', kind, 'jichusx');
  return describe(
    shownAttributes(BASIC).map(({ attrId }) => [attrId, valueIn(own, attrId)]),
    style,
  );
}

export function jichuDesList1(hero: XiaKeInfo, style: AttrTextStyle = {}): string[] {
  return describeOf(
    hero,
    shownAttributes(BASIC).map(({ attrId }) => attrId),
    style,
  );
}

export function jichuDesList3(hero: XiaKeInfo, style: AttrTextStyle = {}): string[] {
  // `MAIN_ROWS` holds row ids of `xiakesx`, not attribute ids, so the filter has to run before the
  // rows are reduced to `attrId`.
  const main = shownAttributes(BASIC).filter(({ row }) => MAIN_ROWS.includes(row));
  return describeOf(
    hero,
    main.map(({ attrId }) => attrId),
    style,
  );
}

/** The advanced attributes as a template without values. */
export function gaojiDesList(style: AttrTextStyle = {}): string[] {
  // Zeros stand in for the values, so names and separators come out as in `gaojiDesList1`.
  return describe(
    shownAttributes(ADVANCED).map(({ attrId }) => [attrId, 0]),
    style,
  );
}

export function gaojiDesList1(hero: XiaKeInfo, style: AttrTextStyle = {}): string[] {
  return describeOf(
    hero,
    shownAttributes(ADVANCED).map(({ attrId }) => attrId),
    style,
  );
}

/**
 * Shared by the lists that show a particular hero; `getGenAttr` chooses for each id between his
 * own values and those of his kind.
 */
function describeOf(hero: XiaKeInfo, attrIds: readonly number[], style: AttrTextStyle): string[] {
  return describe(
    attrIds.map((id) => [id, getGenAttr(hero, id)]),
    style,
  );
}
