/*
 * Drives LoginMng from the start to the login message without a network. Web requests take their
 * answers from a queue, the socket's connect and sendMsg are replaced by spies, and each test
 * plays the server through the callback that connect received. Time passes only by clock.step, so
 * retries and limits can be checked to the millisecond. LoginMng keeps its state in static fields,
 * which is why every test ends with stopRetry.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { SecondPart } from '../core/boot/SecondPart';
import { addOpeners } from '../core/data/registry/openers';
import { fillLang, fillTables } from '../core/data/testing';
import { VexGlobal } from '../core/host/VexGlobal';
import { NetResend } from '../core/net/NetResend';
import { NetSocket } from '../core/net/NetSocket';
import { clock, headlessPlatform, usePlatform } from '../engine';
import { AccountHelp } from './AccountHelp';
import { LoginMng } from './LoginMng';
import { ServerHelp } from './ServerHelp';
import './session/HostBridge';

/**
 * One server whose status is 1 unless given; 4 is the closed one.
 */
const servers = (status = 1) => JSON.stringify({ list: [{ id: 1, sid: 's1', ip: 'game:1', status }] });
const LoginShow = vi.fn();
const FlyWordShow = vi.fn();
const sendMsg = vi.spyOn(NetSocket, 'sendMsg').mockImplementation(() => {});
const connect = vi.spyOn(NetSocket.gInst(), 'connect').mockImplementation(() => {});
/**
 * Used up from the front, one for each request. 'failed' reports a failed request, and an empty
 * queue leaves the request without any answer.
 */
let answers: string[];
let asked: string[];

/** What the socket tells the login: 1 connected, 0 failed. */
function socketSays(result: 0 | 1): void {
  // The third argument of the latest connect is the callback from LoginMng.reach, so after a retry
  // this speaks for the new attempt.
  (connect.mock.lastCall![2] as (result: number) => void)(result);
}

beforeEach(() => {
  const surroundings = headlessPlatform();
  asked = [];
  answers = [];
  usePlatform({
    ...surroundings,
    http: ({ url }, done) => {
      asked.push(url);
      const answer = answers.shift();
      if (answer !== undefined) done(answer !== 'failed', answer);
    },
  });
  // REQUEST_SL_BY_BG together with LOGIN_IP makes Start ask for the server list instead of
  // entering at once.
  Object.assign(VexGlobal, {
    LOGIN_IP: 'http://login/',
    OPENID: 'achi',
    REQUEST_SL_BY_BG: true,
    PID: '',
    ACCOUNT_PID: '',
  });
  // With consent not needed and an OPENID set, nothing stands in the way of a direct login. Tests
  // take away one condition at a time.
  Object.assign(VexGlobal, { USERAGREE_NONEED: true, NET_CHANNEL: false, IS_DEBUG_LOGIN: false });
  fillTables({ chaozuo: ['id leix'] });
  addOpeners({ LoginShow, FlyWordShow });
  fillLang({ serverinfo: ['ljfwqsb=连不上'] });
});

afterEach(() => {
  // Removes the pending timer and outdates callbacks still on their way, which could otherwise
  // reach into the next test.
  LoginMng.stopRetry();
  vi.clearAllMocks();
});

it('goes straight to the last used server and logs in there', () => {
  answers = ['failed', servers()];
  LoginMng.Start();
  expect(connect).not.toHaveBeenCalled();
  // The first request failed, so the second goes out after RETRY_AFTER, 5000 ms.
  clock.step(5000);
  expect(connect.mock.lastCall![0]).toBe('ws://game:1');
  // Plays a flag left over from an earlier account, which logIn has to clear before it sends the
  // login.
  NetResend.autoConn = true;
  socketSays(1);
  expect(NetResend.autoConn).toBe(false);
  expect(sendMsg.mock.lastCall).toMatchObject([1001, { account: 's1-achi', pf: 1, pid: '0', openid: 'achi' }]);
});

it.each([
  ['the server is closed', { answer: servers(4), settings: {} }],
  ['consent is missing', { answer: servers(), settings: { USERAGREE_NONEED: false } }],
  ['nobody is known', { answer: servers(), settings: { OPENID: '' } }],
])('shows the login view when %s', (_why, { answer, settings }) => {
  Object.assign(VexGlobal, settings);
  answers = [answer];
  LoginMng.Start();
  expect([LoginShow.mock.calls.length, connect.mock.calls.length]).toEqual([1, 0]);
});

