/*
 * Checks when rewards of a cleared level are handed to the flying display, with a spy in place of
 * its opener.
 */
import { expect, it, vi } from 'vitest';
import { addOpeners } from '../../../core/data/registry/openers';
import { PBsgame } from './PBsgame';

it('lets rewards fly over the screen when no victory waits to show them', () => {
  const fly = vi.fn();
  addOpeners({ GoodsFlyOneShowAll: fly });
  PBsgame.awaitsRewards = true;
  PBsgame.NDGC_5492({ level: 1, rew: '105_0_20' });
  expect(fly).not.toHaveBeenCalled();
  PBsgame.awaitsRewards = false;
  PBsgame.NDGC_5492({ level: 2, rew: '105_0_30,106_0_5' });
  // What the server has known already brings nothing.
  PBsgame.NDGC_5492({ level: 0, rew: '' });
  // One call in all: both rewards of level 2 come together, and those of level 1 never do.
  expect(fly.mock.calls).toEqual([[[expect.objectContaining({ num: 30 }), expect.objectContaining({ num: 5 })]]]);
});
