/*
 * Runs the main loop against a test server and checks the path of a message, the pace of handling,
 * logging, logout and the start of the login. Views, scenes and login are stubs, and they and the
 * test store write into one shared list, so the order across them can be compared. Messages sent
 * by the server wait until `onUpdate` is called, which stands for one tick.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { LoadingBig } from '../../core/boot/loading/LoadingBig';
import { PreLoadMng } from '../../core/boot/loading/PreLoadMng';
import { Store } from '../../core/data/Store';
import { stub } from '../../core/data/testing';
import { VexGlobal } from '../../core/host/VexGlobal';
import { NetResend } from '../../core/net/NetResend';
import { NetSocket } from '../../core/net/NetSocket';
import { ProtoReg } from '../../core/net/ProtoReg';
import { frameOf, TestServer } from '../../core/net/testingServer';
import { ServerTime } from '../../core/time/ServerTime';
import { clock } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { UILayerMng } from '../../framework/UILayerMng';
import type { GC_1005 } from '../../proto';
import { LoginMng } from '../LoginMng';
import { GameMain } from './GameMain';

/**
 * Shared by the stubs and the store; the order of its entries is what several tests compare.
 */
const heard: string[] = [];
const views = { update: (cmd: number) => heard.push(`views ${cmd}`), removeAll: () => heard.push('views closed') };
const scenes = {
  checkUIOP: () => {},
  activityScene: null,
  netResponse: (cmd: number) => heard.push(`scenes ${cmd}`),
  Clear: () => heard.push('scenes closed'),
};
const login = { Start: vi.fn(), EnterGame: vi.fn() };
stub(UILayerMng, { gInst: () => views, uiCountCg: 1 });
stub(SceneMng, { gInst: () => scenes });
stub(LoginMng, login);

const store = new (class PBtest extends Store {
  tips: string[] = [];

  NDGC_1005({ content }: GC_1005): void {
    // The throw comes before anything is recorded, so a failing store leaves no trace in `heard`.
    if (content === 'bad') throw new Error('bad tip');
    this.tips.push(content);
    heard.push('store');
  }

  NDGC_1015(): void {
    heard.push('heartbeat');
  }
})();
// Registered once for the whole file, so its tips have to be cleared before each test.
ProtoReg.reg(store);

const log = vi.spyOn(console, 'log').mockImplementation(() => {});
vi.spyOn(console, 'warn').mockImplementation(() => {});
const logged = () => log.mock.calls.map((line) => line.join(' '));
const game = GameMain.gInst();
let server: TestServer;

const tip = (content: string) => frameOf('GC_1005', { content, type: 1 });
const sendTips = (count: number) => server.send(...Array.from({ length: count }, (_, i) => tip(`${i}`)));

// Each test gets a new server and connection, but game, store and stubs are shared. `heard` and
// the log are emptied last, so that entries made while connecting do not count.
beforeEach(() => {
  server = new TestServer();
  NetSocket.gInst().connect('ws://server', null, null);
  server.open();
  store.clear();
  heard.length = 0;
  log.mockClear();
});

it('leads a message to its store, then to the views, then to the scenes', () => {
  // The third argument is the server time carried by the frame, which the last expectation reads
  // back from `ServerTime`.
  server.send(frameOf('GC_1005', { content: 'hi', type: 1 }, 5_000_000));
  game.onUpdate();
  expect(heard).toEqual(['store', 'views 1005', 'scenes 1005']);
  expect(NetSocket.currProto).toMatchObject({ content: 'hi' });
  expect(ServerTime.GetServerTime()).toBe(5_000_000);
});

it('handles one message a tick, or a backlog at once', () => {
  // Sends the given number of tips and returns how many the store took in each of three ticks.
  const perTick = (count: number) => {
    sendTips(count);
    return Array.from({ length: 3 }, () => {
      store.tips = [];
      game.onUpdate();
      return store.tips.length;
    });
  };
  // Three waiting tips are spread over three ticks, while eight are all taken in the first; where
  // between them the change lies is left open.
  expect(perTick(3)).toEqual([1, 1, 1]);
  expect(perTick(8)).toEqual([8, 0, 0]);
});

it('lets views and scenes hear a message with which its store fails', () => {
  // Replaced so that the error can be checked here and does not surface elsewhere.
  const failed = vi.spyOn(clock, 'onError').mockImplementation(() => {});
  server.send(tip('bad'));
  game.onUpdate();
  expect(failed).toHaveBeenCalledWith(new Error('bad tip'));
  expect(heard).toEqual(['views 1005', 'scenes 1005']);
});

it('lets views and scenes hear a command that no store takes, and logs it once', () => {
  // The same command twice: views and scenes must hear both, but the log line may appear just
  // once.
  server.send(frameOf('GC_1006', {}), frameOf('GC_1006', {}));
  game.onUpdate();
  game.onUpdate();
  expect(heard).toEqual(['views 1006', 'scenes 1006', 'views 1006', 'scenes 1006']);
  expect(logged().filter((line) => line.startsWith('no store'))).toEqual(['no store takes command 1006']);
});

it('logs no heartbeat', () => {
  server.send(frameOf('GC_1015', {}));
  game.onUpdate();
  expect(heard).toEqual(['heartbeat', 'views 1015', 'scenes 1015']);
  expect(logged()).toEqual([]);
  // By default heartbeats are kept out of the log; switched off, the same message gives one line.
  VexGlobal.UNPRINT_HART_PRO = false;
  server.send(frameOf('GC_1015', {}));
  game.onUpdate();
  // Restored before the expectation, so that a failure there cannot leave the flag changed for
  // later tests.
  VexGlobal.UNPRINT_HART_PRO = true;
  expect(logged()).toEqual(['parseMsg cmd==> 1015']);
});

it('leaves nothing of an account when another one comes', () => {
  sendTips(1);
  game.onUpdate();
  // This second tip is still waiting at the logout. The update afterwards must not deliver it, or
  // 'store' would appear in `heard`.
  sendTips(1);
  NetResend.autoConn = true;
  heard.length = 0;
  game.loginOut();
  game.onUpdate();
  expect(heard).toEqual(['scenes closed', 'views closed']);
  // The old tips are gone, the connection was closed once, reconnecting is off and the loading
  // picture is on.
  expect([store.tips, server.closed, NetResend.autoConn, LoadingBig.status]).toEqual([[], 1, false, true]);
  expect(login.EnterGame).toHaveBeenCalledOnce();
});

it('starts the login once when the first resources are there', () => {
  // The real loading is kept from running, so the test decides through `loadEnd` when the
  // resources are there.
  vi.spyOn(PreLoadMng.instance, 'initGameFirstRes').mockImplementation(() => {});
  game.gameInit();
  game.gameStart();
  clock.step(50);
  expect(login.Start).not.toHaveBeenCalled();
  PreLoadMng.instance.loadEnd = true;
  // Even with the resources loaded, this global flag must hold the login back until it is gone.
  vi.stubGlobal('loadFontWaitTOVA', true);
  clock.step(50);
  expect(login.Start).not.toHaveBeenCalled();
  vi.unstubAllGlobals();
  clock.step(50);
  // Asks for the start again after it has happened; the count below must still be one.
  game.preLoadEndAndStart();
  clock.step(50);
  expect(login.Start).toHaveBeenCalledOnce();
});
