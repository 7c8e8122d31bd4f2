/*
 * Drives the reconnection watchdog through lost, silent and refused connections and checks when it
 * connects anew, asks the player or logs out. The socket is the real `NetSocket`, joined to a
 * `TestServer` whose platform also supplies the time. Role, account, scene and view state are
 * plain objects that tests change directly. Time moves through `pass`, which ticks the watchdog as
 * the game would. Socket and watchdog are single instances shared by the tests, so their state is
 * put back before each one.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { addOpeners } from '../../core/data/registry/openers';
import { stub } from '../../core/data/testing';
import { VexGlobal } from '../../core/host/VexGlobal';
import { NetResend } from '../../core/net/NetResend';
import { CnnStatus, NetSocket } from '../../core/net/NetSocket';
import { frameOf, TestServer } from '../../core/net/testingServer';
import { SceneLoadType, SceneType } from '../../defs/GameEnum';
import { clock, platform } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { Confirm } from '../../ui/prompts/Confirm';
import { AccountHelp } from '../AccountHelp';
import { PBroleSys } from '../PBroleSys';
import { ReConnectMng } from './ReConnectMng';
import { Session } from './Session';

const net = NetSocket.gInst();
const watchdog = ReConnectMng.gInst();
const role = { rBInfo: {} as object | null, loginSuc: true, isCreateRole: false };
const roleSys = { errorMsg: false, loginOtherTips: '' };
const account = { clsAccount: 'me', needForceUpdate: false, login: vi.fn() };
const confirm = { isCallCon: false, istipserverstop: false, tipBreakTime: 0 };
const scenes = {
  activityScene: null as { sceneType: SceneType; ShowByUIChange: () => void } | null,
  loadType: SceneLoadType.runtime_,
};
/**
 * The stubbed views return this object for any layer name, so a test shows the login view by
 * putting the same object into `views.top`.
 */
const loginView = {};
const views = {
  top: null as object | null,
  getLayerCount: () => 0,
  gCLayer: () => views.top,
  getLayerByName: () => loginView,
};
let answer: (retry: number) => void = () => {};
/**
 * Plays the reconnection question: it notes that the question is open and since when, but answers
 * nothing by itself. A test calls `answer` with 1 to retry or 0 to go back, which closes the
 * question before the callback runs.
 */
const ask = vi.fn((_caller: object, callback: (retry: number) => void) => {
  confirm.isCallCon = true;
  confirm.tipBreakTime = platform.now();
  answer = (retry) => {
    confirm.isCallCon = false;
    callback.call(watchdog, retry);
  };
});
addOpeners({ ReConnectShow: ask });
stub(PBrole, role);
stub(PBroleSys, roleSys);
stub(AccountHelp, account);
stub(Confirm, confirm);
stub(SceneMng, { gInst: () => scenes });
stub(UILayerMng, { gInst: () => views });
/**
 * Log-outs are counted, not carried out, so the state stays as the test arranged it.
 */
const loginOut = vi.spyOn(Session, 'loginOut').mockImplementation(() => {});
const log = vi.spyOn(console, 'log').mockImplementation(() => {});
vi.spyOn(console, 'warn').mockImplementation(() => {});
let server: TestServer;

/** Lets time pass, with a tick every half second. */
function pass(seconds: number): void {
  for (let half = 0; half < seconds * 2; half++) {
    // Platform time and timers move on before the check, so the watchdog sees the state at the end
    // of the half second.
    server.platform.runFrame(500);
    clock.step(500);
    watchdog.check();
  }
}

/** The connection is refused again and again. */
function failTimes(count: number): void {
  for (let i = 0; i < count; i++) {
    server.fail();
    // Three seconds outlast the two-second pause between attempts, so the next attempt is under
    // way before the next refusal.
    pass(3);
  }
}

beforeEach(() => {
  server = new TestServer();
  net.connect('ws://server', null, null);
  server.open();
  Object.assign(role, { rBInfo: {}, loginSuc: true });
  Object.assign(roleSys, { errorMsg: false, loginOtherTips: '' });
  Object.assign(confirm, { isCallCon: false, istipserverstop: false });
  Object.assign(scenes, {
    activityScene: { sceneType: SceneType.Manor, ShowByUIChange: () => {} },
    loadType: SceneLoadType.runtime_,
  });
  Object.assign(NetResend, { autoConn: false, autoConn_Count: 0, newGuideCmdStt: 0 });
  // Private state of the shared watchdog: negative infinity puts the last attempt so far back that
  // no pause is pending.
  Object.assign(watchdog, { attemptedAt: Number.NEGATIVE_INFINITY, shortLines: 0 });
  views.top = null;
  VexGlobal.IS_APP = true;
  // Lets the watchdog see the open connection once before the test starts. The mocks are cleared
  // after that, so calls made during the set-up don't count.
  watchdog.check();
  for (const mock of [ask, account.login, loginOut, log]) mock.mockClear();
});

