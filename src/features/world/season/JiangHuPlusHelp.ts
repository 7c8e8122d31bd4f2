/*
 * Answers questions about the seasons' map by joining three sources: table rows, the state kept in
 * PBjianghuplus, and the server's day and hour. It keeps no state of its own, so an answer holds
 * only for the moment of the call and has to be asked for again after a change. getCityStatusModel
 * is the centre: the map, its city signs, the panel, the passages and the first awards all rest on
 * it. The class also makes the coloured names, pictures and messages for windows, and is finally
 * provided by name for code that doesn't import it.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { textsOf } from '../../../core/text/textsOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { CityType } from '../../../defs/JiangHuConst';
import type { Texts } from '../../../defs/Texts';
import { escapeHtml, type Image } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import type { JiangHu2WarInfo } from '../../../proto';
import { JiangHuTables } from '../classic/JiangHuTables';
import { PBjianghuevent } from '../rooms/PBjianghuevent';
import { PBjianghuplus } from './PBjianghuplus';

/**
 * Ends with a slash, as the paths below are appended to it directly.
 */
const FOLDER = 'res/jianghuplus/';
const INK = { plain: '#45516b', green: '#0b8940' };
/** Rows of table `s2jianghuconst`. */
const Row = { warHours: 5, flagPrice: 41, passages: 50, sectHours: 55, flags: 56, greatDays: 69 };
/**
 * More rows of `s2jianghuconst`, read for the conditions and the price of a coup.
 */
export const CoupRow = { yuanbao: 59, guildLevel: 60, active: 61, token: 62 };
/** Rows of table `saijzhizl`: the titles of both seasons. */
const SUPREME = 101;
const OVERLORD = 102;
const LOCKED_EFFECT = 20006;
const FIGHT_EFFECT = 20007;
const WHITE = '#ffffff';

/** Colours of the first three powers: on the map and in windows. */
const POWER_COLORS: readonly (readonly [map: string, window: string])[] = [
  ['#528fce', '#1b5998'],
  ['#ea163a', '#be2a44'],
  ['#e590f8', '#943fa7'],
];

/** Small pictures of cities by kind, for nobody's and for those of the first three powers. */
const MIN_ICONS: Readonly<Record<number, readonly string[]>> = {
  [CityType.TangMen]: ['map_city103', 'map_flag303', 'map_flag103', 'map_flag203'],
  [CityType.MenPai]: ['map_city102', 'map_flag302', 'map_flag102', 'map_flag202'],
  [CityType.QingLuoFeng]: ['map_city102', 'map_flag302', 'map_flag102', 'map_flag202'],
  [CityType.Home]: ['map_city104', 'map_flag301', 'map_flag101', 'map_flag201'],
};
type Size = readonly [width: number, height: number];
/**
 * Only kinds with a size of their own are listed here; the others get the size that the caller of
 * setMinIcon passes.
 */
const LARGE: Readonly<Record<number, Size>> = { [CityType.TangMen]: [28, 21], [CityType.Home]: [64, 42] };
const SMALL: Readonly<Record<number, Size>> = { [CityType.TangMen]: [11, 8], [CityType.Home]: [25, 16] };

/**
 * A row of table `s2shili` with its picture names already made into full paths.
 */
export interface JiangHuPlusPowerModel {
  readonly id: number;
  readonly name: string;
  readonly nameImg: string;
  /** Its home camp. */
  readonly cityId: number;
  readonly maxflag: string;
  readonly minflag: string;
  /** 1: players can join it. */
  readonly type: number;
}

/**
 * A row of table `s2lingdi` with its lists of cities already split into numbers.
 */
export interface JiangHuPlusCityModel {
  readonly cityId: number;
  /**
   * The first day on which the city is open: with 3 it is closed on day 2 and open on day 3.
   */
  readonly openDay: number;
  readonly powerSysId: number;
  /**
   * The first day without protection; on earlier days only the power of its region gets past it.
   */
  readonly cdDay: number;
  readonly type: number;
  readonly nearCityIds: readonly number[];
  readonly miDaoCityIds: readonly number[];
}

