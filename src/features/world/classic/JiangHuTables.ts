import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { CityType } from '../../../defs/JiangHuConst';
import type { FieldOf } from '../../../defs/Tables';
import type { Texts } from '../../../defs/Texts';
import type { Image, Label } from '../../../engine';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';

type SeasonColumns<Name extends string> = readonly [before: FieldOf<Name>, first: FieldOf<Name>, later: FieldOf<Name>];

const FOLDER = 'res/jianghu/';
const TYPE_COLORS: Readonly<Record<number, number>> = {
  [CityType.MenPai]: GameColor.PURPLE,
  [CityType.QingLuoFeng]: GameColor.ORANGE,
  [CityType.Home]: GameColor.RED,
  [CityType.Event]: GameColor.ORANGE,
  [CityType.Gold]: GameColor.ORANGE,
  [CityType.Fort]: GameColor.ORANGE,
};
const HOURS = 24;
const FIRST_ROW = 1;
/** Rows from here on belong to the map of the seasons. */
const PLUS_FROM_ROW = 3;
const PLUS_MIN_MAP = 'res/jianghuplus/min/map_03.png';
const WAR_TYPES: readonly number[] = [CityType.TangMen, CityType.MenPai, CityType.QingLuoFeng];
/** There the powers' home camps are fought for, too. */
const PLUS_WAR_TYPES: readonly number[] = [...WAR_TYPES, CityType.Home];

/** A range that names its first season and ends before `bound`. */
function serves(season: number, first: number, bound: number): boolean {
  return season === first || (season > first && season < bound);
}

const seasonNow = () => PBrole.getSaiJi();

/** The map of the seasons has cities of its own. */
const cityTable = () => (JiangHuTables.isJiangHuPlus() ? 's2lingdi' : 'lingdi');

/** What the tables say of cities and seasons, whatever happens on the map. */
export class JiangHuTables {
  static getConstString(id: number): string {
    return TableMng.v_s('jianghuconst', id, 'args');
  }

  static getConstNum(id: number): number {
    return TableMng.v_n('jianghuconst', id, 'args');
  }

  static getJiangHuLangStr(key: string): string {
    return Lang.v('jianghu', key);
  }

  static getJiangHuWarLangStr(key: Texts['jianghuwar']): string {
    return Lang.v('jianghuwar', key);
  }

  // ---- cities ----

  /** The cities that wars are about, in the order of the table. */
  static getCityIds(): number[] {
    return TableMng.getTB(cityTable()).aIds.map(Number).filter(JiangHuTables.getCityTypeWar);
  }

  static getCityTypeWar(cityId: number): boolean {
    return JiangHuTables.isWarType(JiangHuTables.getCityType(cityId));
  }

  static isWarType(type: number): boolean {
    return (JiangHuTables.isJiangHuPlus() ? PLUS_WAR_TYPES : WAR_TYPES).includes(type);
  }

  static getCityType(cityId: number): number {
    return TableMng.v_n(cityTable(), cityId, 'type');
  }

  static getCityName(cityId: number): string {
    return TableMng.v_s(cityTable(), cityId, 'name');
  }

  /** The city whose war order has to be done first; 0 for none. */
  static getUpCityId(cityId: number): number {
    return TableMng.v_n('lingdi', cityId, 'qianzhild');
  }

  /** The powers fight for the great sect by the same hours. */
  static isMenpaiCity(cityId: number): boolean {
    const type = JiangHuTables.getCityType(cityId);
    return type === CityType.MenPai || (type === CityType.QingLuoFeng && JiangHuTables.isJiangHuPlus());
  }

  static getCityTypeColor(type: number, onScene = true): string {
    const quality = TYPE_COLORS[type] ?? GameColor.BLUE;
    return GameColor.getColor(quality, onScene);
  }

  static getCityNameHtml(cityId: number, onScene = true): string {
    const color = JiangHuTables.getCityTypeColor(JiangHuTables.getCityType(cityId), onScene);
    return HtmlText.font(JiangHuTables.getCityName(cityId), color);
  }

  static setCityTypeColor(label: Label, type: number, onScene = false): void {
    label.color = JiangHuTables.getCityTypeColor(type, onScene);
    label.strokeColor = label.color;
  }