describe('silence', () => {
  it('is broken by a heartbeat every ten seconds while the server answers', () => {
    // Ten seconds exactly are not enough; the heartbeat goes out with the next half-second tick.
    // Each answer starts the count again, so the whole run lasts 41.5 s, well past the 25 s limit,
    // and nothing is closed.
    pass(10);
    expect(server.commands).toEqual([]);
    for (let i = 0; i < 3; i++) {
      pass(0.5);
      net.heardServer();
      pass(10);
    }
    expect(server.commands).toEqual([1015, 1015, 1015]);
    expect(server.closed).toBe(0);
  });

  it.each([
    { IS_APP: true, limit: 25 },
    { IS_APP: false, limit: 75 },
  ])('ends a connection after $limit s and makes a new one', ({ IS_APP, limit }) => {
    VexGlobal.IS_APP = IS_APP;
    // At the limit itself the connection still stands, and the silence has brought one heartbeat,
    // not one every ten seconds. The next tick closes it, and a new one follows within another
    // second.
    pass(limit);
    expect([server.closed, server.commands]).toEqual([0, [1015]]);
    pass(0.5);
    expect([server.closed, server.urls.length]).toEqual([1, 1]);
    pass(1);
    expect([server.urls.length, NetResend.autoConn]).toEqual([2, true]);
    server.open();
    expect(account.login).toHaveBeenCalledWith('me');
  });

  it('of a phone that slept ends nothing when the server answers', () => {
    // Ten minutes pass in one frame without a tick. Such a jump must not count as silence of the
    // server, so a heartbeat goes out first and its answer keeps the connection.
    server.platform.runFrame(600_000);
    pass(2);
    expect([server.closed, server.commands]).toEqual([0, [1015]]);
    net.heardServer();
    pass(5);
    expect([server.closed, server.urls.length]).toEqual([0, 1]);
  });

  it('ends nothing before the login', () => {
    role.rBInfo = null;
    // Forty seconds would be beyond the app's limit of 25 if a role were present.
    pass(40);
    expect(server.closed).toBe(0);
  });
});

describe('a closed connection', () => {
  it.each([0.5, 5, 15])('that breaks %s s after each login comes back with pauses, a word and an end', (holds) => {
    const tell = vi.fn();
    addOpeners({ FlyWordShow: tell });
    for (let i = 0; i < 60; i++) {
      server.close();
      pass(3);
      server.open();
      // The count of attempts is set back as if the login had succeeded, so it can't be what ends
      // the series; the watchdog has to notice the short-lived connections themselves.
      NetResend.autoConn_Count = 0;
      pass(holds);
    }
    // Ten addresses are the first connection and nine new ones. After that the question stays open
    // unanswered, so the remaining rounds connect no more.
    expect([server.urls.length, tell.mock.calls.length, ask.mock.calls.length]).toEqual([10, 2, 1]);
    watchdog.stop();
  });

  it('comes back at once, then every two seconds, then by the player', () => {
    server.close();
    watchdog.check();
    expect(server.urls.length).toBe(2);
    // The attempt made at once is the first of `autoConn_Max`, and each refusal here brings one
    // more. The refusal after the last attempt brings the question instead.
    failTimes(NetResend.autoConn_Max - 1);
    expect([server.urls.length, ask.mock.calls.length]).toEqual([1 + NetResend.autoConn_Max, 0]);
    failTimes(1);
    expect([server.urls.length, ask.mock.calls.length]).toEqual([1 + NetResend.autoConn_Max, 1]);
    expect(NetResend.autoConn).toBe(false);
    pass(10);
    expect(ask).toHaveBeenCalledOnce();
  });

  it('is not waited for without end, nor without a word', () => {
    const tell = vi.fn();
    addOpeners({ FlyWordShow: tell });
    // The server neither accepts nor refuses, so every attempt has to run out by itself. The
    // player gets a word within four seconds and the question within a minute.
    server.close();
    pass(4);
    expect(tell).toHaveBeenCalledOnce();
    pass(56);
    expect([server.urls.length, ask.mock.calls.length]).toEqual([1 + NetResend.autoConn_Max, 1]);
  });

  it('is made anew when the server takes the next one, but answers no login', () => {
    server.close();
    watchdog.check();
    server.open();
    // The new line is open and the login was sent, but the mocked login never gets an answer.
    // After 9 s the watchdog still waits; by 13 s it has made another connection.
    pass(9);
    expect([server.urls.length, account.login.mock.calls.length]).toEqual([2, 1]);
    pass(4);
    expect(server.urls.length).toBe(3);
  });

  it('waits for the messages that came before the end', () => {
    server.send(frameOf('GC_1005', { type: 9, content: 'elsewhere' }));
    server.close();
    watchdog.check();
    // A message still in the queue may tell why the line ended, so nothing is decided until it has
    // been taken out. No store runs here, so the test sets `loginOtherTips` by hand, and the
    // player is asked instead of being reconnected.
    expect([net.cnnStatus, net.arrProto.length]).toEqual([CnnStatus.closed, 1]);
    net.getMsg();
    roleSys.loginOtherTips = 'elsewhere';
    watchdog.check();
    expect([server.urls.length, ask.mock.calls.length]).toEqual([1, 1]);
  });

  it.each([
    ['a snapshot that did not match', () => Object.assign(roleSys, { errorMsg: true })],
    ['a guide step without an answer', () => Object.assign(NetResend, { newGuideCmdStt: 2 })],
    ['a hidden page', () => Object.assign(platform, { isHidden: () => true })],
  ])('asks the player after %s', (_reason, prepare) => {
    server.close();
    prepare();
    watchdog.check();
    expect([server.urls.length, ask.mock.calls.length]).toEqual([1, 1]);
  });

  it('asks nobody on the login view', () => {
    views.top = loginView;
    // Anywhere else this flag would bring up the question, as the cases above show.
    roleSys.errorMsg = true;
    server.close();
    watchdog.check();
    expect([ask.mock.calls.length, role.loginSuc]).toEqual([0, false]);
  });
});