/** Whether a city can be fought for. */
export enum PlusCityStatus {
  /** Not open yet. */
  Day = 1,
  /** Outside the hours of its wars. */
  Time = 2,
  War = 3,
  /** Protected from all powers but that of its region. */
  CdDay = 4,
}

/** Something that the player's power has earned. */
export interface JiangHuPlusHonourModel {
  /** Row of table `saijzhizl`. */
  readonly id: number;
  readonly num: number;
  readonly imgTitle: string;
  readonly effId: number;
}

export interface JiangHuPlusCityStatusModel {
  /**
   * Tells only that the opening day has come, so it is true under protection and outside the hours
   * of war as well.
   */
  readonly open: boolean;
  readonly status: PlusCityStatus;
  /**
   * Why there is no war now, ready to be shown; empty during a war.
   */
  readonly tipStr: string;
}

const constNum = (row: number) => TableMng.v_n('s2jianghuconst', row, 'args');
const constText = (row: number) => TableMng.v_s('s2jianghuconst', row, 'args');
/**
 * Empty parts go before the conversion, since Number('') would add a city 0. So '3_7_' gives [3,
 * 7] and an empty text gives no ids.
 */
const idsIn = (text: string, gap = '_') => text.split(gap).filter(Boolean).map(Number);
const text = textsOf('jianghuplus');

/** The rules of the seasons' map. What both maps share stands in the base. */
export class JiangHuPlusHelp extends JiangHuTables {
  static readonly getLangStr = text;

  static getHeFuDay(): number {
    return ServerTime.getHefuDay();
  }

  // ---- powers ----

  static getPowerModel(powerId: number): JiangHuPlusPowerModel | null {
    // An id of 0 stands for nobody and gives null without a look into the table.
    const row = powerId > 0 ? TableMng.getLine('s2shili', powerId) : undefined;
    if (!row) return null;
    return {
      id: powerId,
      name: row.v_s('name'),
      nameImg: `${FOLDER}power/${row.v_s('tupmz')}.png`,
      cityId: row.v_n('zhuyid'),
      maxflag: `res/war/${row.v_s('jiemqiz')}.png`,
      minflag: `res/war/${row.v_s('qizid')}.png`,
      type: row.v_n('sfky'),
    };
  }

  static getPlayerPowerList(): JiangHuPlusPowerModel[] {
    const all = TableMng.getTB('s2shili').aIds.map((id) => JiangHuPlusHelp.getPowerModel(Number(id)));
    // A missing model has no type and drops out here as well, which is what makes the cast hold.
    return all.filter((power) => power?.type === 1) as JiangHuPlusPowerModel[];
  }

  static getPowerColor(powerId: number, onMap = false): string {
    // Powers count from 1 and the list from 0, so power 2 takes entry 1. Nobody (0) and powers
    // after the third find no entry and become white.
    return POWER_COLORS[powerId - 1]?.[onMap ? 0 : 1] ?? WHITE;
  }

  static getPowerSysNameColorHtml(powerId: number, onMap = false): string {
    const name = JiangHuPlusHelp.getPowerModel(powerId)?.name ?? '';
    return HtmlText.font(name, JiangHuPlusHelp.getPowerColor(powerId, onMap));
  }

  /**
   * Tells the player about the missing power unless showTip is false, so callers that only want
   * the answer must pass false.
   */
  static isPowerId(showTip = true): boolean {
    const hasPower = PBrole.getMyPowerId() > 0;
    if (!hasPower && showTip) say(text('tip_2'));
    return hasPower;
  }

  /** What the next level of a power takes; 0 at the top. */
  static getPowerLvExp(level: number): number {
    // The last id of the table is taken for the top level, so its rows must stand in rising order.
    // If the last is 10, level 9 gives its `jingy` and level 10 gives 0.
    const last = Number(TableMng.getTB('s2shilidj').aIds.at(-1) ?? 0);
    return level >= last ? 0 : TableMng.v_n('s2shilidj', level, 'jingy');
  }

  // ---- cities ----

