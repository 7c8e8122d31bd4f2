/*
 * Checks which touches become requests and which are held back, by comparing what is called with
 * what the fake server receives. Answers are played by calling `Unanswered.end` directly, and time
 * passes only through `clock.step`. The book of open requests is static; a login empties it of
 * questions, and of reports too if the role is another one.
 */
import { expect, it, vi } from 'vitest';
import { clock } from '../../engine';
import { TipEnum } from '../../proto';
import { Store } from '../data/Store';
import { NetSocket } from './NetSocket';
import { report, reportEach, request, requestEach, requestLast, requestOne } from './request';
import { TestServer } from './testingServer';
import { Unanswered } from './Unanswered';

vi.spyOn(console, 'log').mockImplementation(() => {});

class Nets extends Store {
  robbed = 0;
  readonly loot = request(3325, 'svrId', 'rid', 'id');
  readonly rob = () => this.robbed++;
}

it('sends its arguments as the named fields', () => {
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
  new Nets().loot(1, 'a', 7);
  expect(sent.mock.calls).toEqual([[3325, { svrId: 1, rid: 'a', id: 7 }]]);
  sent.mockRestore();
});

/** Connects, and logs a role in. */
function logIn(rid: string): TestServer {
  const server = new TestServer();
  NetSocket.gInst().connect('ws://server', null, null);
  server.open();
  // Ends the wait for the login and repeats open reports if the role is the same as before, so the
  // returned server may have received commands already.
  Unanswered.end(1001, { rid });
  return server;
}

// Nothing is answered here, so all that went out stays open. In the second row the repeated 2
// equals the last request and is held back, while the final 1 differs from it and goes out,
// although an earlier 1 is open.
it.each<[what: string, send: (id: number) => void, ids: readonly number[], sent: readonly number[]]>([
  ['what costs something', request(4106, 'id'), [1, 2, 1, 2], [1, 2]],
  ['a page that is looked at again', requestLast(4106, 'id'), [1, 2, 2, 1], [1, 2, 1]],
  ['a fight', requestOne(4106, 'id'), [1, 2], [1]],
  ['a fight that has no answer of its own', requestOne(3783, 'seatId'), [1, 2], [1]],
  ['a shot', requestEach(4106, 'id'), [1, 1], [1, 1]],
  ['a story that is over', report(4292, 'id'), [1, 1], [1]],
  ['a score', reportEach(4702, 'point'), [7, 7], [7, 7]],
])('sends as often as it should until the answer comes: %s', (what, send, ids, sent) => {
  const server = logIn(what);
  for (const id of ids) send(id);
  const asked = server.received.filter(({ cmd }) => cmd !== 1015);
  // The second byte of the data is the value of the first field, as long as the number is small.
  expect(asked.map(({ data }) => data[1])).toEqual(sent);
});

it.each<[what: string, isOver: boolean, ...messages: readonly Parameters<typeof Unanswered.end>[]]>([
  ['the answer', true, [4106]],
  ['a new login', true, [1001]],
  ['a refusal', true, [1005, { type: TipEnum.FLOWORD }]],
  ["somebody's luck, told to all", false, [1005, { type: TipEnum.CHAT }]],
  ['a reward', false, [1005, { type: TipEnum.REWARD }]],
  ['a sign of life', false, [1015]],
  ['the answer to something else', false, [4107]],
])('after %s the same may be asked again: %s', (_, isOver, ...messages) => {
  const server = logIn('a');
  const feed = request(4106, 'id');
  report(4292, { id: 1 });
  feed(1);
  // Gives 1015 a question to answer. It was asked at the same moment as the feed, which has waited
  // 0 of the 10,000 needed and stays open.
  Unanswered.beat();
  for (const message of messages) Unanswered.end(...message);
  feed(1);
  expect(server.commands.filter((command) => command === 4106)).toHaveLength(isOver ? 2 : 1);
});

