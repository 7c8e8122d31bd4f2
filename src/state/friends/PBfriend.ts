/*
 * Keeps four lists of players and changes them as the server's messages arrive. The request
 * methods alter no list themselves; some check a limit first and show a short text instead of
 * sending. Handlers then replace a list, filter role ids out of it, append to it or write a status
 * into its entries. When a relation changes, the player card is told as well. A timer counts down
 * the wait for new recommendations, and it is stopped by the next 2101 and by `clear`.
 */
import { ConstHelp } from '../../core/data/ConstHelp';
import { use } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { request, requestLast, requestOne } from '../../core/net/request';
import { sayOf } from '../../core/text/sayOf';
import { TimerMgr } from '../../core/time/TimerMgr';
import { PlayerRelation } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import type {
  Friend,
  GC_2101,
  GC_2102,
  GC_2103,
  GC_2104,
  GC_2105,
  GC_2106,
  GC_2107,
  GC_2108,
  GC_2109,
  GC_2110,
  GC_2111,
  GC_2112,
  GC_2113,
  GC_2114,
  GC_2116,
  GC_2117,
} from '../../proto';
import { FriendLimit } from './FriendLimit';

/** All commands of the friends that views follow. */
export const FRIEND_COMMANDS = [
  2101, 2102, 2103, 2104, 2105, 2106, 2107, 2108, 2109, 2110, 2111, 2112, 2113, 2114, 2116, 2117, 2119,
] as const;

/** Stands for all requests. */
const ALL = '-1';
const SECOND = 1000;
const DONE = 1;
/**
 * A gift can be collected while `getStatus` is 1, so writing 2 makes `FriendHelp.isCanGet` false.
 */
const COLLECTED = 2;

const fly = sayOf('friend');
const limit = (row: number) => ConstHelp.getConstNumber(row);
/**
 * Builds a new array and leaves the old one untouched; role ids that aren't in the list are
 * ignored.
 */
const without = (list: readonly Friend[], rids: readonly string[]) => list.filter(({ rid }) => !rids.includes(rid));

/** An open player card shows the new relation. */
function tellCard(rid: string, relation: PlayerRelation): void {
  use('PBroleSys')?.playerInfoVo?.changeFriendState(rid, relation);
}