  static getCityModel(cityId: number): JiangHuPlusCityModel | null {
    const row = TableMng.getLine('s2lingdi', cityId);
    if (!row) return null;
    return {
      cityId,
      openDay: row.v_n('days'),
      powerSysId: row.v_n('quyu'),
      cdDay: row.v_n('baohutians'),
      type: row.v_n('type'),
      nearCityIds: idsIn(row.v_s('linkId')),
      miDaoCityIds: idsIn(row.v_s('midaogl')),
    };
  }

  /**
   * The order of the checks decides which reason the player sees: opening day, then protection,
   * then hours. With openDay 3 and cdDay 10, day 2 gives Day with 1 day left and day 5 gives CdDay
   * with 5 left. For the power of the region day 5 goes straight on to the hours.
   */
  static getCityStatusModel(cityId: number): JiangHuPlusCityStatusModel {
    const city = JiangHuPlusHelp.getCityModel(cityId);
    // An unknown city counts as closed, with nothing to tell.
    if (!city) return { open: false, status: PlusCityStatus.Day, tipStr: '' };
    const day = JiangHuPlusHelp.getHeFuDay();
    const { openDay, cdDay, powerSysId, type } = city;
    if (day < openDay) return { open: false, status: PlusCityStatus.Day, tipStr: text('tip_1', openDay - day) };
    if (day < cdDay && powerSysId !== PBrole.getMyPowerId()) {
      return { open: true, status: PlusCityStatus.CdDay, tipStr: text('tip_16', cdDay - day) };
    }
    const { status, tipStr } = JiangHuPlusHelp.getWarTimeInfo(type);
    return { open: true, status: status ? PlusCityStatus.War : PlusCityStatus.Time, tipStr: status ? '' : tipStr };
  }

  /** The great sect is fought for on some days only; the others may have weekdays before their hours, too. */
  static getWarTimeInfo(type: number): { status: boolean; tipStr: string } {
    // Kinds without wars are turned down before any row is read. getCityStatusModel reports them
    // as Time with an empty tip.
    if (!JiangHuTables.isWarType(type)) return { status: false, tipStr: '' };
    const systems = SysOpenMng.gInst();
    const isSect = type === CityType.MenPai || type === CityType.QingLuoFeng;
    // The weekdays are optional and stand before the period, parted by a bar. Reversing puts the
    // period first in both cases: 'days|period' fills both names, while 'period' alone leaves the
    // weekdays empty.
    const [period = '', weekdays = ''] = constText(isSect ? Row.sectHours : Row.warHours)
      .split('|')
      .reverse();
    const [isNow, hours] = systems.getOpenTimeStatus(period);
    // The great sect shares its hours with the other sects but takes its days from a row of its
    // own. These lists are parted by commas, unlike the lists of cities.
    const days = idsIn(type === CityType.QingLuoFeng ? constText(Row.greatDays) : weekdays, ',');
    // No list of days means that there is war on each day, so the weekday check is passed.
    const [isToday, names] = days.length > 0 ? systems.getOpenWeekDayStatus(days) : [true, ''];
    // On a wrong day the status is false even within the hours, and the tip names the days
    // together with the hours.
    if (!isToday) return { status: false, tipStr: GameUtil.format(Lang.v('common', 'time_week'), names + hours) };
    return { status: isNow, tipStr: GameUtil.format(Lang.v('common', 'time_period'), hours) };
  }

  /** Cities that open on a later day lie in the mist. */
  static getMistList(): number[] {
    const day = JiangHuPlusHelp.getHeFuDay();
    // The same limit as in getCityStatusModel, so the mist leaves a city on the very day it opens.
    return JiangHuTables.getCityIds().filter((id) => TableMng.v_n('s2lingdi', id, 'days') > day);
  }

  /** Home camps have the colour of their power. */
  static getCityNameColor(cityId: number, onMap = true): string {
    // An unknown city falls back to type 0 and takes whatever colour the base has for that.
    const { type = 0, powerSysId = 0 } = JiangHuPlusHelp.getCityModel(cityId) ?? {};
    if (type === CityType.Home) return JiangHuPlusHelp.getPowerColor(powerSysId, onMap);
    return JiangHuTables.getCityTypeColor(type, onMap);
  }

