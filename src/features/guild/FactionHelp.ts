import { PBrole } from '../../core/data/PBrole';
import { provide } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { ask, say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { Lang } from '../../core/text/Lang';
import { AttrId } from '../../defs/GameEnum';
import type { Image, Label } from '../../engine';
import { UILayerMng } from '../../framework/UILayerMng';
import type { ArmyRedbag, Item } from '../../proto';
import { PBbag } from '../../state/bag/PBbag';
import { PBfaction } from '../../state/guild/PBfaction';
import { FactionDelete } from './FactionDelete';

const ONLINE = '#3f7d40';
const OFFLINE = '#787878';

/** What positions may do, as table `guanzhi` numbers it. */
const Right = {
  rename: 1,
  notice: 2,
  appoint: 3,
  expel: 4,
  mail: 5,
  invite: 6,
  applications: 7,
  impeach: 8,
} as const;

/** What the player may do to another member. */
const Appointment = { none: 0, appoint: 1, dismiss: 2 } as const;

const rowIds = (table: 'juanxian' | 'weiwang' | 'legion_warehouse'): number[] => TableMng.getTB(table).aIds.map(Number);

/** How much of a thing the warehouse holds, by rising guild level. */
function capacities(itemId: number): { level: number; count: number }[] {
  const limits = TableMng.v_s('legion_warehouse', itemId, 'limit').split(',').filter(Boolean);
  return limits.map((limit) => {
    const [level = 0, count = 0] = limit.split('_').map(Number);
    return { level, count };
  });
}

function hasRight(position: number, code: number | string): boolean {
  return TableMng.v_s('guanzhi', position, 'quanxian').split('_').includes(String(code));
}

/** The rules of the guild that its views share: rights, red dots, flags and the warehouse. */
export class FactionHelp {
  /** The player hasn't donated today. */
  static unDonat = false;
  /** A chest for donations waits. */
  static haveDonatReward = false;
  /** A chest for prestige waits. */
  static huoyueReward = false;
  /** The chosen place among the things that can be given to the warehouse; -1 for none. */
  static donSelIndex = -1;

  // ---- positions and rights ----

  static getRightPosition(position: number): number {
    return position <= 0 ? PBfaction.guanziMaxId : position;
  }

  static getMyPosition(): number {
    return FactionHelp.getRightPosition(PBfaction.msg_GC_2552?.position ?? 0);
  }

  static qxArr(position: number, code: number): boolean {
    return hasRight(FactionHelp.getRightPosition(position), code);
  }

  static canModName(): boolean {
    return FactionHelp.may(Right.rename);
  }

  static canModNotice(): boolean {
    return FactionHelp.may(Right.notice);
  }

  static canRenMing(): boolean {
    return FactionHelp.may(Right.appoint);
  }

  static canDeleteMan(): boolean {
    return FactionHelp.may(Right.expel);
  }

  static canSendEmail(): boolean {
    return FactionHelp.may(Right.mail);
  }

  static canInviteAll(): boolean {
    return FactionHelp.may(Right.invite);
  }

  static invitePlayer(): boolean {
    return FactionHelp.may(Right.invite);
  }

  static applyList(): boolean {
    return FactionHelp.may(Right.applications);
  }

  static tangHe(): boolean {
    return FactionHelp.may(Right.impeach);
  }

  /** The same question for the world map, where the guild's record needn't be there. */
  static getMyPower(code: string): boolean {
    const position = PBrole.getSectPosition();
    return position > 0 && hasRight(position, code);
  }

  /** What the player may do to a member of that position: 1 appoint, 2 dismiss, 0 nothing. */
  static opTargetGZ(position: number): number {
    const target = FactionHelp.getRightPosition(position);
    if (FactionHelp.getMyPosition() >= target || !FactionHelp.canRenMing()) return Appointment.none;
    return target === PBfaction.guanziMaxId ? Appointment.appoint : Appointment.dismiss;
  }

  private static may(code: number): boolean {
    return FactionHelp.qxArr(FactionHelp.getMyPosition(), code);
  }

  // ---- leaving ----

  /** A leader goes last. */
  static askExite(): void {
    if (FactionHelp.getMyPosition() !== PBfaction.bangzhuPosId) {
      ask(PBfaction, '是否狠心退出帮会，从此与兄弟们形同陌路', () => PBfaction.exitFaction());
    } else if ((PBfaction.msg_GC_2552?.curCnt ?? 0) > 1) say('请先转交帮主职位');
    else FactionDelete.create();
  }

  // ---- how things are shown ----

  static getNotice(notice: string): string {
    return notice || Lang.v('faction', 'defaultnotice');
  }

  /** 0 stands for online. */
  static lineStatusColor(label: Label | null, offline: number): void {
    if (label) label.color = offline > 0 ? OFFLINE : ONLINE;
  }

  static updateQiZhi(image: Image, flagId: number): void {
    const picture = TableMng.v_s('qizhi', flagId || 1, 'tupianmm');
    if (picture) image.skin = `res/faction/${picture}.png`;
  }

  /** Opens a red packet to take from it, or to see who took how much. */
  static rpRecOrView(packet: ArmyRedbag): void {
    UIOpen.FactionRPRecShow?.(packet, !packet.unavailable && packet.leftCnt > 0);
  }

  // ---- red dots ----

  static resetRedStatus(): void {
    FactionHelp.unDonat = FactionHelp.haveDonatReward = FactionHelp.huoyueReward = false;
  }

  static checkRedStatus(): void {
    const record = PBfaction.msg_GC_2552;
    if (!record) {
      FactionHelp.resetRedStatus();
      return;
    }
    const before = FactionHelp.redStatus();
    FactionHelp.unDonat = record.todayDonateType === 0;
    FactionHelp.haveDonatReward = rowIds('juanxian').some(
      (id) => TableMng.v_n('juanxian', id, 'renshu') <= record.todayDonate && !PBfaction.isAccDonReward(id),
    );
    FactionHelp.huoyueReward = rowIds('weiwang').some(
      (id) => TableMng.v_n('weiwang', id, 'weiWang') <= record.todayWeiWang && !PBfaction.isAccWeiWangRw(id),
    );
    if (FactionHelp.redStatus() !== before) UILayerMng.gInst().refreshRedTip();
  }

  private static redStatus(): string {
    return [FactionHelp.unDonat, FactionHelp.haveDonatReward, FactionHelp.huoyueReward].join();
  }

  // ---- the warehouse ----

  /** Whether a guild of exactly that level takes the thing; levels without a rule do. */
  static limitHaveNum(itemId: number, guildLevel: number): boolean {
    const limit = capacities(itemId).find(({ level }) => level === guildLevel);
    return !limit || limit.count > 0;
  }

  /** Copies of the things in the bag that can be given away. */
  static getCanDonBag(): Item[] {
    const level = PBfaction.msg_GC_2552?.armyLv ?? 0;
    const taken = new Set(rowIds('legion_warehouse').filter((id) => FactionHelp.limitHaveNum(id, level)));
    return [...PBbag.getAllItem().values()]
      .filter(({ type, id }) => type === AttrId.Tool && taken.has(id))
      .map((item) => PBbag.copyItem(item));
  }

  /** How many pieces the warehouse holds at the guild's level. */
  static getMaxNumCK(itemId: number): number {
    const guildLevel = PBfaction.msg_GC_2552?.armyLv ?? 0;
    return capacities(itemId).findLast(({ level }) => level <= guildLevel)?.count ?? 0;
  }
}

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    FactionHelp: typeof FactionHelp;
  }
}
provide('FactionHelp', FactionHelp);
