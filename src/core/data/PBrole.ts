/*
 * Holds the logged-in role's state in one shared store and answers questions about it, with
 * defaults when no role is there. Identity, guild and season getters read the login snapshot,
 * numeric attributes go through one string map, and settings and purchasable resources have maps
 * of their own. The world-level bonus is worked out by checkExpUp and kept, so that must run again
 * after the level or world level changes and before expCheckWorld is used. The store is also
 * registered under its name for lookup by other code.
 */
import { AttrId } from '../../defs/GameEnum';
import type { ATTR, GC_1001, GC_1030, RoleResource } from '../../proto';
import { provide } from './registry/helpers';
import { Store } from './Store';
import { TableMng } from './TableMng';

const MAN = 1000001;
const WOMAN = 1000002;

export const MUSIC_SETTING = 1;
export const AREA_SETTING = 3;

const WORLD_BONUS_RANGES = 1107;
/**
 * Exclusive: a role at level 30 gets no bonus, one at 31 can.
 */
const WORLD_BONUS_FROM_LEVEL = 30;

/** Heads 1 and 2 are the two role heroes. */
function toHeadId(id: number): number {
  if (id === 1) return MAN;
  return id === 2 ? WOMAN : id;
}

/** The role's data, which every feature reads. `PBroleSys` fills it and resets it. */
export const PBrole = new (class PBrole extends Store {
  /** The last login snapshot. */
  rBInfo: GC_1001 | null = null;
  /** The server knows a role for this account. */
  isCreateRole = false;
  /** A role is logged in. */
  loginSuc = false;
  settingData = new Map<number, number>();
  /**
   * Values stay strings, as ATTR carries them; getParaById gives the string and number() converts
   * it.
   */
  attrs = new Map<number, string>();
  resources = new Map<number, RoleResource>();
  /** Tracking events already handled; outlives a log-out until the login flow empties it. */
  haiwaiDadian = new Set<number>();
  /** Resources with a free purchase left. */
  resRed = new Map<number, boolean>();
  /** The world-level bonus is on. */
  haveExpUp = false;
  needTipOpenIds: number[] = [];
  msg_GC_1030: GC_1030 | null = null;
  showPowerAnim = true;
  showPowerOffY = 0;
  /** A change of power is queued instead of shown at once. */
  handPowerChange = false;
  oldPower = 0;
  /**
   * Written by checkExpUp; until that runs, and after clear, it is 0 and expCheckWorld returns
   * whole counts unchanged.
   */
  private expUpPercent = 0;

  /**
   * clear skips the names returned here, so the handled events are not replaced by a fresh empty
   * set.
   */
  protected override keep(): readonly (keyof this)[] {
    return ['haiwaiDadian'];
  }

  // ---- identity ----

  getRid(): string {
    return this.rBInfo?.rid ?? '';
  }

  getName(): string {
    return this.rBInfo?.roleName ?? '';
  }

  isSelf(rid: string): boolean {
    // Without a role getRid gives '', so an empty rid has to be ruled out or it would match.
    return rid !== '' && rid === this.getRid();
  }

  getXiaKe(): number {
    // Uses || rather than ??, so that an id of 0 falls back to the man as well.
    return this.rBInfo?.xiakeId || MAN;
  }

  getHeadId(): number {
    return toHeadId(this.rBInfo?.headId ?? 0);
  }

  getHeadFrame(): number {
    return this.rBInfo?.headBox ?? 0;
  }

  getTitle(): number {
    return this.rBInfo?.title ?? 0;
  }

  getTouxian(): number {
    return 0;
  }

  // ---- attributes ----

  setAttrs(attrs: readonly ATTR[]): void {
    // Merges: attributes that are not in the list keep their value.
    for (const attr of attrs) this.attrs.set(attr.key, attr.value);
  }

  getParaById(id: number): string {
    return this.attrs.get(id) ?? '0';
  }

  getLV(): number {
    return this.number(AttrId.Lv);
  }

  getExp(): number {
    return this.number(AttrId.Exp);
  }

  getYB(): number {
    return this.number(AttrId.YuanBao);
  }

  getTL(): number {
    return this.number(AttrId.TiLi);
  }

  getVipLv(): number {
    return this.number(AttrId.VipLv);
  }

  getVIPEXP(): number {
    return this.number(AttrId.VipExp);
  }

  getPower(): number {
    return this.number(AttrId.Power);
  }

  getTravel(): number {
    return this.number(AttrId.Travel);
  }

  getZhenMaxNum(): number {
    return this.number(AttrId.ZhenMaxNum);
  }

  getBattleRate(): number {
    return Math.trunc(this.number(AttrId.BattleRate));
  }

  getXiayiValue(): number {
    return this.number(AttrId.Xiayi);
  }

  getJiangHuLing(): number {
    return this.number(AttrId.JiangHuLing);
  }

  getDayZhanGong(): number {
    return this.number(AttrId.DayZhanGong);
  }

  getYuanJunLing(): number {
    return this.number(AttrId.YuanJunLing);
  }

  getMilingValue(): number {
    return this.number(AttrId.Miling);
  }

  // ---- guild, power, season, server ----

  getSect(): string {
    return this.rBInfo?.armyInfo?.armyName ?? '';
  }

  getSectID(): string {
    return this.rBInfo?.armyInfo?.armyId ?? '0';
  }

  getSectLv(): number {
    return this.rBInfo?.armyInfo?.armyLv ?? 0;
  }

  getSectPosition(): number {
    return this.rBInfo?.armyInfo?.position ?? 0;
  }

  isMySect(name: string, server = 0): boolean {
    // The name is checked for '' because a role without a guild has that as its guild name. Server
    // 0, the default, means any server.
    return name !== '' && name === this.getSect() && (server === 0 || server === this.rBInfo?.svrIndex);
  }

  getSaiJi(): number {
    return this.rBInfo?.seasonInfo?.seasonId ?? 0;
  }

  getSaiJiStartTime(): number {
    return this.rBInfo?.seasonInfo?.startTime ?? 0;
  }

  getSeasonVipAdd(): number {
    return this.rBInfo?.seasonPrivAddPer ?? 0;
  }

  getYuanJunLv(): number {
    return this.rBInfo?.yuanjunLv ?? 0;
  }

  getMyPowerId(): number {
    return this.rBInfo?.powerInfo?.myPowerId ?? 0;
  }

  getMyPowerLv(): number {
    return this.rBInfo?.powerInfo?.powerLv ?? 0;
  }

  getMyPowerOfficeId(): number {
    return this.rBInfo?.powerInfo?.official ?? 0;
  }

  getMyPowerName(): string {
    return this.rBInfo?.powerInfo?.powerName ?? '';
  }

  getMingWangLv(): number {
    return this.rBInfo?.mingWangLv ?? 0;
  }

  getWorldLv(): number {
    return this.rBInfo?.worldLv ?? 0;
  }

  getHeFuNum(): number {
    return this.rBInfo?.mergeServerCnt ?? 0;
  }

  getHefuTime(): number {
    return this.rBInfo?.mergeServerTime ?? 0;
  }

  getKaifuTime(): number {
    return this.rBInfo?.openserverTime ?? 0;
  }

  // ---- settings ----

  /** Reads the settings of the snapshot: pairs "key_value" joined by ",". */
  parseSetup(setup: string): void {
    this.settingData.clear();
    for (const pair of setup.split(',')) {
      // For '1_1,3_2' this stores setting 1 as 1 and setting 3 as 2. An empty setup splits into
      // one pair '' whose key is 0, and a pair without '_' has no value; both are skipped.
      const [key, value] = pair.split('_').map(Number);
      if (key && value !== undefined) this.settingData.set(key, value);
    }
  }

  getMusic(): boolean {
    return this.settingData.get(MUSIC_SETTING) === 1;
  }

  getAreaFT(): number {
    // A stored 0 is lifted to 1 too.
    return Math.max(1, this.settingData.get(AREA_SETTING) ?? 1);
  }

  // ---- resources that can be bought ----

  getBuyResNum(kind: number): number {
    return this.resources.get(kind)?.buyCnt ?? 0;
  }

  upResMaxNum(kind: number): number {
    return this.resources.get(kind)?.maxValue ?? 0;
  }

  setBuyResNum(kind: number, buyCnt: number): void {
    this.resource(kind).buyCnt = buyCnt;
  }

  /** Raises the largest amount that is shown for a resource. */
  setBuyMaxVal(kind: number, maxValue: number): void {
    const resource = this.resource(kind);
    // An unknown kind starts from 0, so maxima of 60, 120 and 90 in turn leave 120.
    resource.maxValue = Math.max(resource.maxValue, maxValue);
  }

  /**
   * Creates and stores the entry on first use, so the setters can change it in place; the getters
   * above read without creating one.
   */
  private resource(kind: number): RoleResource {
    const known = this.resources.get(kind) ?? { id: kind, buyCnt: 0, maxValue: 0 };
    this.resources.set(kind, known);
    return known;
  }

  // ---- world-level bonus ----

  /** Reads the bonus for being behind the world level. */
  checkExpUp(): void {
    this.expUpPercent = this.worldBonus();
    this.haveExpUp = this.expUpPercent > 0;
  }

  expCheckWorld(count: number): number {
    // Multiplies before dividing, so whole counts stay whole until the end: 101 at 20 percent is
    // 12120 / 100 = 121.2, floored to 121.
    return Math.floor((count * (100 + this.expUpPercent)) / 100);
  }

  private worldBonus(): number {
    const behind = this.getWorldLv() - this.getLV();
    if (this.getLV() <= WORLD_BONUS_FROM_LEVEL || behind <= 0) return 0;
    const ranges = TableMng.v_s('const', WORLD_BONUS_RANGES, 'args').split(',');
    for (const range of ranges) {
      // Both bounds are inclusive and the first matching range wins. Missing parts count as 0, so
      // an empty text gives the range 0 to 0, which a positive gap never meets.
      const [low = 0, high = 0, percent = 0] = range.split('_').map(Number);
      if (behind >= low && behind <= high) return percent;
    }
    return 0;
  }

  private number(id: number): number {
    return Number(this.getParaById(id));
  }
})();

/** The two heroes a role can be. */
export const ROLE_HEROES = { man: MAN, woman: WOMAN } as const;

declare module './registry/helpers' {
  interface Helpers {
    PBrole: typeof PBrole;
  }
}
provide('PBrole', PBrole);