  static override getCityNameHtml(cityId: number, onMap = true): string {
    return HtmlText.font(JiangHuTables.getCityName(cityId), JiangHuPlusHelp.getCityNameColor(cityId, onMap));
  }

  // ---- attacking ----

  /** From a neighbour of the player's side, or where its flag stands. */
  static isMyPowerWarAtk(cityId: number, showTip = true): boolean {
    const near = JiangHuPlusHelp.getCityModel(cityId)?.nearCityIds ?? [];
    // One of the two is enough. The flag opens the way to a city that has no neighbour on the
    // player's side.
    const may = PBjianghuplus.isPowerDefFlagStatus(cityId) || near.some((id) => PBjianghuplus.isOnMySide(id));
    if (!may && showTip) say(text('tip_3'));
    return may;
  }

  static getCityMiDaoOpen(): boolean {
    return JiangHuPlusHelp.getHeFuDay() >= constNum(Row.passages);
  }

  static getCityMiDaoList(cityId: number): number[] {
    if (!JiangHuPlusHelp.getCityMiDaoOpen()) return [];
    const targets = JiangHuPlusHelp.getCityModel(cityId)?.miDaoCityIds ?? [];
    // Only the opening day counts for a target; one under protection or outside its hours stays in
    // the list.
    return targets.filter((id) => JiangHuPlusHelp.getCityStatusModel(id).open);
  }

  static getDefFlagOpen(): boolean {
    return JiangHuPlusHelp.getHeFuDay() >= constNum(Row.flags);
  }

  /** An officer plants a flag on a city that no neighbour leads to. */
  static getDefFlagCityStatus(cityId: number): boolean {
    const city = JiangHuPlusHelp.getCityModel(cityId);
    const mayPlant = TableMng.v_n('s2_position', PBrole.getMyPowerOfficeId(), 'pozf') > 0;
    const isKind = city?.type === CityType.TangMen || city?.type === CityType.MenPai;
    // The list of colours serves as the list of the first three powers here: the city must lie in
    // the region of one of them. Another colour in that list would therefore also widen where
    // flags can stand.
    if (!city || !mayPlant || !isKind || !POWER_COLORS[city.powerSysId - 1]) return false;
    // A city that nobody holds has owner 0 and is no enemy, so it gets no flag.
    const isEnemy = PBjianghuplus.getOwner(cityId) > 0 && !PBjianghuplus.isOnMySide(cityId);
    // With a neighbour on the player's side isMyPowerWarAtk already allows the attack, and the
    // flag isn't offered.
    return isEnemy && !city.nearCityIds.some((id) => PBjianghuplus.isOnMySide(id));
  }

  static getFlagPrice(): number {
    return constNum(Row.flagPrice);
  }

  /** What it takes to found a power, line by line. */
  static getZhengBianMsgStr(): string {
    const ink = (value: string | number) => HtmlText.font(value, INK.plain);
    return [
      text('power_up_1', ink(constNum(CoupRow.guildLevel))),
      text('power_up_2', ink(constNum(CoupRow.active))),
      text('power_up_3', ink(text('power_up_boss'))),
      text('power_up_5', ink(constNum(CoupRow.yuanbao))),
    ].join('<br />');
  }

  static getCoupPrice(): number {
    return constNum(CoupRow.yuanbao);
  }

  // ---- what the first to capture a city get ----

  /** By capture: the first power's, the second's, the third's. */
  static getCityFirstAward(cityId: number): string[] {
    // The place in the result is the number of earlier captures: entry 0 is for the first power,
    // entry 1 for the second. JiangHuPlusFirstAward picks by that index, so the order must be
    // kept.
    return TableMng.v_s('s2lingdi', cityId, 'zhanljiangl').split(';').filter(Boolean);
  }

  /** Cities that still have something for the player's power. */
  static getFirstAwardCityList(): number[] {
    const power = PBrole.getMyPowerId();
    return JiangHuTables.getCityIds().filter((id) => {
      const taken = PBjianghuplus.getCityInfo(id)?.occupyRew ?? [];
      const hasMore = JiangHuPlusHelp.getCityFirstAward(id).length > taken.length;
      // A power is rewarded once for a city. With three awards and two taken by others the city is
      // listed; once the player's own power is among the takers it isn't, even if an award is
      // left.
      return hasMore && !taken.includes(power) && JiangHuPlusHelp.getCityStatusModel(id).open;
    });
  }