// EnterGame uses up the permission that Start gave, so a second call shows the view although the
// same server is still open.
it('leads past the login view once for each start', () => {
  answers = [servers()];
  LoginMng.Start();
  LoginMng.EnterGame();
  expect([connect.mock.calls.length, LoginShow.mock.calls.length]).toEqual([1, 1]);
});

it('connects when the screens are there, unless the player has left meanwhile', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The first load of the screens fails and the next succeeds, so the connection has to wait for
  // the second.
  const fetch = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({});
  SecondPart.fetch = fetch;
  ServerHelp.setList(servers());
  LoginMng.connect(ServerHelp.GetSelectServer()!);
  // Outdates the first attempt while it still waits for the screens; its callback then finds
  // another question number and does nothing.
  LoginMng.stopRetry();
  LoginMng.connect('ws://other:2', 'guest');
  await Promise.resolve();
  expect(connect).not.toHaveBeenCalled();
  await vi.waitFor(() => {
    // Every poll moves the test clock on by a second, and promises can settle between polls.
    clock.step(1000);
    expect(connect.mock.calls.map(([address]) => address)).toEqual(['ws://other:2']);
  });
  expect(fetch).toHaveBeenCalledTimes(2);
});

it('tries a failed connection again until the player does something else', () => {
  ServerHelp.setList(servers());
  LoginMng.connect(ServerHelp.GetSelectServer()!);
  socketSays(0);
  clock.step(5000);
  expect(connect).toHaveBeenCalledTimes(2);
  socketSays(0);
  LoginMng.stopRetry();
  clock.step(20_000);
  expect(connect).toHaveBeenCalledTimes(2);
});

it.each([
  ['is down', () => socketSays(0)],
  ['is silent', () => clock.step(10_000)],
  [
    'never answers the login',
    () => {
      // Being connected is not enough: logIn starts a limit of its own for the answer to the
      // login.
      socketSays(1);
      clock.step(10_000);
    },
  ],
])('says so when the server %s, and tries again', (_, happens) => {
  ServerHelp.setList(servers());
  LoginMng.connect(ServerHelp.GetSelectServer()!);
  happens();
  expect(FlyWordShow.mock.calls).toEqual([['连不上']]);
  clock.step(5000);
  expect(connect).toHaveBeenCalledTimes(2);
});

it('gives a server that answers late more time with each attempt', () => {
  ServerHelp.setList(servers());
  LoginMng.connect(ServerHelp.GetSelectServer()!);
  // Each unanswered login adds 10 s for the next attempt, up to 30 s: 10, 20, 30 and again 30.
  for (const patience of [10_000, 20_000, 30_000, 30_000]) {
    socketSays(1);
    clock.step(patience - 100);
    expect(FlyWordShow).not.toHaveBeenCalled();
    clock.step(100);
    expect(FlyWordShow).toHaveBeenCalledOnce();
    FlyWordShow.mockClear();
    // Lets the retry after 5 s connect again, so that the next socketSays has a new callback to
    // call.
    clock.step(5000);
  }
});

it('tells the player to wait while nobody answers', () => {
  const told = (result: 0 | 1) => {
    ServerHelp.setList(servers());
    LoginMng.connect(ServerHelp.GetSelectServer()!);
    socketSays(result);
    // Both results start the 3 s anew, so nothing is told at 2900 ms, but it is at 3100.
    clock.step(2900);
    const early = LoadingBig.showConnectTxt;
    clock.step(200);
    return [early, LoadingBig.showConnectTxt];
  };
  expect([told(0), told(1)]).toEqual([
    [false, true],
    [false, true],
  ]);
  LoginMng.stopRetry();
  expect(LoadingBig.showConnectTxt).toBe(false);
});

it('creates the role under the account that logged in', () => {
  Object.assign(VexGlobal, { IS_DEBUG_LOGIN: true, DEBUG_LOGIN_SRVID: 't9' });
  AccountHelp.login('typed');
  AccountHelp.createRole('岑半灯', 1000002);
  expect(sendMsg.mock.lastCall).toMatchObject([1004, { account: 't9-typed', roleName: '岑半灯', xiakeId: 1000002 }]);
  expect(AccountHelp.clsAccount).toBe('typed');
  // An empty account sends nothing: the count stays at two, the login and the role.
  AccountHelp.login('');
  expect(sendMsg).toHaveBeenCalledTimes(2);
});
