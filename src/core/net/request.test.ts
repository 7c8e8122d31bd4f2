import { expect, it, vi } from 'vitest';
import { TipEnum } from '../../proto';
import { Store } from '../data/Store';
import { NetSocket } from './NetSocket';
import { request } from './request';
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
  const feed = request(4106, 'id');
  for (const id of [1, 2, 2]) feed(id);
  expect(sent).toHaveBeenCalledTimes(2);
  for (let answers = 0; answers < 2; answers++) Unanswered.end(4106);
  feed(2);
  expect(sent).toHaveBeenCalledTimes(3);
});

it.each<[what: string, isOver: boolean, ...message: Parameters<typeof Unanswered.end>]>([
  ['a refusal', true, 1005, { type: TipEnum.FLOWORD }],
  ['a new login', true, 1001],
  ["somebody's luck, told to all", false, 1005, { type: TipEnum.CHAT }],
  ['a reward', false, 1005, { type: TipEnum.REWARD }],
  ['the answer to a heartbeat from before', false, 1015],
])('after %s the same may be asked again: %s', (_, isOver, ...message) => {
  Unanswered.end(1001);
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockClear();
  const feed = request(4106, 'id');
  feed(1);
  Unanswered.end(...message);
  feed(1);
  expect(sent).toHaveBeenCalledTimes(isOver ? 2 : 1);
});

it('may be asked again when a later heartbeat is answered, and it is not', () => {
  Unanswered.end(1001);
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockClear();
  const feed = request(4106, 'id');
  Unanswered.beat();
  feed(1);
  Unanswered.beat();
  for (let answers = 0; answers < 2; answers++) {
    Unanswered.end(1015);
    feed(1);
  }
  expect(sent.mock.calls.filter(([command]) => command === 4106)).toHaveLength(2);
});

it('belongs to its store after a log-out, too', () => {
  const nets = new Nets();
  nets.rob();
  nets.clear();
  nets.rob();
  expect(nets.robbed).toBe(1);
});