it('lets a fight that has no answer of its own begin again when the server has answered something else', () => {
  const server = logIn('challenger');
  const challenge = requestOne(3783, 'seatId');
  const look = request(4106, 'id');
  for (const act of [() => challenge(1), () => look(1), () => challenge(2)]) act();
  // The challenge went out before the question that is answered here, so it counts as heard and no
  // longer blocks the next.
  Unanswered.end(4106);
  challenge(2);
  expect(server.commands).toEqual([3783, 4106, 3783]);
});

it('counts a refusal for the oldest question, and soon lets what else was refused be asked again', () => {
  const server = logIn('refused');
  const [ignored, feed] = [request(4106, 'id'), request(4107, 'id')];
  ignored(1);
  clock.step(100);
  feed(1);
  // Takes 4106 out as the oldest. 4107 was asked 100 later and stays open, so a heartbeat with a
  // patience of 0 goes out.
  Unanswered.end(1005, { type: TipEnum.FLOWORD });
  feed(1);
  expect(server.commands).toEqual([4106, 4107, 1015]);
  clock.step(100);
  feed(2);
  // Ends what was asked before the heartbeat, so 1 may go out again; 2 was asked after it and is
  // still held back.
  Unanswered.end(1015);
  feed(1);
  feed(2);
  expect(server.commands.slice(3)).toEqual([4107, 4107]);
});

it('knows by the answer to a later question that a report has been heard', () => {
  const server = logIn('walker');
  const [walks, feed] = [reportEach(5010, 'posX'), request(4106, 'id')];
  walks(1);
  feed(1);
  walks(2);
  // Only the first walk stands before the answered question; the second may not have been heard
  // and is told again.
  Unanswered.end(4106);
  server.close();
  expect(logIn('walker').received.map(({ data }) => data[1])).toEqual([2]);
});

it('lets the next fight begin when one has been lost, of which the server says no more', () => {
  const server = logIn('fighter');
  const fight = requestOne(5833, 'id');
  fight(1);
  fight(2);
  Unanswered.end(1801);
  fight(2);
  expect(server.received.map(({ data }) => data[1])).toEqual([1, 2]);
});

it('may be asked again when the server has long been silent about it, but is there', () => {
  const server = logIn('patient');
  const feed = request(4106, 'id');
  feed(1);
  clock.step(10_000);
  // The wait has reached the limit of 10,000, but this touch only sends a heartbeat; its answer
  // then frees the request.
  feed(1);
  expect(server.commands).toEqual([4106, 1015]);
  Unanswered.end(1015);
  feed(1);
  expect(server.commands).toEqual([4106, 1015, 4106]);
});

it('tells after the next login what the server has not heard, in its order, and to nobody else', () => {
  const [storyEnds, seen, scores] = [report(4292, 'id'), report(4246, 'id'), reportEach(4702, 'point')];
  let server = logIn('a');
  storyEnds(1);
  seen(3);
  Unanswered.end(4292);
  server.close();
  // The line is closed, so nothing goes out, but the score stays in the book behind 4246 and
  // follows it after the login.
  scores(7);

  server = logIn('a');
  expect(server.commands).toEqual([4246, 4702]);
  clock.step(10_000);
  Unanswered.beat();
  Unanswered.end(1015);
  expect(logIn('a').commands).toEqual([]);

  scores(7);
  // The change of role discards the open score for good, so the return of the first role finds
  // nothing to tell.
  expect(logIn('b').commands).toEqual([]);
  expect(logIn('a').commands).toEqual([]);
});

it('tells nothing before the server knows of whom', () => {
  logIn('a');
  const server = new TestServer();
  NetSocket.gInst().connect('ws://server', null, null);
  server.open();
  report(4292, { id: 1 });
  Unanswered.beat();
  // Before the login an answered heartbeat doesn't prove that the report was heard, since it was
  // never sent; it has to stay in the book.
  Unanswered.end(1015);
  expect(server.commands).toEqual([1015]);
  Unanswered.end(1001, { rid: 'a' });
  expect(server.commands).toEqual([1015, 4292]);
});

it('belongs to its store after a log-out, too', () => {
  const nets = new Nets();
  nets.rob();
  nets.clear();
  // A function that `clear` had tied to another object would leave the count of this store at 0.
  nets.rob();
  expect(nets.robbed).toBe(1);
});
