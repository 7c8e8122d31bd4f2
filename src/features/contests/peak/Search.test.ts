/*
 * Checks that Search sends both of its requests again in a second round, with the socket stubbed
 * and the clock stepped by hand.
 */
import { expect, test, vi } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { NetSocket } from '../../../core/net/NetSocket';
import { clock } from '../../../engine';
import { Search } from './Search';

test('who gives a search up and begins anew is looked for again', () => {
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
  fillTables({ peak_cont: ['id args', '8 60'] });
  const search = new Search(vi.fn(), vi.fn());
  for (let round = 0; round < 2; round++) {
    search.start();
    // This passes the 3000 ms after which Search asks, so 4557 goes out before cancel sends 4560.
    clock.step(4000);
    search.cancel();
  }
  expect(sent.mock.calls.map(([command]) => command)).toEqual([4557, 4560, 4557, 4560]);
});