  static getHonourList(): JiangHuPlusHonourModel[] {
    // Until the honours have come both counts are 0, and the list is empty because titles without
    // a count are left out.
    const { supreme = 0, baZhu = 0 } = PBjianghuplus.honourData ?? {};
    const all = [
      { id: SUPREME, num: supreme, title: 'slry_03' },
      { id: OVERLORD, num: baZhu, title: 'slry_04' },
    ];
    return all
      .filter(({ num }) => num > 0)
      .map(({ id, num, title }) => {
        const imgTitle = `${FOLDER}honour/${title}.png`;
        return { id, num, imgTitle, effId: TableMng.v_n('saijzhizl', id, 'tex') };
      });
  }

  // ---- small maps ----

  static setCityMinIcon(image: Image, cityId: number): void {
    setMinIcon(image, cityId, LARGE, [43, 35]);
  }

  static setCityMinIcon2(image: Image, cityId: number): void {
    setMinIcon(image, cityId, SMALL, [18, 14]);
  }

  /**
   * The effect over a city of the small map, or 0 for none. A showNpc of 1 comes before a fight,
   * so a city with both shows only the first effect.
   */
  static getCityMinEffeId(cityId: number): number {
    const city = PBjianghuplus.getCityInfo(cityId);
    if (city?.showNpc === 1) return LOCKED_EFFECT;
    return city?.inFight ? FIGHT_EFFECT : 0;
  }

  // ---- hot wars ----

  static getHotTitle({ type, cityId }: JiangHu2WarInfo): string {
    if (type === 2 && JiangHuTables.getCityType(cityId) === CityType.Fort) return text('hot_title_7');
    // The event may have gone from the store while the list of wars still names it. Then the title
    // falls through to the general text with the name of the city.
    const event = type === 5 ? PBjianghuevent.getEventInfo(cityId) : null;
    if (event) return JiangHuTables.getEventNameById(event.type);
    // The type is part of the key, so type 3 reads hot_title_3. The cast is needed because the
    // compiler can't check a key built at run time, and a new type needs its own texts.
    return text(`hot_title_${type}` as Texts['jianghuplus'], JiangHuPlusHelp.getCityNameHtml(cityId, false));
  }

  static getHotMsg({ type, cityId, time, powerName }: JiangHu2WarInfo): string {
    const city = JiangHuPlusHelp.getCityNameHtml(cityId, false);
    const left = HtmlText.font(ServerTime.distServerTimeStr(time), INK.green);
    // The message is used as HTML, so a power's name has to be escaped before it is put in.
    const enemy = HtmlText.font(escapeHtml(powerName), INK.plain);
    // An attack on the player's power has two stages. While its time lies ahead the message counts
    // down and names the enemy; from that second on it names the enemy and the city.
    if (type === 1 && time > ServerTime.GetServerTimeSec()) return text('hot_msg_1_0', left, enemy);
    if (type === 1) return text('hot_msg_1_1', enemy, city);
    return type === 5 ? text('hot_msg_5', left) : text(`hot_msg_${type}` as Texts['jianghuplus'], city);
  }
}

function setMinIcon(image: Image, cityId: number, sizes: Readonly<Record<number, Size>>, other: Size): void {
  const type = JiangHuTables.getCityType(cityId);
  const icons = MIN_ICONS[type] ?? [];
  image.size(...(sizes[type] ?? other));
  // The owner is used as the index: 0 is nobody's picture and 1 to 3 are those of the first three
  // powers. A later power, such as 4, has no entry and gets nobody's picture.
  image.skin = `${FOLDER}min/${icons[PBjianghuplus.getOwner(cityId)] ?? icons[0]}.png`;
}

/**
 * Gives the name its type in the shared registry; it must match the name passed to provide below.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    JiangHuPlusHelp: typeof JiangHuPlusHelp;
  }
}
provide('JiangHuPlusHelp', JiangHuPlusHelp);