  static setCityTypeIcon(image: Image, type: number): void {
    const isLarge = type === CityType.MenPai || type === CityType.QingLuoFeng;
    const name = isLarge ? 'cc_01' : type === CityType.Event ? 'cc_03' : 'cc_02';
    image.skin = `${FOLDER}${name}.png`;
  }

  /** Tables may give a city a face of its own. */
  static setCityFace(image: Image, cityId: number): void {
    const face = TableMng.v_s(cityTable(), cityId, 'tupian');
    if (face) image.skin = `${FOLDER}city/${face}.png`;
    else JiangHuTables.setCityTypeIcon(image, JiangHuTables.getCityType(cityId));
  }

  /** An event city's link names its event instead of neighbours. */
  static getEventByCityId(cityId: number): number {
    const isPlus = JiangHuTables.isJiangHuPlus();
    const link = isPlus ? TableMng.v_s('s2lingdi', cityId, 'linkId') : JiangHuTables.getHeFuCityLink(cityId);
    return Number.parseInt(link, 10) || 0;
  }

  static getEventNameById(event: number): string {
    return TableMng.v_s('jhshijian', event, 'mingc');
  }

  /** What a city yields in a day. Entries with a fourth part count by the hour; that part goes to `unitId`. */
  static getManorCityAwardItemList(cityId: number): Item[] {
    const column = seasonNow() === 1 ? 'lingdisy1' : 'lingdisy';
    const yields = JiangHuTables.isJiangHuPlus()
      ? TableMng.v_s('s2lingdi', cityId, 'lingdisy')
      : TableMng.v_s('lingdi', cityId, column);
    const entries = yields.split(',').filter(Boolean);
    return entries.map((entry) => {
      const item = ItemCreateHelp.createItemByString(entry);
      const [, , , hourly] = entry.split('_');
      return hourly === undefined ? item : { ...item, num: item.num * HOURS, unitId: hourly };
    });
  }

  // ---- seasons ----

  /** Tables keep what changes with the seasons in a column for before, one for the first and one for all later. */
  static bySeason<Name extends string>(table: Name, row: number, columns: SeasonColumns<Name>): string {
    return TableMng.v_s(table, row, columns[Math.min(seasonNow(), 2) as 0 | 1 | 2]);
  }

  /** Whether a season runs. */
  static isHeFuStatus(): boolean {
    return seasonNow() > 0;
  }

  /** The row of the map that this season plays on. */
  static getHeFuId(): number {
    const season = seasonNow();
    const row = TableMng.getTB('saijdt').aIds.find((id) => {
      const [first, bound] = TableMng.v_s('saijdt', id, 'qishu');
      return serves(season, Number(first), Number(bound));
    });
    return row === undefined ? FIRST_ROW : Number(row);
  }

  static getHeFuMapId(): number {
    return TableMng.v_n('saijdt', JiangHuTables.getHeFuId(), 'mingc');
  }

  static getHeFuLoadMapMistStatus(): boolean {
    return TableMng.v_n('saijdt', JiangHuTables.getHeFuId(), 'mist') === 1;
  }

  /** The city's neighbours in this season: ids joined by "_". Table text: "first_bound,link;first_bound,link". */
  static getHeFuCityLink(cityId: number): string {
    const season = seasonNow();
    for (const entry of TableMng.v_s('lingdi', cityId, 'linkId').split(';')) {
      const [range = '', link = ''] = entry.split(',');
      const [first = Number.NaN, bound = Number.NaN] = range.split('_').map(Number);
      if (serves(season, first, bound)) return link;
    }
    return '';
  }

  static getHeFuMinMapSkin(): string {
    const row = JiangHuTables.getHeFuId();
    return row === PLUS_FROM_ROW ? PLUS_MIN_MAP : `${FOLDER}${TableMng.v_s('saijdt', row, 'minskin')}.png`;
  }

  static getHeFuMinMapBg(): string {
    return `${FOLDER}${TableMng.v_s('saijdt', JiangHuTables.getHeFuId(), 'minbg')}.png`;
  }

  /** The map of the seasons takes the place of this one. */
  static isJiangHuPlus(): boolean {
    return JiangHuTables.getHeFuId() >= PLUS_FROM_ROW;
  }
}
