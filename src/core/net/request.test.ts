import { expect, it, vi } from 'vitest';
import { Store } from '../data/Store';
import { NetSocket } from './NetSocket';
import { request, requestOnce } from './request';
import { Unanswered } from './Unanswered';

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

it('asks for nothing twice while the answer is on its way', () => {
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockClear();
  const feed = requestOnce(4106, 'id');
  for (const id of [1, 1, 2]) feed(id);
  expect(sent).toHaveBeenCalledTimes(2);
  Unanswered.end(4106);
  feed(1);
  expect(sent).toHaveBeenCalledTimes(3);
});

it('belongs to its store after a log-out, too', () => {
  const nets = new Nets();
  nets.rob();
  nets.clear();
  nets.rob();
  expect(nets.robbed).toBe(1);
});
