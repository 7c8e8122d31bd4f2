/*
 * Drives the one shared socket object against a fake server and checks its queue, its status and
 * its log. The object and the flags of `NetResend` outlive a test, so a new connection before each
 * one empties the queue and the byte buffer. Raw frames go in through the server and come out
 * through `waiting()` or `getMsg()`.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { pack, unpack } from '../../proto';
import { GameUtil } from '../text/GameUtil';
import { NetResend } from './NetResend';
import { CnnStatus, NetSocket } from './NetSocket';
import { framed, frameOf, TestServer } from './testingServer';

const net = NetSocket.gInst();
const results = vi.fn();
const log = vi.spyOn(console, 'log').mockImplementation(() => {});
vi.spyOn(console, 'error').mockImplementation(() => {});
let server: TestServer;

const reply = (id: number, str = '') => frameOf('GC_0', { id, str });
/**
 * Replies travel under command 0 and are told apart by the id inside; other envelopes show their
 * command.
 */
const waiting = () => net.arrProto.map(({ cmd, data }) => (cmd === 0 ? unpack('GC_0', data).id : cmd));
const logged = () => log.mock.calls.map((line) => line.join(' '));

function joined(...parts: readonly Uint8Array[]): Uint8Array {
  return new Uint8Array(parts.flatMap((part) => [...part]));
}

beforeEach(() => {
  server = new TestServer();
  results.mockClear();
  net.connect('ws://server', null, results);
  server.open();
  log.mockClear();
});

it('reports what becomes of a connection', () => {
  expect(server.urls).toEqual(['ws://server/websocket']);
  expect([results.mock.calls, net.cnnStatus, NetSocket.isBreaking()]).toEqual([[[1]], CnnStatus.open, false]);
  server.close();
  expect([results.mock.calls.length, net.cnnStatus, net.isConnectServer]).toEqual([1, CnnStatus.closed, false]);

  // A failure before the line opens reports 0 and leaves the count at 1. The second attempt raises
  // it to 2, and opening sets it back to 0.
  net.connectByStoreIp(null, results);
  server.fail();
  expect([results.mock.lastCall, net.cnnStatus, net.reconcount]).toEqual([[0], CnnStatus.none, 1]);
  net.connectByStoreIp(null, results);
  server.open();
  expect(net.reconcount).toBe(0);

  results.mockClear();
  server.fail();
  expect([results.mock.calls.length, net.cnnStatus]).toEqual([0, CnnStatus.closed]);
});

it('joins split frames and separates joined ones', () => {
  const third = reply(3);
  // The cut falls within the four bytes of the length, so not even the size of the third frame is
  // known yet.
  server.send(joined(reply(1), reply(2), third.subarray(0, 3)));
  expect(waiting()).toEqual([1, 2]);
  for (const byte of third.subarray(3)) server.send(Uint8Array.of(byte));
  expect(waiting()).toEqual([1, 2, 3]);
});

it('keeps received bytes apart from those that follow', () => {
  // Both texts have five letters, so a buffer that was used again would show `other` in the first
  // envelope.
  server.send(reply(1, 'first'));
  server.send(reply(2, 'other'));
  expect(unpack('GC_0', net.getMsg()!.data).str).toBe('first');
});

it('skips a body that cannot be read', () => {
  server.send(joined(framed(Uint8Array.of(0xff, 0xff, 0xff)), framed(new Uint8Array()), reply(1)));
  expect(waiting()).toEqual([1]);
});

it('skips messages whose number only newer clients know, and logs each number once', () => {
  // The socket object remembers logged numbers beyond a reconnection, so a second test with this
  // number would find no line.
  const unknown = framed(pack('CMsg', { cmd: 99_999, data: new Uint8Array() }));
  server.send(joined(unknown, reply(1), unknown));
  expect(waiting()).toEqual([1]);
  expect(logged().filter((line) => line.includes('99999'))).toHaveLength(1);
});

it.each([-4, -1, 16 * 1024 * 1024 + 1])('drops the connection on a length of %i', (length) => {
  // The envelope before the broken length stays in the queue until the next connection empties it;
  // the one behind is lost.
  server.send(joined(reply(1), framed(new Uint8Array(1), length), reply(2)));
  expect([waiting(), net.cnnStatus, server.closed]).toEqual([[1], CnnStatus.closed, 1]);
  net.connectByStoreIp(null, null);
  server.open();
  server.send(reply(3));
  expect(waiting()).toEqual([3]);
});

it('hands out a long queue at once and a short one piece by piece', () => {
  const drains = (count: number) => {
    for (let id = 1; id <= count; id++) server.send(reply(id));
    return Array.from({ length: count }, () => {
      net.getMsg();
      return net.forceFlush;
    });
  };
  expect(drains(3)).toEqual([false, false, false]);
  // The count is taken before an envelope leaves: 8, 7 and 6 exceed the backlog of 5 and switch
  // the flag on, 5 to 2 leave it on, and 1 switches it off.
  expect(drains(8)).toEqual([true, true, true, true, true, true, true, false]);
  expect(net.getMsg()).toBeNull();
});

it('sends a request in its envelope', () => {
  NetSocket.sendMsg(1206, {});
  NetSocket.sendMsg(1, { gmStr: 'god' });
  expect(server.received.map(({ cmd, data }) => [cmd, data.length])).toEqual([
    [1206, 0],
    [1, 5],
  ]);
  expect(logged()).toEqual(['发送消息===》 1206', '发送消息===》 1']);
});

it('drops requests without a connection, but remembers the one of an opening view', () => {
  // The status stays open although the socket is gone, and only this case logs. After the reset
  // below the request is dropped silently, but it was stored before the status was looked at.
  net.cleanSocket();
  NetSocket.sendMsg(1206, {});
  expect(logged()).toEqual(['网络没连接，发送个毛的数据;']);
  net.ResetCnnStatus();
  NetResend.uiAddStatus = 1;
  NetSocket.sendMsg(1205, {});
  expect([server.received, logged().length]).toEqual([[], 1]);
  net.connectByStoreIp(null, null);
  server.open();
  NetResend.ResAskMsg();
  expect(server.commands).toEqual([1205]);
});

it('marks a guide step that waits for its answer', () => {
  NetResend.newGuideCmdStt = 1;
  NetSocket.sendMsg(4242, { step: 1, openid: 'a' });
  expect(NetResend.newGuideCmdStt).toBe(1);
  NetSocket.sendMsg(1206, {});
  expect(NetResend.newGuideCmdStt).toBe(2);
  server.send(reply(1));
  expect(NetResend.newGuideCmdStt).toBe(0);
});

it('shows no secret in a dump', () => {
  GameUtil.printProto = true;
  NetSocket.sendMsg(1001, { account: 'me', authkey: 'key', openid: 'me', pid: '7' });
  GameUtil.printProto = false;
  expect(logged().at(-1)).toBe('message >>  1001,{"account":"***","authkey":"***","openid":"***","pid":"7"}');
});

it('reads text messages through the hook of the host', () => {
  server.sendText('x');
  // `Uint8Array.from` copies the bytes into a buffer of their own; that of a small Node `Buffer`
  // may hold foreign bytes as well.
  vi.stubGlobal('zfbbase64ToArrayBuffer', (text: string) => Uint8Array.from(Buffer.from(text, 'base64')).buffer);
  server.sendText(Buffer.from(reply(5)).toString('base64'));
  vi.unstubAllGlobals();
  expect(waiting()).toEqual([5]);
});
