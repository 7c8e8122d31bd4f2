/*
 * Checks that the rank window opens for the requested list alone, by feeding the store four
 * answers in a row.
 */
import { expect, test, vi } from 'vitest';
import { addOpeners } from '../../../core/data/registry/openers';
import { NetSocket } from '../../../core/net/NetSocket';
import { runSequel } from '../../../core/net/then';
import { create } from '../../../proto';
import { PBjianghubigwar as store } from './PBjianghubigwar';

const RANKS = 5504;

test('the first places, which come by themselves during the war, are not the list that the player has asked for', () => {
  vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
  const open = vi.fn();
  addOpeners({ JiangHuBigRankShow: open });
  store.reqRankList();
  // The two unasked messages leave the request waiting, the third opens the window, and the fourth
  // finds nobody waiting any more, hence 0, 0, 1, 1.
  const opened = [false, false, true, true].map((ifReq) => {
    const message = create('GC_5504', { ifReq });
    store.NDGC_5504(message);
    runSequel(RANKS, message);
    return open.mock.calls.length;
  });
  expect(opened).toEqual([0, 0, 1, 1]);
});
