/*
 * Keeps the state of the guild escort and sends its requests. A req method asks the server, and
 * where a window belongs to the answer it first registers the opening with whenAnswered. The NDGC
 * methods take the message of the same number and write it into the fields that the windows read.
 * ybData is null until 4251 has come, and the handlers that only change part of it do nothing
 * before then.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { Store } from '../../../core/data/Store';
import { TableMng } from '../../../core/data/TableMng';
import { request, requestEach, requestLast } from '../../../core/net/request';
import { whenAnswered } from '../../../core/net/then';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import type {
  EscortChart,
  EscortManVo,
  EscortRobVo,
  GC_4251,
  GC_4252,
  GC_4253,
  GC_4254,
  GC_4255,
  GC_4256,
  GC_4257,
  GC_4258,
  GC_4260,
  GC_4261,
  GC_4262,
} from '../../../proto';

const GUILD_LEVEL = 673;

/** How far the event has come. */
export enum YbState {
  Lv = 1,
  Run = 2,
  End = 3,
  Def = 4,
}

/**
 * For a cart that stands in a city the time counts its stay; for one on the way it counts until it
 * arrives.
 */
export enum YbCarCityStatus {
  Stop = 1,
  Goto = 2,
}

/** The cart that a guild sends through the cities, its guards, and the carts of others. */
export const PBbanghuiyunbiao = new (class PBbanghuiyunbiao extends Store {
  ybData: GC_4251 | null = null;
  defList: EscortManVo[] = [];
  /** The player's place among the guards; 0 for none. */
  defPos = 0;
  carList: EscortChart[] = [];
  atkList: EscortRobVo[] = [];
  /** Server time in seconds until which the player robs nobody. */
  atkCd = 0;
  /**
   * The latest robbery, read by the result window.
   */
  atkWar: GC_4258 | null = null;
  /**
   * Set by reqAtkInfo and used by reqAtk, so the carts of a city must be asked for before one is
   * robbed.
   */
  atkCityId = 0;

  /** The answer only brings the event up to date. */
  readonly refresh = requestEach(4251);
  readonly reqLv = request(4252);
  readonly reqDef = requestLast(4254, 'pos');
  readonly reqGo = request(4255);
  readonly reqClose = requestEach(4259);
  readonly reqCloseDef = requestEach(4261);

  reqYunBiao(): void {
    const needed = ConstHelp.getConstNumber(GUILD_LEVEL);
    // A guild below the needed level gets a message, and neither the request nor the window
    // follows.
    if (PBrole.getSectLv() < needed) {
      say(GameUtil.format(Lang.v('jianghu', 'tip_16'), needed));
      return;
    }
    whenAnswered(4251, () => UIOpen.BangHuiYunBiaoShow?.());
    this.refresh();
  }

  reqDefInfo(): void {
    whenAnswered(4253, () => UIOpen.BangHuiYunBiaoDefShow?.());
    requestLast(4253, {});
  }

  /** The carts that can be robbed in a city. */
  reqAtkInfo(cityId: number, opens = true): void {
    this.atkCityId = cityId;
    // With opens false only the list is renewed, which suits a window that is already showing.
    if (opens) whenAnswered(4257, () => UIOpen.BangHuiYunBiaoAtkShow?.());
    requestLast(4257, { cityId });
  }

  reqAtk(armyId: string): void {
    whenAnswered(4258, () => UIOpen.BangHuiYunBiaoPkShow?.());
    requestLast(4258, { cityId: this.atkCityId, armyId });
  }

  getDefInfo(post: number): EscortManVo | undefined {
    return this.defList.find(({ pos }) => pos === post);
  }

  getAtkCdSec(): number {
    // Can fall below zero: an atkCd of 1000 gives 10 at 990 and -5 at 1005. Callers therefore test
    // for more than 0.
    return this.atkCd > 0 ? this.atkCd - ServerTime.GetServerTimeSec() : 0;
  }

  /** The goods that decide what the guild gets at the end. */
  getAwardExp(): number {
    const { ybData } = this;
    if (!ybData) return 0;
    // The amount is the third part between underscores: '1_5_300' gives 300, and '1_5' has no
    // third part and gives 0.
    const carried = Number(ybData.rew.split('_')[2] ?? 0);
    // An amount of 0 falls back to the table's value for the cart's level.
    return carried || Number(TableMng.v_s('banghuiyb', ybData.lv, 'biaochesy').split('_')[2] ?? 0);
  }

  NDGC_4251(message: GC_4251): void {
    this.ybData = message;
    this.defPos = message.myPos;
  }

  NDGC_4252({ lv, exp, num }: GC_4252): void {
    if (this.ybData) Object.assign(this.ybData, { lv, exp, num });
  }

  NDGC_4253({ manList, myPos }: GC_4253): void {
    this.defList = manList;
    this.defPos = myPos;
    // The same post is held twice, here and in ybData, and both are kept equal.
    if (this.ybData) this.ybData.myPos = myPos;
  }

  /** A post counts as taken when the server says so. */
  NDGC_4254({ addMan }: GC_4254): void {
    if (!addMan) return;
    // The old entry of the post is dropped before the new one is added, so getDefInfo can't find
    // the former guard.
    this.defList = [...this.defList.filter(({ pos }) => pos !== addMan.pos), addMan];
    // The message is about any guard; the player's own is recognised by name.
    if (addMan.name === PBrole.getName()) this.defPos = addMan.pos;
  }

  NDGC_4255({ cartState }: GC_4255): void {
    if (this.ybData) this.ybData.cartState = cartState;
  }

  NDGC_4256({ chart }: GC_4256): void {
    this.carList = chart;
    EventMng.instance.event(EventMng.JiangHuRunYunBiaoHorse);
  }

  NDGC_4257({ robList, cd }: GC_4257): void {
    this.atkList = robList;
    this.atkCd = cd;
  }

  NDGC_4258(message: GC_4258): void {
    this.atkWar = message;
    this.atkCd = message.cd;
    const robbed = this.atkList.find(({ armyId }) => armyId === message.armyId);
    // Updates the cart in the list at once, without waiting for a new list. An amount of 0 or less
    // leaves it as it was.
    if (robbed && message.otherStong > 0) robbed.strong = message.otherStong;
  }

  NDGC_4260({ same }: GC_4260): void {
    const changed = new Set(same.map(({ armyId }) => armyId));
    // Replaces the carts named in the message and adds new ones: A and B with a message of B and C
    // become A, B, C. The others stay untouched.
    this.carList = [...this.carList.filter(({ armyId }) => !changed.has(armyId)), ...same];
    EventMng.instance.event(EventMng.JiangHuRunYunBiaoHorse);
  }

  NDGC_4261({ pos }: GC_4261): void {
    this.defList = this.defList.filter((one) => one.pos !== pos);
    // Another guard leaving must not clear the player's own post.
    if (this.defPos === pos) this.defPos = 0;
  }

  NDGC_4262({ strong, rew }: GC_4262): void {
    // rew is what getAwardExp reads first, so the expected reward follows the goods.
    if (this.ybData) Object.assign(this.ybData, { strong, rew });
  }
})();

/**
 * Adds the store to the type of the registry, so that looking it up by name is checked by the
 * compiler. The key must be the one given to provide.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBbanghuiyunbiao: typeof PBbanghuiyunbiao;
  }
}
provide('PBbanghuiyunbiao', PBbanghuiyunbiao);
