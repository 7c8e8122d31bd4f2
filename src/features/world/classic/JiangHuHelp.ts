/*
 * Answers what the world map asks about a city: whether it is open, which buttons and icons it
 * gets, and whether hours and guild permit a step. It keeps no changing state; answers are put
 * together from the tables, the records in `PBjianghu`, the player and the server's clock.
 * `getCityOpenStatus` is the base for the buttons and the lock effect. In a season the big city's
 * war is left to the helper `PBjianghubigwar`, with defaults while that isn't registered. Several
 * checks take a `tip` flag and then tell the player themselves why they fail.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { provide, use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { textsOf } from '../../../core/text/textsOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { CityStatus } from '../../../defs/CityStatus';
import {
  BigWarStatus,
  CityBtnType,
  CityOnBtn,
  CitySectStatus,
  CityType,
  CiytWarStatus,
  MapThumbType,
} from '../../../defs/JiangHuConst';
import { SysId } from '../../../defs/SysId';
import type { Image, Point } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { GeomUtil } from '../../../gfx/GeomUtil';
import { JiangHuTables } from './JiangHuTables';
import { getCityMistOpenStatus, type Mist, mistOver } from './mist';
import { PBjianghu } from './PBjianghu';

const FOLDER = 'res/jianghu/';
const WAR_TIMES_ROW = 8;
/**
 * A row read through `ConstHelp`, unlike the row above, which is one of `jianghuconst`.
 */
const ESCORT_LEVEL_ROW = 673;
const DAYS_COLOR = '#8fd29b';
const LOCKED_EFFECT = 20006;
const FIGHT_EFFECT = 20007;

/** Pictures of the panel's buttons. */
const cityBtnSkins: Readonly<Partial<Record<CityOnBtn, string>>> = {
  [CityOnBtn.See]: 'chakan_icon_01',
  [CityOnBtn.Npc]: 'shilian_icon_01',
  [CityOnBtn.War]: 'xuanzhan_icon_01',
  [CityOnBtn.Atk]: 'gongji_icon_01',
  [CityOnBtn.Def]: 'fangshou_icon_01',
  [CityOnBtn.Retreat]: 'gongji_icon_01',
  [CityOnBtn.Build]: 'jianshe_icon_01',
  [CityOnBtn.NameList]: 'mingdan_icon_01',
  [CityOnBtn.Goto]: 'jinru_icon_01',
  [CityOnBtn.Office]: 'guanzhi_icon_01',
  [CityOnBtn.WaBao]: 'qianwang_icon_01',
  [CityOnBtn.Go]: 'qianwang_icon_01',
  [CityOnBtn.Help]: 'shuoming_icon_01',
};

/** A small icon of a city: its size, and its picture by `CitySectStatus`. */
interface MinIcon {
  readonly size: readonly [width: number, height: number];
  /**
   * The order has to match the numbers of `CitySectStatus`, because the status is used as the
   * index.
   */
  readonly skins: readonly [none: string, mine: string, other: string];
}

// Those of halls, and those of all other cities; the second ones are for the strip.
const fenDuoMinIcon: MinIcon = {
  size: [30, 20],
  skins: ['xiaochengbao_bg_01', 'xiaochengbao_bg_03', 'xiaochengbao_bg_02'],
};
const menPaiDuoMinIcon: MinIcon = { size: [39, 31], skins: ['zhongli_bg_02', 'wofang_bg_02', 'difang_bg_02'] };
const fenDuoMinIcon2: MinIcon = {
  size: [15, 10],
  skins: ['xiaochengbao_bg_04', 'xiaochengbao_bg_05', 'xiaochengbao_bg_06'],
};
const menPaiDuoMinIcon2: MinIcon = { size: [19, 16], skins: ['zhongli_bg_03', 'wofang_bg_03', 'difang_bg_03'] };

/**
 * The result of the first check that decides a city's state; `tipStr` is empty where there is
 * nothing to explain.
 */
export interface JiangHuCityStatusVo {
  readonly cityId: number;
  readonly status: CityStatus;
  /** Why the player can do nothing there yet. */
  readonly tipStr: string;
}

export interface JiangHuCityBtnVo {
  readonly type: CityBtnType;
  readonly id: CityOnBtn;
  readonly openId: number;
  /** "type_id". */
  readonly uid: string;
}

const text = textsOf('jianghu');
/**
 * Turns table form into reading form: "10_12,14_16" becomes "10-12,14-16".
 */
const dashed = (windows: string) => windows.replaceAll('_', '-');

