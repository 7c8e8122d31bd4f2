/*
 * Feeds server messages straight into the dungeon's store and checks what the helpers, the room
 * description and the openers make of them. Sending is replaced by a spy, so no test needs a
 * connection, and what was sent can be counted. The store is one shared object, so it is cleared
 * before each test together with the spy's calls, and the texts and tables are filled afresh.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../core/data/testing';
import { NetSocket } from '../../../core/net/NetSocket';
import { ServerTime } from '../../../core/time/ServerTime';
import { create } from '../../../proto';
import { dungeonRoom } from './dungeonRoom';
import { PBqunxiahuicui } from './PBqunxiahuicui';
import { QunXiaHuiCui } from './QunXiaHuiCui';
import { buyTry, currentChapter } from './QunxiaHelp';

/**
 * One spy serves the whole file; it swallows the commands and records them.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockImplementation(() => {});

beforeEach(() => {
  // The count of sent commands in a later test would otherwise include those of earlier ones.
  sent.mockClear();
  PBqunxiahuicui.clear();
  fillLang({ qunxiahuicui: ['buyFull=no more', 'buyTip=for {0}?'] });
  // The fubencl row holds a ladder of two prices, 50 and then 80; the three fubengk rows are the
  // chapters that currentChapter walks through.
  fillTables({
    fubencl: ['id args', '2 105_50,105_80'],
    fubengk: ['id jies', '1 0', '2 0', '3 0'],
  });
  // Fresh mocks start with empty call lists, so the questions of one test do not show up in
  // another.
  UIOpen.FlyWordShow = vi.fn();
  UIOpen.ConfirmShow = vi.fn();
});

// The first call comes before hasBuyCnt is known and asks nothing. Then 0 bought asks for 50, 1
// bought asks for 80, and 2 bought is past the ladder's end and gives the refusal.
it('sells attempts by their ladder, as long as there is one, and none before it knows the price', () => {
  buyTry();
  PBqunxiahuicui.hasBuyCnt = 0;
  buyTry();
  PBqunxiahuicui.hasBuyCnt = 1;
  buyTry();
  PBqunxiahuicui.hasBuyCnt = 2;
  buyTry();
  expect(vi.mocked(UIOpen.ConfirmShow!).mock.calls.map(([question]) => question)).toEqual(['for 50?', 'for 80?']);
  expect(UIOpen.FlyWordShow).toHaveBeenCalledWith('no more');
});

// The room was told 5 for both players, then 5422 raises the player's own count to 6. His seat
// must follow the newer number, the other seat keeps 5, and the empty third seat has none.
it('counts a ride that the player has just bought at his own seat', () => {
  PBrole.rBInfo = create('GC_1001', { rid: 'own' });
  const players = ['own', 'other'].map((rid) => ({ rid, cnt: 5 }));
  PBqunxiahuicui.NDGC_5425(create('GC_5425', { players, leftCnt: 5 }));
  PBqunxiahuicui.NDGC_5422(create('GC_5422', { cnt: 6, hasBuyCnt: 1 }));
  expect(dungeonRoom.seats()?.map((seat) => seat?.left)).toEqual([6, 5, undefined]);
});

it('shows first who can come, unless companions for hire are among them', () => {
  const guests = [
    { rid: 'away', isOnline: false },
    { rid: 'here', isOnline: true },
  ];
  // Returns the ids in the order in which the store keeps them after the message.
  const ask = (invitePlayers: object[]) => {
    PBqunxiahuicui.NDGC_5432(create('GC_5432', { invitePlayers }));
    return PBqunxiahuicui.invitePlayers?.map(({ rid }) => rid);
  };
  expect(ask(guests)).toEqual(['here', 'away']);
  // With one hired companion in the list the order stays as it was sent, even though the first
  // guest is offline.
  expect(ask([...guests, { rid: 'hired', isJx: true }])).toEqual(['away', 'here', 'hired']);
});

// Type 1 comes while no fight is on, and type 0 comes during one; neither may end it. Type 2
// during a fight ends it once.
it('ends the fight of the ride with the captain, and no other', () => {
  const end = vi.fn();
  provide('BattleFlowMng', { gInst: () => ({ end }) } as never);
  const closed = (type: number) => PBqunxiahuicui.NDGC_5448(create('GC_5448', { type }));
  closed(1);
  PBqunxiahuicui.isFighting = true;
  closed(0);
  expect(end).not.toHaveBeenCalled();
  closed(2);
  expect(end).toHaveBeenCalledTimes(1);
});

it('enters no ride that may have ended while the line was broken', () => {
  const open = vi.spyOn(QunXiaHuiCui.prototype, 'open').mockImplementation(() => {});
  // The ride expires 600 seconds from now, so the first create opens it. Once the line has broken,
  // the same ride no longer counts, although its time is not up.
  PBqunxiahuicui.NDGC_5436(create('GC_5436', { expireTs: ServerTime.GetServerTimeSec() + 600 }));
  QunXiaHuiCui.create();
  PBqunxiahuicui.lineBroke();
  QunXiaHuiCui.create();
  expect(open).toHaveBeenCalledTimes(1);
});

// The same answer has two effects: after renew it just updates the store, after askStatus it opens
// the room. The order matters, since the first half must show that nothing opens.
it('leads to the room who wants to go there, and nobody who is inside when the line breaks', () => {
  UIOpen.QunxiaTeamShow = vi.fn();
  const inRoom = create('GC_5431', { curState: 2 });
  PBqunxiahuicui.renew();
  PBqunxiahuicui.NDGC_5431(inRoom);
  expect(UIOpen.QunxiaTeamShow).not.toHaveBeenCalled();
  PBqunxiahuicui.askStatus();
  PBqunxiahuicui.NDGC_5431(inRoom);
  expect(UIOpen.QunxiaTeamShow).toHaveBeenCalledTimes(1);
});

// Being sent away is kept in the store as the exit type, and choosing a chapter lifts it;
// otherwise a newly opened room would count as over at once.
it('closes the rooms for who is sent away, until he chooses a chapter again', () => {
  PBqunxiahuicui.NDGC_5446(create('GC_5446', { type: 5 }));
  expect(dungeonRoom.isOver?.()).toBe(true);
  PBqunxiahuicui.choose(1);
  expect(dungeonRoom.isOver?.()).toBe(false);
});

// The 5425 between the visits stands for the answer to the first request. Both requests for room 7
// must reach the socket as 5428.
it('asks again for a room in which the player has been already', () => {
  for (let visit = 0; visit < 2; visit++) {
    PBqunxiahuicui.askJoinTeam('7');
    PBqunxiahuicui.NDGC_5425(create('GC_5425', {}));
  }
  expect(sent.mock.calls.filter(([command]) => command === 5428)).toHaveLength(2);
});

// With chapter 1 done the next is 2. With all three done there is no fourth, so the last one
// remains current.
it('goes on with the first chapter that is left, and stays at the last', () => {
  PBqunxiahuicui.passIds = [1];
  expect(currentChapter()).toBe(2);
  PBqunxiahuicui.passIds = [1, 2, 3];
  expect(currentChapter()).toBe(3);
});
