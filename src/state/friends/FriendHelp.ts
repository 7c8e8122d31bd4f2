import { ConstHelp } from '../../core/data/ConstHelp';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import type { Texts } from '../../defs/Texts';
import { RedTipMng } from '../../framework/RedTipMng';
import type { Friend } from '../../proto';
import { FriendLimit } from './FriendLimit';
import { PBfriend } from './PBfriend';

/** The tabs of the friend window. */
export enum FriendTab {
  friends,
  requests,
  add,
  blacks,
}

const INK = '#45516b';
const TO_COLLECT = 1;
const COUNTS: Readonly<Record<FriendTab, { text: string; limit: number; count: () => number }>> = {
  [FriendTab.friends]: { text: 'friend_count', limit: FriendLimit.friends, count: () => PBfriend.getFriendNum() },
  [FriendTab.requests]: { text: 'apply_count', limit: FriendLimit.requests, count: () => PBfriend.getApplyNum() },
  [FriendTab.add]: { text: 'friend_count', limit: FriendLimit.friends, count: () => PBfriend.getFriendNum() },
  [FriendTab.blacks]: { text: 'black_count', limit: FriendLimit.blacks, count: () => PBfriend.getBlackNum() },
};

/** Online friends first, then those who left last; among equals the strongest. */
function compare(a: Friend, b: Friend): number {
  if (a.offlineTime === b.offlineTime) return Number(b.zhanli) - Number(a.zhanli);
  if (a.offlineTime <= 0) return -1;
  return b.offlineTime <= 0 ? 1 : b.offlineTime - a.offlineTime;
}

/** Rules about friends. `getOnlineStr` also serves every other list of players. */
export class FriendHelp {
  /** The next rebuild of the friend list keeps its place. */
  static fListUnScroll = false;

  static getFriends(tab: FriendTab): readonly Friend[] {
    switch (tab) {
      case FriendTab.friends:
        return [...PBfriend.getFriends()].sort(compare);
      case FriendTab.requests:
        return PBfriend.getApplyFriends();
      case FriendTab.add:
        return PBfriend.getRecommendFriends();
      default:
        return PBfriend.getBlackFriends();
    }
  }

  /** How many there are in the tab's list, and how many there may be, as markup. */
  static getStrCount(tab: FriendTab): string {
    const { text, limit, count } = COUNTS[tab];
    const numbers = GameUtil.format(Lang.v('friend', 'lb_count'), count(), ConstHelp.getConstNumber(limit));
    return GameUtil.format(Lang.v('friend', text), HtmlText.font(numbers, INK, 0, false, '', INK, 1));
  }

  /** Whether a player is online, or for how long he has been away. 0 stands for online. */
  static getOnlineStr(offlineTime: number): string {
    const seconds = (ServerTime.GetServerTime() - ServerTime.changeTime(offlineTime)) / 1000;
    if (!offlineTime || seconds < 0) return Lang.v('friend', 'online');
    const minutes = Math.ceil(seconds / 60);
    const hours = Math.floor(minutes / 60);
    const days = Math.floor(hours / 24);
    const away = (key: Texts['friend'], count: number) =>
      Lang.v('friend', 'offline') + GameUtil.format(Lang.v('friend', key), count);
    if (days > 0) return away('offline_day', days);
    return hours > 0 ? away('offline_hour', hours) : away('offline_minute', minutes);
  }

  /** The player has asked for this friendship. */
  static isApply({ applyStatus }: Friend): boolean {
    return applyStatus !== 0;
  }

  /** A gift of this friend waits. */
  static isCanGet({ getStatus }: Friend): boolean {
    return getStatus === TO_COLLECT;
  }

  /** This friend has got his gift. */
  static isGive({ sendStatus }: Friend): boolean {
    return sendStatus !== 0;
  }

  static isOnceGiveOrGetRed(): boolean {
    return RedTipMng.getRedStatus(SysId.FRIEND_GIVE);
  }

  static getRed(tab: FriendTab): boolean {
    if (tab === FriendTab.friends) return FriendHelp.isOnceGiveOrGetRed();
    if (tab === FriendTab.requests) return RedTipMng.getRedStatus(SysId.FRIEND_APPLY);
    return tab === FriendTab.add && RedTipMng.getRedStatus(SysId.FRIEND_ADD);
  }
}
