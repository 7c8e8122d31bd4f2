import { expect, it, vi } from 'vitest';
import { Store } from '../data/Store';
import { NetSocket } from './NetSocket';
import { request } from './request';

class Nets extends Store {
  robbed = 0;
  readonly loot = request(3325, 'svrId', 'rid', 'id');
  readonly rob = () => this.robbed++;
}

it('sends its arguments as the named fields', () => {
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
  new Nets().loot(1, 'a', 7);
  expect(sent.mock.calls).toEqual([[3325, { svrId: 1, rid: 'a', id: 7 }]]);
});

it('belongs to its store after a log-out, too', () => {
  const nets = new Nets();
  nets.rob();
  nets.clear();
  nets.rob();
  expect(nets.robbed).toBe(1);
});
