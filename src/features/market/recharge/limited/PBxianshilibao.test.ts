/*
 * Checks which pack PBxianshilibao puts on the icon, when it offers a pack by itself and that it
 * can be switched off. The server's messages are handed straight to the handlers, the clock is a
 * mock, and the opening of tips is replaced by a spy.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { stub } from '../../../../core/data/testing';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { ServerTime } from '../../../../core/time/ServerTime';
import { ReachTarget } from '../../../../framework/ReachTarget';
import { create } from '../../../../proto';
import { EnterTipHelp } from '../../../../state/EnterTipHelp';
import { PBxianshilibao } from './PBxianshilibao';

const NOW = 1_800_000_000;
const time = vi.spyOn(ServerTime, 'GetServerTimeSec');
const offer = vi.fn();
stub(EnterTipHelp, { open: offer });

/**
 * Time is given as seconds left from NOW.
 */
const pack = (lbId: number, left: number, state = 1, popup = true) => ({ lbId, expire: NOW + left, state, popup });
const all = (...infos: ReturnType<typeof pack>[]) => PBxianshilibao.NDGC_5271(create('GC_5271', { infos }));
const one = (info: ReturnType<typeof pack>) => PBxianshilibao.NDGC_5272(create('GC_5272', { lbId: info.lbId, info }));

// Store, spy and clock are shared by the tests, and the first test moves the clock.
beforeEach(() => {
  PBxianshilibao.clear();
  offer.mockClear();
  time.mockReturnValue(NOW);
});

test('the pack that ends first has the icon, until it ends or is finished', () => {
  all(pack(1, 60), pack(2, 30), pack(3, 10, 3));
  expect([PBxianshilibao.getIcon()?.lbId, PBxianshilibao.getIconRed()]).toEqual([2, false]);
  // Pack 2 ends in this very second and already counts as over.
  time.mockReturnValue(NOW + 30);
  one(pack(1, 60, 2));
  expect([PBxianshilibao.getIcon()?.lbId, PBxianshilibao.getIconRed()]).toEqual([1, true]);
  time.mockReturnValue(NOW + 90);
  expect(PBxianshilibao.getIcon()?.lbId, 'paid and not claimed').toBe(1);
  one(pack(1, 60, 3));
  expect(PBxianshilibao.getIcon()).toBeNull();
});

test('offers itself once for a list, and for each new pack that asks for it', () => {
  all(pack(1, 60), pack(2, 30));
  // Holds for one call, so just the next list is kept from offering its pack.
  vi.spyOn(ReachTarget, 'checkExist').mockReturnValueOnce(true);
  all(pack(1, 60));
  // Pack 1 is already known and pack 4 doesn't ask for a popup, so of these three only pack 5 is
  // offered.
  one(pack(1, 60));
  one(pack(4, 60, 0, false));
  one(pack(5, 90));
  expect(offer.mock.calls).toEqual([
    [9, 2],
    [9, 5],
  ]);
});

test('builds without recharge hear nothing of packs', () => {
  VexGlobal.iosNoChongzhi = true;
  all(pack(1, 60));
  one(pack(2, 60));
  // Set back before the check, so that a failed expectation doesn't leave it on.
  VexGlobal.iosNoChongzhi = false;
  expect([PBxianshilibao.list, offer.mock.calls]).toEqual([[], []]);
});