/** The summit and event cities stay neutral. */
function setMinIcon(image: Image, cityId: number, hall: MinIcon, other: MinIcon, owner: CitySectStatus): void {
  const type = JiangHuTables.getCityType(cityId);
  const { size, skins } = type === CityType.TangMen ? hall : other;
  // Halls and sect cities show their holder; for the other types the given owner is ignored and
  // the neutral picture is taken.
  const hasOwner = type === CityType.TangMen || type === CityType.MenPai;
  image.size(...size);
  image.skin = `${FOLDER}${skins[hasOwner ? owner : CitySectStatus.No]}.png`;
}

/** The rules of the world map: which city is open, what can be done there and how it is shown. */
export class JiangHuHelp extends JiangHuTables {
  // ---- is a city open ----

  static getCityOpenStatus(cityId: number): JiangHuCityStatusVo {
    // The order of the checks is the order of importance: the first that fails names the status
    // and hides the later ones. Mist and war orders count only before the first season; after that
    // a city goes straight to the day and the hours.
    if (!JiangHuTables.isHeFuStatus()) {
      const mist = JiangHuHelp.getCityMistLockStatus(cityId);
      if (!mist.status) return { cityId, status: CityStatus.Mist, tipStr: mist.tipStr };
      // Lock also covers a city beyond `maxMistCityId`, because `getCityOrderStatus` asks for that
      // as well as for the absence of an order.
      if (!PBjianghu.getCityOrderStatus(cityId)) return { cityId, status: CityStatus.Lock, tipStr: '' };
    }
    const day = JiangHuHelp.getWarDayInfo(cityId);
    if (!day.status) return { cityId, status: CityStatus.Day, tipStr: day.tipStr };
    const time = JiangHuHelp.getWarTimeInfo();
    if (!time.status) return { cityId, status: CityStatus.WarCd, tipStr: time.tipStr };
    // Reached only within the war hours, so both results here mean that the city is open.
    const isFight = PBjianghu.getCityWarStatus(PBjianghu.getVoCity(cityId)) === CiytWarStatus.Pk;
    return { cityId, status: isFight ? CityStatus.WarPk : CityStatus.WarPeace, tipStr: '' };
  }

  /** Whether the mist has gone. The first condition that fails gives the tip. */
  static getCityMistLockStatus(cityId: number): Mist {
    return mistOver(cityId, PBjianghu);
  }

  static readonly getCityMistOpenStatus = getCityMistOpenStatus;

  static getWarDayInfo(cityId: number): { status: boolean; day: number; tipStr: string } {
    const day = TableMng.v_n('lingdi', cityId, 'days');
    // The tip is built even when the day has come, and its number is then 0 or negative, so read
    // it only while `status` is false. A city of day 5 on server day 3 gives 2.
    return { status: JiangHuHelp.getDayStatus(day), day, tipStr: text('tip_day', day - ServerTime.getKaifuDay()) };
  }

  /**
   * The named day itself already counts as reached.
   */
  static getDayStatus(day: number): boolean {
    return ServerTime.getKaifuDay() >= day;
  }

  static getSeverDay(): number {
    return ServerTime.getKaifuDay();
  }

  // ---- when wars are fought ----

  static getWarTimeInfo(): { status: boolean; str: string; tipStr: string } {
    // The underscore form goes to `SysOpenMng`, which parses it, and the dashed form is for the
    // player's eyes only; don't swap them.
    const windows = JiangHuHelp.getWarOpenTimeStr();
    const [status] = SysOpenMng.gInst().getOpenTimeStatus(windows);
    const str = dashed(windows);
    return { status, str, tipStr: GameUtil.format(Lang.v('common', 'time_period'), str) };
  }

  /** "start_end,start_end"; the table may say more of each window. */
  static getWarOpenTimeStr(): string {
    const windows = JiangHuTables.getConstString(WAR_TIMES_ROW).split(',');
    // Keeps the first two parts of each window: "10_12_1,14_16_1" becomes "10_12,14_16".
    return windows.map((window) => window.split('_').slice(0, 2).join('_')).join(',');
  }

  static getWarOpenTimeStatus(tip = false): boolean {
    const { status, tipStr } = JiangHuHelp.getWarTimeInfo();
    if (!status && tip) say(tipStr);
    return status;
  }

  static getWarOpenDay(): number {
    return Number(SysOpenMng.gInst().readTbValue(SysId.JIANGHU_MENPAIZHAN, 'openServerDay'));
  }

