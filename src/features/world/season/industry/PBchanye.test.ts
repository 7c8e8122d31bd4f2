/*
 * Checks how PBchanye turns taps and server answers into requests and opened views. Answers are
 * fed straight to the NDGC_ handlers, while the socket, the clock and the openers are mocks, so
 * nothing leaves the test. The store is one shared object and is cleared before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { addOpeners } from '../../../../core/data/registry/openers';
import { fillTables } from '../../../../core/data/testing';
import { NetSocket } from '../../../../core/net/NetSocket';
import { runSequel } from '../../../../core/net/then';
import { ServerTime } from '../../../../core/time/ServerTime';
import { create } from '../../../../proto';
import { PBchanye } from './PBchanye';

const NOW = 1_700_000_000;
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
vi.spyOn(ServerTime, 'GetServerTimeSec').mockReturnValue(NOW);
const opened = { SaijiChanyeInfoShow: vi.fn(), SaijiChanyeLevyShow: vi.fn(), JiangHuPlusGoldShow: vi.fn() };

beforeEach(() => {
  // Forgets the calls but keeps the return values, so the time stays NOW.
  vi.clearAllMocks();
  PBchanye.clear();
  addOpeners(opened);
  // The levy test meets this 3 with its zhenShouCnt of 3.
  fillTables({ s2jianghuconst: ['id args', '57 3'] });
});

/**
 * start only has to be above 0; cur decides whether the hour is full.
 */
const own = (cur: number) => create('NormalOccupy', { id: 102, start: NOW - 9000, cur });

it('a tap collects a full hour at once, and opens the industry before', () => {
  PBchanye.NDGC_5831(create('GC_5831', { normalOccupy: [own(NOW - 3599)] }));
  PBchanye.openChanyeInfo(102);
  expect(opened.SaijiChanyeInfoShow).toHaveBeenCalledWith(102);
  expect(sent).not.toHaveBeenCalled();
  // One second more makes 3600, a full hour. The entry has the same id, so it overwrites the one
  // from 5831.
  PBchanye.NDGC_5837(create('GC_5837', { normalOccupy: [own(NOW - 3600)] }));
  PBchanye.openChanyeInfo(102);
  expect(sent.mock.calls).toEqual([[5837, { chanyeId: 102 }]]);
  expect(opened.SaijiChanyeInfoShow).toHaveBeenCalledTimes(1);
});

it('a levy that has ended is collected and shown by the same tap', () => {
  // No output waits at 104, so the tap sends the collection and still goes on to open the levy
  // view.
  const update = create('ZhenShou', { id: 104, gid: '7', endTime: NOW - 1 });
  PBchanye.NDGC_5835(create('GC_5835', { update, zhenShouCnt: 3 }));
  PBchanye.openChanyeInfo(104);
  expect(sent.mock.calls).toEqual([[5836, { chanyeId: 104, gid: '7', type: 1 }]]);
  expect(opened.SaijiChanyeLevyShow).toHaveBeenCalledWith(104);
  expect(PBchanye.isZsFullLimit()).toBe(true);
});

it('only the answer to a tap opens a mine; a refresh says nothing of the own site', () => {
  const page = (reqType: number, myPageId: number) =>
    create('GC_5839', { cityId: 27, reqType, myPageId, siteInfo: [] });
  PBchanye.NDGC_5839(page(0, 4));
  expect(opened.JiangHuPlusGoldShow).not.toHaveBeenCalled();
  PBchanye.reqGoldData(27);
  PBchanye.NDGC_5839(page(0, 4));
  // Runs what reqGoldData left waiting for 5839; the handler itself opens nothing.
  runSequel(5839, page(0, 4));
  // A refresh (3) carries myPageId 0, yet site 4 must remain the player's own.
  PBchanye.NDGC_5839(page(3, 0));
  expect(opened.JiangHuPlusGoldShow).toHaveBeenCalledTimes(1);
  expect(PBchanye.getMyGoldSite()).toMatchObject({ isMy: true, siteId: 4 });
});