it('leaves no automatic reconnection pending that was given up', () => {
  server.close();
  watchdog.check();
  server.fail();
  watchdog.check();
  // The second attempt is pending here, waiting for its two seconds. With the login view on top it
  // must be given up, and the flag cleared with it.
  expect(NetResend.autoConn).toBe(true);
  views.top = loginView;
  pass(2);
  expect([server.urls.length, NetResend.autoConn]).toEqual([2, false]);

  confirm.istipserverstop = true;
  net.breakOff();
  watchdog.check();
  expect([server.urls.length, NetResend.autoConn]).toEqual([2, false]);
});

it.each([
  ['a silent connection was dropped', () => pass(16)],
  [
    'a second attempt is due',
    () => {
      server.close();
      watchdog.check();
      server.fail();
      watchdog.check();
    },
  ],
  ['the close was not seen yet', () => server.close()],
])('brings no account back after a log-out, when %s', (_when, loseConnection) => {
  loseConnection();
  // Taken before the log-out, since the cases have made different numbers of connections by then.
  // Five seconds are longer than the pause before a pending attempt, so one that survived would
  // show.
  const { length } = server.urls;
  net.cleanSocket();
  watchdog.stop();
  role.rBInfo = scenes.activityScene = null;
  pass(5);
  expect([server.urls.length, NetResend.autoConn]).toEqual([length, false]);
});

it('decides after three seconds without any connection, except in a battle', () => {
  scenes.activityScene!.sceneType = SceneType.Battle;
  net.ResetCnnStatus();
  pass(5);
  expect(server.urls.length).toBe(1);
  scenes.activityScene!.sceneType = SceneType.Manor;
  // The five seconds in battle don't count: three more pass without a connection, and the fourth
  // brings it.
  pass(3);
  expect(server.urls.length).toBe(1);
  pass(1);
  expect(server.urls.length).toBe(2);
});

describe('the answer of the player', () => {
  beforeEach(() => {
    // Rules out the automatic attempt, so these tests begin with the question already open and one
    // connection made.
    roleSys.errorMsg = true;
    server.close();
    watchdog.check();
  });

  it('connects and logs in again', () => {
    answer(1);
    expect([server.urls.length, role.isCreateRole]).toEqual([2, true]);
    server.open();
    expect(account.login).toHaveBeenCalledWith('me');
    expect(log.mock.calls).toContainEqual(['断线重连成功！！']);
  });

  it('holds as long as a slow line needs, but not without end', () => {
    // The set-up has already asked once. After the retry, 9 s pass quietly; by 11 s the question
    // returns, and no second connection is made without the player.
    ask.mockClear();
    answer(1);
    pass(9);
    expect([server.urls.length, ask.mock.calls.length]).toEqual([2, 0]);
    pass(2);
    expect([server.urls.length, ask.mock.calls.length]).toEqual([2, 1]);
  });

  it('logs out after five attempts in vain', () => {
    for (let attempt = 1; attempt <= 5; attempt++) {
      // Checked at the start of each round, so the first four failures must bring back the
      // question and only the fifth may log out.
      expect(loginOut).not.toHaveBeenCalled();
      answer(1);
      server.fail();
      watchdog.check();
    }
    expect(loginOut).toHaveBeenCalledOnce();
    expect(net.reconcount).toBe(0);
  });

  it.each([
    ['back to the login', () => answer(0)],
    [
      'another try after six minutes',
      () => {
        // The question noted its time when it opened, so a yes after six minutes comes too late
        // and logs out without connecting.
        server.platform.runFrame(360_000);
        answer(1);
      },
    ],
    [
      'another try while a scene loads',
      () => {
        scenes.loadType = SceneLoadType.loading_;
        answer(1);
      },
    ],
  ])('logs out: %s', (_what, act) => {
    act();
    expect([server.urls.length, loginOut.mock.calls.length]).toEqual([1, 1]);
  });
});