  static getWarOpenInfo(): { day: number; status: boolean; str: string } {
    const day = JiangHuHelp.getWarOpenDay();
    const status = JiangHuHelp.getDayStatus(day);
    // Days still to wait: a war day of 7 on server day 4 gives 3. Once the day has come the number
    // isn't used, as `str` is then empty.
    const missing = HtmlText.font(day - ServerTime.getKaifuDay(), DAYS_COLOR);
    return { day, status, str: status ? '' : GameUtil.format(JiangHuTables.getJiangHuWarLangStr('msg_0'), missing) };
  }

  static isWarOpen(tip = false): boolean {
    const { status, str } = JiangHuHelp.getWarOpenInfo();
    if (!status && tip) say(str);
    return status;
  }

  /** Open, within its hours, and no war over a city is being fought; with `tip` the player is told. */
  static getSysOpenStatus(sysId: number, tip = false): boolean {
    const systems = SysOpenMng.gInst();
    // The `||` stops at the first failure, so the later checks can't add a second message.
    if (!systems.checkOpenSys(sysId, tip) || !systems.getSysOpenWeekTimeStatus(sysId, tip)) return false;
    // Judged by the clock: within the war hours this counts as war even if no city is being fought
    // over. Asked without `tip`, because the player gets a message of this method's own.
    const isWar = JiangHuHelp.getWarOpenTimeStatus();
    if (isWar && tip) say(JiangHuTables.getJiangHuLangStr('tip_7'));
    return !isWar;
  }

  /** When a raid begins, for its icon. */
  static getWarLaiXiIconStr(): string {
    return PBjianghu.getWarLaiXiIcon().str;
  }

  // ---- the player's guild ----

  static isSectId(tip = true): boolean {
    // Guild ids are strings, and "0" stands for no guild; a test for an empty value would miss it.
    const hasGuild = PBrole.getSectID() !== '0';
    if (!hasGuild && tip) say(JiangHuTables.getJiangHuLangStr('tip_1'));
    return hasGuild;
  }

  static isSectLv(level: number, tip = true): boolean {
    const isEnough = PBrole.getSectLv() >= level;
    if (!isEnough && tip) say(text('tip_16', level));
    return isEnough;
  }

  static isSectLvYunBiao(tip = true): boolean {
    return JiangHuHelp.isSectLv(ConstHelp.getConstNumber(ESCORT_LEVEL_ROW), tip);
  }

  static getNearCityIsMyStatus(cityIds: readonly number[]): boolean {
    // Holders are taken from the cities' server records. An empty list gives false, and so does a
    // neighbour without a record.
    return cityIds.some((id) => PBjianghu.getCityIsMySect(PBjianghu.getVoCity(id)) === CitySectStatus.My);
  }

  /** A guild with cities may declare war on their neighbours only; the player is told. */
  static getWarCityHotStatus(cityId: number): boolean {
    // A guild that holds nothing has no neighbours to start from, so it may choose freely.
    if (PBjianghu.getManorCityMySectList().length === 0) return true;
    // An unknown city counts as one without neighbours and is refused, with the message.
    const isNear = JiangHuHelp.getNearCityIsMyStatus(PBjianghu.getVoCity(cityId)?.nearCity ?? []);
    if (!isNear) say(JiangHuTables.getJiangHuLangStr('tip_19'));
    return isNear;
  }

  // ---- a city's buttons ----

  static getCityBtnList(cityId: number): JiangHuCityBtnVo[] {
    // Rests on the numeric order of `CityStatus`: whatever stands at Lock or below gets no
    // buttons, whatever stands above gets them even when it is too early to fight.
    if (JiangHuHelp.getCityOpenStatus(cityId).status <= CityStatus.Lock) return [];
    const isSeason = JiangHuTables.isHeFuStatus();
    // In a season the big city has a set of its own that follows its war, and the other cities get
    // Build as their last button. Before the seasons the big city is treated like the rest.
    const ids = isSeason && PBjianghu.checkBigCity(cityId) ? bigWarBtns() : [...cityBtns(cityId)];
    if (isSeason && !PBjianghu.checkBigCity(cityId)) ids.push(CityOnBtn.Build);
    return ids.map((id) => JiangHuHelp.setCityBtnInfo(CityBtnType.City, id, SysId.JIANGHU));
  }

  static setCityBtnInfo(type: CityBtnType, id: CityOnBtn, openId: number): JiangHuCityBtnVo {
    return { type, id, openId, uid: `${type}_${id}` };
  }

  /**
   * Expects an id that has an entry in `cityBtnSkins`.
   */
  static getCityBtnSkin(id: CityOnBtn): string {
    return `${FOLDER}btn/${cityBtnSkins[id]}.png`;
  }