/** The player's friends, who wants to be one, whom the server recommends, and the black list. */
export const PBfriend = new (class PBfriend extends Store {
  friends: Friend[] = [];
  applyFriends: Friend[] = [];
  recommendFriends: Friend[] = [];
  blackFriends: Friend[] = [];
  /** Seconds until the player may ask for other recommendations. */
  refreshCd = 0;
  /** Gifts of friends collected today. */
  receiveCount = 0;
  /**
   * Handle of the countdown, kept so that it can be stopped; 0 before the first one starts.
   */
  private timer = 0;

  // ---- requests ----

  /** Without `refresh` the server repeats what it recommended before. */
  lookRecommends(refresh = false): void {
    requestLast(2101, { type: Number(refresh) });
  }

  applyById(rid: string, sid: number): void {
    // Counts the friends loaded so far: with a limit of 50, the 50th friend blocks further
    // applications. Before 2107 has filled the list the count is 0.
    if (this.getFriendNum() >= limit(FriendLimit.friends)) fly('pop_friend_max');
    else request(2102, { rid, sid });
  }

  /** Finds a player; his card opens. */
  applyByName(roleName: string): void {
    if (roleName) request(2103, { roleName });
    else fly('pop_input_name');
  }

  readonly lookApplys = request(2104);

  agreeById(rid = ALL): void {
    request(2105, { rid });
  }

  refuseById(rid = ALL): void {
    request(2106, { rid });
  }

  readonly lookFriends = request(2107);
  readonly deleteById = request(2108, 'rid');
  readonly blackById = request(2109, 'rid');
  readonly lookBlacks = request(2110);
  readonly noBlackById = request(2111, 'rid');
  readonly giveById = request(2113, 'rid');
  /** Gives to every friend. */
  readonly onceGive = request(2114);

  getGiveById(rid: string): void {
    if (this.mayCollect()) request(2116, { rid });
  }

  /** Collects what any friend gave. */
  onceGet(): void {
    if (this.mayCollect()) request(2117, {});
  }

  readonly fight = requestOne(2119, 'rid');

  // ---- the lists ----

  getFriends(): readonly Friend[] {
    return this.friends;
  }

  getFriendNum(): number {
    return this.friends.length;
  }

  getApplyFriends(): readonly Friend[] {
    return this.applyFriends;
  }

  getApplyNum(): number {
    return this.applyFriends.length;
  }

  getRecommendFriends(): readonly Friend[] {
    return this.recommendFriends;
  }

  getBlackFriends(): readonly Friend[] {
    return this.blackFriends;
  }

  getBlackNum(): number {
    return this.blackFriends.length;
  }

  /** How many gifts the player may still collect today. */
  canGetNumJL(): number {
    // With a limit of 30 and 28 collected, 2 are left. The result isn't clamped, which is why
    // `mayCollect` tests for more than 0.
    return limit(FriendLimit.gifts) - this.receiveCount;
  }

  // ---- what the server sends ----

  NDGC_2101({ friend, refreshCd }: GC_2101): void {
    this.recommendFriends = friend;
    this.refreshCd = refreshCd;
    // The old countdown has to stop even if the new wait is 0. Two running at once would take two
    // seconds off `refreshCd` per second.
    TimerMgr.RemoveTimer(this.timer);
    // Rounded up so that a fraction gets its own step: 2.5 gives 3 steps, through 1.5 and 0.5 to
    // 0.
    if (refreshCd > 0) this.timer = TimerMgr.AddTimer(SECOND, Math.ceil(refreshCd), this, this.countDown);
  }

  NDGC_2102({ rid }: GC_2102): void {
    fly('pop_apply_suc');
    // The player stays among the recommendations, only marked as asked.
    this.mark(this.recommendFriends, [rid], { applyStatus: DONE });
  }

  NDGC_2103({ rid, sid }: GC_2103): void {
    use('PBroleSys')?.openPlayerInfo(rid, SysId.FRIEND, sid);
  }

  NDGC_2104({ friend }: GC_2104): void {
    this.applyFriends = friend;
  }

  NDGC_2105({ rids }: GC_2105): void {
    fly('pop_add_suc');
    // Only the applications shrink here; a new friend enters `friends` through 2112.
    this.applyFriends = without(this.applyFriends, rids);
  }

  NDGC_2106({ rids }: GC_2106): void {
    fly('pop_refuse_suc');
    this.applyFriends = without(this.applyFriends, rids);
  }

  NDGC_2107({ friend, receiveCount }: GC_2107): void {
    this.friends = friend;
    this.receiveCount = receiveCount;
  }

  /** `zm` says that the player himself ended the friendship. */
  NDGC_2108({ rid, zm }: GC_2108): void {
    // Only the text depends on `zm`: the list and the card are updated whoever ended the
    // friendship.
    if (zm) fly('pop_delete_suc');
    this.friends = without(this.friends, [rid]);
    tellCard(rid, PlayerRelation.DEFAULT);
  }

  NDGC_2109({ rid, black }: GC_2109): void {
    fly('pop_black_suc');
    this.friends = without(this.friends, [rid]);
    this.recommendFriends = without(this.recommendFriends, [rid]);
    // The entry may be absent; then the player only leaves the other two lists.
    if (black) this.blackFriends = [...this.blackFriends, black];
    tellCard(rid, PlayerRelation.BLACK);
  }

  NDGC_2110({ friend }: GC_2110): void {
    this.blackFriends = friend;
  }

  NDGC_2111({ rid }: GC_2111): void {
    fly('pop_no_black_suc');
    this.blackFriends = without(this.blackFriends, [rid]);
    tellCard(rid, PlayerRelation.DEFAULT);
  }

  NDGC_2112({ friend }: GC_2112): void {
    if (!friend) return;
    this.friends = [...this.friends, friend];
    tellCard(friend.rid, PlayerRelation.FRIEND);
  }

  NDGC_2113({ rid }: GC_2113): void {
    this.markGiven([rid]);
  }

  NDGC_2114({ rids }: GC_2114): void {
    this.markGiven(rids);
  }

  NDGC_2116({ rid, receiveCount }: GC_2116): void {
    this.markCollected([rid], receiveCount);
  }

  NDGC_2117({ rids, receiveCount }: GC_2117): void {
    this.markCollected(rids, receiveCount);
  }

  override clear(): void {
    // Stopped first, while `timer` still holds the handle; if the base class resets the field, the
    // countdown could no longer be reached.
    TimerMgr.RemoveTimer(this.timer);
    super.clear();
  }

  /**
   * More than a test: a refusal also tells the player, so call it only when he really tries to
   * collect.
   */
  private mayCollect(): boolean {
    const may = this.canGetNumJL() > 0;
    if (!may) fly('pop_get_max');
    return may;
  }

  private markGiven(rids: readonly string[]): void {
    fly('pop_gift_suc');
    this.mark(this.friends, rids, { sendStatus: DONE });
  }

  private markCollected(rids: readonly string[], receiveCount: number): void {
    fly('pop_get_suc');
    this.mark(this.friends, rids, { getStatus: COLLECTED });
    // The server sends the new total, not an increase: 3 before and 5 in the message leaves 5.
    this.receiveCount = receiveCount;
  }

  /**
   * Writes into the entries themselves, so the array stays the same one. Role ids without an entry
   * are skipped.
   */
  private mark(list: readonly Friend[], rids: readonly string[], change: Partial<Friend>): void {
    for (const friend of list) if (rids.includes(friend.rid)) Object.assign(friend, change);
  }

  private countDown(): void {
    // The lower bound matters for fractions: 0.5 would otherwise end at -0.5.
    this.refreshCd = Math.max(0, this.refreshCd - 1);
  }
})();
