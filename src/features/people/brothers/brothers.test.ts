/*
 * Checks the rules of PBjieyi and the dialogue lines of the ceremony without a server. Messages
 * are built with `create` and handed straight to the store's handlers, after which its getters and
 * fields are compared. The tables, the clock and the player's identity are set anew before each
 * test, because the store is one object shared by all of them.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillTables } from '../../../core/data/testing';
import { NetSocket } from '../../../core/net/NetSocket';
import { ServerTime } from '../../../core/time/ServerTime';
import { create } from '../../../proto';
import { CeremonyTalk, ceremonyLines } from './ceremonyLines';
import { PBjieyi } from './PBjieyi';

/**
 * Far above the 100,000 from which PBjieyi reads a time as server time, so `NOW + 5` is kept while
 * 600 counts from now.
 */
const NOW = 1_700_000_000;
const OWN = '7';
vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);

/**
 * The `<` in the name shows whether it gets escaped. Without a type the person is a guest.
 */
const person = (rid: string, type = 2) => create('YISHI_ROOM_INFO', { rid, type, roleName: `${rid}<` });
const room = (fields: Parameters<typeof create<'GC_5400'>>[1]) => PBjieyi.NDGC_5400(create('GC_5400', fields));

beforeEach(() => {
  // Group 1 is the opening with four lines. Group 3 is the toast, whose first two lines are
  // alternatives.
  fillTables({
    jieyijq: ['id bianzu content', '1 1 立誓{0}', '2 1 二', '3 1 三', '4 1 四', '5 3 敬', '6 3 贺', '7 3 干'],
    xiake: ['id moxingid'],
  });
  UIOpen.FlyWordShow = vi.fn();
  vi.spyOn(PBrole, 'isSelf').mockImplementation((rid) => rid === OWN);
  vi.spyOn(PBrole, 'getName').mockReturnValue('我');
  ServerTime.SetServerTime(NOW * 1000);
  PBjieyi.clear();
});

it('keeps of a room what a later message leaves out', () => {
  room({ data: [person('1', 1), person('2')], jingJiuCnt: 3, dybkCnt: 1, jingJiuCd: 0 });
  // Empty data and a count of -1 mean "unchanged", but a `dybkCnt` of 0 is a real value and
  // replaces the 1. The wait of 20 becomes `NOW + 20`.
  room({ data: [], jingJiuCnt: -1, dybkCnt: 0, jingJiuCd: 20 });
  expect(PBjieyi.msg_GC_5400).toMatchObject({ jingJiuCnt: 3, dybkCnt: 0, jingJiuCd: NOW + 20 });
  expect(PBjieyi.getPlayerData()).toHaveLength(1);
  PBjieyi.enterRunRoom();
  expect(PBjieyi.getPlayerData()).toEqual([]);
});

it('puts the player first among the guests', () => {
  // 'b' is a sworn brother and drops out; the other guests keep their order behind the player.
  room({ data: [person('a'), person('b', 1), person(OWN), person('c')] });
  expect(PBjieyi.getGuanZData().map(({ rid }) => rid)).toEqual([OWN, 'a', 'c']);
});

it.each([
  { time: 600, state: 0, end: NOW + 600 },
  { time: 0, state: 0, end: NOW },
  { time: NOW + 5, state: 0, end: NOW + 5 },
  { time: 600, state: 2, end: 0 },
])('ends a ceremony of $time in state $state at $end', ({ time, state, end }) => {
  PBjieyi.NDGC_5397(create('GC_5397', { state, time }));
  expect(PBjieyi.endTime).toBe(end);
});

it('offers friends who are not in the group yet, and knows its leader', () => {
  const member = (rid: string, isCaptain = false) => create('JIEYI_TEAM_DATA', { rid, isCaptain });
  // The player belongs to the group but isn't its captain, so `isLeader` stays false. Friend '1'
  // is a member already and isn't offered.
  PBjieyi.NDGC_5395(create('GC_5395', { data: [member('1', true), member(OWN)] }));
  PBjieyi.NDGC_5396(create('GC_5396', { data: [member('1'), member('2')] }));
  PBjieyi.checkLeader();
  expect([PBjieyi.getOnLineFriend().map(({ rid }) => rid), PBjieyi.isLeader]).toEqual([['2'], false]);
});

it('lets all brothers speak in turn, and the player the rest', () => {
  // Three brothers take the first three of four lines. Index 3 finds no member and falls to the
  // player, and since three is odd, his name stands on the right.
  const lines = ceremonyLines(CeremonyTalk.opening, [person('a', 1), person(OWN, 1), person('b', 1)], true);
  expect(lines.map(({ talkName, nameLeft }) => `${talkName}${nameLeft ? '' : ' right'}`)).toEqual([
    'a<',
    '7<',
    'b<',
    '我 right',
  ]);
  // Names are text in the markup of a line.
  expect(lines[0]?.content).toMatch(/^立誓<font [^>]*>a&lt;<\/font>、/);
});

it.each([
  [true, '贺干'],
  [false, '敬干'],
])('begins the toast of a brother (%s) with his own words', (isSworn, texts) => {
  // From 敬, 贺, 干 a brother loses index 0 and a guest index 1.
  const lines = ceremonyLines(CeremonyTalk.toast, [], isSworn);
  expect(lines.map(({ content }) => content).join('')).toBe(texts);
});