  /** Places on an arc above the centre, from left to right. */
  static getCityBtnPoints(x: number, y: number, radius: number, count: number): Point[] {
    return GeomUtil.getPiePointList(x, y, radius, count);
  }

  // ---- small icons ----

  static setCityMinIcon(image: Image, cityId: number, thumb = MapThumbType.XuanZhan): void {
    // With the default `thumb` the picture is neutral, because `ownerFor` looks up a holder for
    // the War and LingDi maps only.
    setMinIcon(image, cityId, fenDuoMinIcon, menPaiDuoMinIcon, ownerFor(cityId, thumb));
  }

  static setCityMinIcon2(image: Image, cityId: number): void {
    const isBigWar = PBjianghu.checkBigCity(cityId) && JiangHuTables.isHeFuStatus();
    // During a season the holder of the big city is an army and not a guild, so it is asked of the
    // big war's helper; the icon is neutral while there is none.
    const owner = isBigWar
      ? (use('PBjianghubigwar')?.getBigWarArmyStatus() ?? CitySectStatus.No)
      : ownerFor(cityId, MapThumbType.LingDi);
    setMinIcon(image, cityId, fenDuoMinIcon2, menPaiDuoMinIcon2, owner);
  }

  static getCityMinEffeId(cityId: number): number {
    // The lock is tested first, so a locked city doesn't show a fight. A result of 0 means that
    // neither effect applies.
    if (JiangHuHelp.getCityOpenStatus(cityId).status === CityStatus.Lock) return LOCKED_EFFECT;
    return JiangHuHelp.getFightStatus(cityId) === CiytWarStatus.Pk ? FIGHT_EFFECT : 0;
  }

  /** The big city has a war of its own while a season runs. */
  static getFightStatus(cityId: number): CiytWarStatus {
    const isBigWar = PBjianghu.checkBigCity(cityId) && JiangHuTables.isHeFuStatus();
    // Counts as peace while the big war's helper isn't registered.
    if (isBigWar) return use('PBjianghubigwar')?.checkBigWarStatusRun() ?? CiytWarStatus.Peace;
    return PBjianghu.getCityWarStatus(PBjianghu.getVoCity(cityId));
  }
}

function bigWarBtns(): CityOnBtn[] {
  const status = use('PBjianghubigwar')?.getBigWarStatus();
  if (status === BigWarStatus.Run) return [CityOnBtn.Help, CityOnBtn.NameList, CityOnBtn.Goto];
  if (status === BigWarStatus.Name) return [CityOnBtn.Help, CityOnBtn.NameList, CityOnBtn.Office];
  // Also the answer when the status is unknown because the helper is absent.
  return [CityOnBtn.Help, CityOnBtn.Office];
}

function cityBtns(cityId: number): CityOnBtn[] {
  return [CityOnBtn.See, CityOnBtn.Help, warBtn(cityId)];
}

/**
 * Ownership comes first: the guild's own city gives Def whether it is attacked or not. For
 * another's city, War (declaring) needs a sect city at peace; once war is declared or running, or
 * for the other types, it is Atk.
 */
function warBtn(cityId: number): CityOnBtn {
  const city = PBjianghu.getVoCity(cityId);
  if (PBjianghu.getCityIsMySect(city) === CitySectStatus.My) return CityOnBtn.Def;
  const isPeace = PBjianghu.getCityWarStatus(city) === CiytWarStatus.Peace;
  return JiangHuTables.isMenpaiCity(cityId) && isPeace ? CityOnBtn.War : CityOnBtn.Atk;
}

function ownerFor(cityId: number, thumb: MapThumbType): CitySectStatus {
  // The war map reads the city's server record, the map of holdings reads `manorCityDict`; message
  // 1109 and `loseCity` update the latter alone, so the two can differ for a while.
  if (thumb === MapThumbType.War) return PBjianghu.getCityIsMySect(PBjianghu.getVoCity(cityId));
  // On the map of the powers no guild has any; others bear their numbers there.
  if (thumb !== MapThumbType.LingDi || JiangHuTables.isJiangHuPlus()) return CitySectStatus.No;
  // A city without an entry gives an undefined owner, which counts as held by nobody.
  return PBjianghu.getCityIsMySectById(PBjianghu.getManorCityModel(cityId)?.ownerId);
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    JiangHuHelp: typeof JiangHuHelp;
  }
}
// Runs when the module loads; `use('JiangHuHelp')` finds the class from then on, without an import
// of this module.
provide('JiangHuHelp', JiangHuHelp);
