import { TableMng } from '../../../core/data/TableMng';
import { HtmlText } from '../../../core/text/HtmlText';
import { nameHtml } from '../../../core/text/nameHtml';
import { ServerTime } from '../../../core/time/ServerTime';
import { byRank } from '../../../kits/people/byRank';
import { rankReward } from '../../../kits/people/rankReward';
import type { RewardBand } from '../../../kits/wars/WarRewards';
import type { WenDingJhArmy, WenDingJhBuff, WenDingJhPlayer } from '../../../proto';
import { PBwendingjh } from './PBwendingjh';

/** What is carried home, what is planted there, and what may be gathered with full hands. */
export enum GoodType {
  none = 0,
  resource = 1,
  flag = 2,
  tool = 3,
}

/** Kinds of tools that work while one has them. */
const WORN = ['2', '5'];
/** The colours of the three camps, which the ground shows as well. */
const SIDES = ['post', 'north', 'river'];
/** Of whom no side is known, on the paper of windows and in the scene. */
const NOBODY = { window: '#2b3538', scene: '#ffffff' };

type RewardTable = 'guildwar_sreward' | 'guildwar_treward';

/** Rules of the guilds' war. */
export class WenDingJHHelp {
  /** "height_width" of a row, or one number. */
  static numbers(row: number): number[] {
    return TableMng.v_s('guildwar_const', row, 'args').split('_').map(Number);
  }

  // ---- places and rewards

  static getGRRank3(): WenDingJhPlayer[] {
    return byRank(PBwendingjh.msg_5051?.playerTop3 ?? []).slice(0, 3);
  }

  static getBPRank3(): WenDingJhArmy[] {
    return byRank(PBwendingjh.msg_5051?.armyTop3 ?? []).slice(0, 3);
  }

  static getRewardGR(rank: number): string {
    return rankReward(TableMng.getTB('guildwar_sreward'), rank);
  }

  static getRewardBH(rank: number): string {
    return rankReward(TableMng.getTB('guildwar_treward'), rank);
  }

  static bands(table: RewardTable): RewardBand[] {
    const { aIds } = TableMng.getTB(table);
    return aIds.map((id) => ({ places: TableMng.v_s(table, id, 'rank'), rewards: TableMng.v_s(table, id, 'reward') }));
  }

  // ---- people

  static isDown({ liveTime }: WenDingJhPlayer): boolean {
    return liveTime > ServerTime.GetServerTimeSec();
  }

  /** Server time in seconds until which the player lies down; 0 for not. */
  static getToLiftCD(): number {
    return ahead(PBwendingjh.getMyPlayerInfo()?.liveTime);
  }

  static getBattleCD(): number {
    return ahead(PBwendingjh.getMyPlayerInfo()?.cdTime);
  }

  /** What works on somebody: first what was thrown at him, then what he wears, the newest first. */
  static getDeBuffList({ debuffList, buffList }: WenDingJhPlayer): WenDingJhBuff[] {
    const now = ServerTime.GetServerTimeSec();
    const worn = buffList.filter(({ id, num }) => num !== 0 && WenDingJHHelp.isSpeShow(id));
    return [...debuffList.filter(({ overTime }) => overTime > now), ...worn.reverse()];
  }

  static isSpeShow(id: number): boolean {
    return WORN.includes(TableMng.v_s('guildwar_goods', id, 'skill').split('_')[0]!);
  }

  /** Takes away what no longer works on anybody; answers whether there was anything. */
  static deleteTimeOutBuff(): boolean {
    const now = ServerTime.GetServerTimeSec();
    let hasChanged = false;
    for (const player of PBwendingjh.msg_5051?.players ?? []) {
      const thrown = player.debuffList.filter(({ overTime }) => overTime > now);
      const held = player.buffList.filter(({ id, num }) => num !== 0 || !WenDingJHHelp.isSpeShow(id));
      hasChanged ||= thrown.length < player.debuffList.length || held.length < player.buffList.length;
      player.debuffList = thrown;
      player.buffList = held;
    }
    return hasChanged;
  }

  // ---- guilds

  static getArmyInfo(armyId: string): WenDingJhArmy | undefined {
    return PBwendingjh.msg_5051?.armys.find((army) => army.armyId === armyId);
  }

  static getArmyColor(site: number, isWindow: boolean): string {
    return `#${TableMng.v_s('guildwar_site', site, isWindow ? 'uiColour' : 'sceneColour')}`;
  }

  /** The guild's colour on paper, or over the field. */
  static colourOf(armyId: string, isWindow: boolean): string {
    const army = WenDingJHHelp.getArmyInfo(armyId);
    if (army) return WenDingJHHelp.getArmyColor(army.pos, isWindow);
    return isWindow ? NOBODY.window : NOBODY.scene;
  }

  static sideOf(armyId: string): string {
    const site = WenDingJHHelp.getArmyInfo(armyId)?.pos ?? 0;
    return SIDES[(site + SIDES.length - 1) % SIDES.length]!;
  }

  /** Somebody's name as markup in the colour of his guild; "" when he has left. */
  static nameOf(rid: string): string {
    const player = PBwendingjh.getPlayerInfo(rid);
    return player ? HtmlText.font(nameHtml(player.name), WenDingJHHelp.colourOf(player.armyId, true)) : '';
  }

  /** Flags that a guild holds, whoever's they were. */
  static flagsOf(armyId: string): number[] {
    const resources = PBwendingjh.msg_5051?.resources ?? [];
    return resources.filter((one) => isHeld(one.armyId) && one.armyId === armyId).map(({ uid }) => uid);
  }

  // ---- goods

  static typeOf(good: number): GoodType {
    return good > 0 ? TableMng.v_n('guildwar_goods', good, 'type') : GoodType.none;
  }

  static getMyResType(): GoodType {
    return WenDingJHHelp.typeOf(PBwendingjh.getMyPlayerInfo()?.resourceId ?? 0);
  }

  /** What can be thrown. */
  static getCanOpBuff(): number[] {
    const table = TableMng.getTB('guildwar_goods');
    return table.aIds.map(Number).filter((id) => table.v_s(id, 'iconSkill') !== '');
  }

  static picture(good: number, column: 'effect' | 'iconSkill' | 'iconX' | 'iconL'): string {
    return `res/wendingjh/${TableMng.v_s('guildwar_goods', good, column)}.png`;
  }
}

export const isHeld = (armyId: string): boolean => Number(armyId) > 0;

function ahead(time = 0): number {
  return time > ServerTime.GetServerTimeSec() ? time : 0;
}
