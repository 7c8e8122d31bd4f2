/*
 * Checks how PBlianxupay digests an answer from the server: which day it opens on, and whether it
 * offers itself, shows the view or stays quiet. The answers are fed straight into its handler,
 * while the opener, the login offer and the socket are replaced by mocks.
 */
import { expect, test, vi } from 'vitest';
import { addOpeners } from '../../../../core/data/registry/openers';
import { stub } from '../../../../core/data/testing';
import { NetSocket } from '../../../../core/net/NetSocket';
import { create } from '../../../../proto';
import { EnterTipHelp } from '../../../../state/EnterTipHelp';
import { PBlianxupay } from './PBlianxupay';

const [offer, show] = [vi.fn(), vi.fn()];
stub(EnterTipHelp, { open: offer });
addOpeners({ LianXuPayViewShow: show });
vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);

/** A day for each pair of states: bought, and reward (1 waits, 2 taken). */
function answer(...days: readonly (readonly [bought: number, reward: number])[]): void {
  const seriesDaysInfo = days.map(([rechargeStatus, rewardStatus], index) => ({
    day: index + 1,
    rechargeStatus,
    rewardStatus,
  }));
  PBlianxupay.NDGC_5481(create('GC_5481', { pop: 0, phash: 1, seriesDaysInfo }));
}

test('opens on the first day with something to do, else on the last one', () => {
  const days = [
    [
      [1, 2],
      [0, 0],
    ],
    [
      [1, 1],
      [0, 0],
    ],
    [
      [1, 2],
      [1, 2],
      [1, 2],
    ],
  ] as const;
  const opened = days.map((list) => {
    answer(...list);
    return [PBlianxupay.getNowDay(), PBlianxupay.getExpNum()];
  });
  expect(opened).toEqual([
    [2, 1],
    [1, 1],
    [3, 3],
  ]);
});

test('offers itself at the first login only, and shows when the player asks', () => {
  // The store is shared by the tests, and the one above has already used up the login offer, so
  // both flag and mock are reset. The empty answer must not use it up again, and the flag has to
  // survive clear().
  PBlianxupay.loginTip = true;
  offer.mockClear();
  answer();
  answer([0, 0]);
  PBlianxupay.clear();
  answer([0, 0]);
  expect([offer.mock.calls, show.mock.calls]).toEqual([[[16]], []]);
  PBlianxupay.reqData();
  // Only the first of these answers belongs to the request; the second must not open the view
  // again.
  answer([0, 0]);
  answer([0, 0]);
  expect(show.mock.calls.length).toBe(1);
});
