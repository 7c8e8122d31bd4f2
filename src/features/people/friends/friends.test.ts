/*
 * Checks the friend state in PBfriend and what FriendHelp derives from it, without a server or a
 * window. Sending and the flying message are replaced by mocks, so a test sees both what would go
 * out and what the player would be told. Answers of the server are played by calling the NDGC
 * methods with built messages. PBfriend is shared by all tests, so it is cleared before each one
 * together with the recorded calls.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../core/data/testing';
import { NetSocket } from '../../../core/net/NetSocket';
import { ServerTime } from '../../../core/time/ServerTime';
import { clock } from '../../../engine';
import { create, type Friend } from '../../../proto';
import { FriendHelp, FriendTab } from '../../../state/friends/FriendHelp';
import { PBfriend } from '../../../state/friends/PBfriend';

const NOW = 1_700_000_000;
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const fly = vi.fn();
const friend = (rid: string, more: Partial<Friend> = {}) => create('Friend', { rid, ...more });

beforeEach(() => {
  // Low limits that the tests can reach: two friends (11), 50 on the black list (13) and three
  // gifts received (14).
  fillTables({ const: ['id args', '11 2', '13 50', '14 3'] });
  fillLang({
    friend: [
      'online=在线',
      'offline=离线',
      'offline_minute={0}分钟',
      'offline_hour={0}小时',
      'offline_day={0}天以上',
      'pop_friend_max=满了',
      'pop_get_max=领够了',
      'black_count=黑名单数量:{0}',
      'lb_count={0}/{1}',
    ],
  });
  UIOpen.FlyWordShow = fly;
  // The server time is set in milliseconds, while NOW counts seconds.
  ServerTime.SetServerTime(NOW * 1000);
  PBfriend.clear();
  sent.mockClear();
  fly.mockClear();
});

// Minutes are rounded up before the unit is chosen, hours are rounded down. So 61 s give 2
// minutes, 3541 s give 60 minutes and thus 1 hour, and 86341 s give 1440 minutes and thus a day.
// The row with -10 is a time ahead of the server's clock.
it.each([
  [0, '在线'],
  [-10, '在线'],
  [1, '离线1分钟'],
  [60, '离线1分钟'],
  [61, '离线2分钟'],
  [59 * 60, '离线59分钟'],
  [59 * 60 + 1, '离线1小时'],
  [(23 * 60 + 59) * 60, '离线23小时'],
  [(23 * 60 + 59) * 60 + 1, '离线1天以上'],
])('says where somebody is who left %i s ago', (seconds, text) => {
  // 0 means that somebody is online, so it is passed on as it is and not turned into a moment. The
  // same moment must give the same text in seconds and in milliseconds.
  const left = seconds === 0 ? 0 : NOW - seconds;
  expect([FriendHelp.getOnlineStr(left), FriendHelp.getOnlineStr(left * 1000)]).toEqual([text, text]);
});

it('lists who is online by power, then who left last', () => {
  // Power is a text but has to be compared as a number: as texts, '20' would come before '3' and
  // the two who left together would change places.
  PBfriend.friends = [
    friend('long gone', { offlineTime: NOW - 900, zhanli: '9' }),
    friend('weak', { zhanli: '1' }),
    friend('just gone', { offlineTime: NOW - 5, zhanli: '3' }),
    friend('strong', { zhanli: '80' }),
    friend('stronger, just gone', { offlineTime: NOW - 5, zhanli: '20' }),
  ];
  const order = FriendHelp.getFriends(FriendTab.friends).map(({ rid }) => rid);
  expect(order).toEqual(['strong', 'weak', 'stronger, just gone', 'just gone', 'long gone']);
});

it('refuses on its own what the limits forbid', () => {
  PBfriend.friends = [friend('1'), friend('2')];
  PBfriend.receiveCount = 3;
  PBfriend.applyById('3', 0);
  PBfriend.onceGet();
  expect([sent.mock.calls, fly.mock.calls.flat()]).toEqual([[], ['满了', '领够了']]);
  // One below the limit of three, so this request has to go out.
  PBfriend.receiveCount = 2;
  PBfriend.getGiveById('1');
  expect(sent).toHaveBeenCalledWith(2116, { rid: '1' });
});

it('moves people between its lists as the server tells', () => {
  PBfriend.applyFriends = [friend('1'), friend('2')];
  // An id that isn't on the list must not disturb the others.
  PBfriend.NDGC_2105(create('GC_2105', { rids: ['1', 'nobody'] }));
  // Makes 1 a friend first, so that the empty friend list below shows that the black list took him
  // out.
  PBfriend.NDGC_2112(create('GC_2112', { friend: friend('1') }));
  PBfriend.NDGC_2109(create('GC_2109', { rid: '1', black: friend('1') }));
  const rids = (list: readonly Friend[]) => list.map(({ rid }) => rid);
  expect([rids(PBfriend.applyFriends), PBfriend.friends, rids(PBfriend.blackFriends)]).toEqual([['2'], [], ['1']]);
  expect(FriendHelp.getStrCount(FriendTab.blacks)).toMatch(/^黑名单数量:<font .*>1\/50<\/font>$/);
});

it('lets the player ask for others again when the time is over, also after a log-out', () => {
  PBfriend.NDGC_2101(create('GC_2101', { refreshCd: 3 }));
  const pass = (seconds: number) => {
    for (let i = 0; i < seconds; i++) clock.step(1000);
  };
  pass(2);
  expect(PBfriend.refreshCd).toBe(1);
  // Five seconds with only one left: the count has to stop at 0 and not go below.
  pass(5);
  expect(PBfriend.refreshCd).toBe(0);
  PBfriend.NDGC_2101(create('GC_2101', { refreshCd: 3 }));
  // If the old count went on after the log-out, 1 would be left after two seconds.
  PBfriend.clear();
  pass(2);
  expect(PBfriend.refreshCd).toBe(0);
});
