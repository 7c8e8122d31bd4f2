/*
 * Runs the client's own network code against the sample server over a line that breaks again and
 * again, and compares both states once things have settled. The client gets each socket from
 * openSocket(), which wraps it in a Line with one queue for each direction. A tick moves the line
 * first and then the client, and act() adds numbered requests in between. The server, the game and
 * the counters belong to the module and carry over from one break to the next.
 */
import { expect, it, vi } from 'vitest';
import { GameMain } from '../../../src/login/session/GameMain';
import '../../../src/login/session/HostBridge';
import { PBrole } from '../../../src/core/data/PBrole';
import { addOpeners } from '../../../src/core/data/registry/openers';
import { NetResend } from '../../../src/core/net/NetResend';
import { NetSocket } from '../../../src/core/net/NetSocket';
import { ProtoReg } from '../../../src/core/net/ProtoReg';
import { clock, headlessPlatform, usePlatform } from '../../../src/engine';
import { AccountHelp } from '../../../src/login/AccountHelp';
import '../../../src/features/role/player';
import '../../../src/features/role/secret';
import { SceneBase } from '../../../src/framework/SceneBase';
import { registerScene, SceneMng } from '../../../src/framework/SceneMng';
import { Confirm } from '../../../src/ui/prompts/Confirm';
import type { Connection } from '../core/Connection';
import type { Player } from '../core/Player';
import { readFrames } from '../core/wire';
import { looksOf } from '../state/role';
import { testServer } from '../testServer';

const BREAKS = 300;
const TICK = 16;
/** Long enough for a second attempt and for the answer of the player. */
const SETTLED_AFTER = 1000;
/**
 * Added to the number of an act to make its key: act 12 writes setting 1012, and the end of the
 * test subtracts it again.
 */
const OWN_SETTING = 1000;

type Events = Parameters<ReturnType<typeof headlessPlatform>['openSocket']>[1];

const surroundings = headlessPlatform();
const server = testServer();
const game = GameMain.gInst();
/**
 * A whole number from 0 to limit - 1: below(3) gives 0, 1 or 2.
 */
const below = (limit: number) => Math.floor(surroundings.random() * limit);
/** How often each numbered request reached the server. */
const arrivals = new Map<number, number>();
/** So many attempts to connect will fail. */
let refusals = 0;

/** A connection that takes its time, and that can break while messages are on their way. */
class Line {
  private readonly toClient: Uint8Array[] = [];
  private readonly toServer: Uint8Array[] = [];
  private readonly connection: Connection;
  private isOpen = false;
  private isDead = false;

  constructor(private readonly events: Events) {
    const send = (frame: Uint8Array) => void this.toClient.push(frame);
    // The server is connected at once, but the client hears of it only at the first step(). What
    // the server sends before that waits in the queue.
    this.connection = server.connect({ readyState: 1, send, close: () => this.break() });
  }

  send(bytes: Uint8Array): void {
    this.toServer.push(bytes);
  }

  /** Some of what is on its way arrives. */
  step(): void {
    if (this.isDead) return;
    // Refusals are set after a break, when the current line is dead, so the lines opened next use
    // them up, one each, before they ever open.
    if (refusals > 0) {
      refusals--;
      this.leave();
      this.events.error('refused');
      return;
    }
    if (!this.isOpen) {
      this.isOpen = true;
      this.events.open();
    }
    // Up to two requests and three answers move in a tick, often none. So both queues can still
    // hold something when the line breaks, and that is lost.
    for (let i = below(3); i > 0; i--) this.deliverRequest();
    for (let i = below(4); i > 0; i--) this.deliverAnswer();
  }

  break(): void {
    if (this.isDead) return;
    // The client is told of an unclean end here, whereas leave() alone tells it nothing and serves
    // when the client closes the line itself.
    this.leave();
    this.events.close({ code: 1006, reason: '', wasClean: false });
  }

  leave(): void {
    this.isDead = true;
    server.leave(this.connection);
  }

  private deliverRequest(): void {
    // An empty queue gives an empty buffer without frames. Arrivals are counted before the server
    // answers, so a request counts even if its answer gets lost.
    const bytes = Buffer.from(this.toServer.shift() ?? []);
    for (const { command, fields } of readFrames(bytes)) {
      const { k } = fields as { k: number };
      if (command === 1007) arrivals.set(k, (arrivals.get(k) ?? 0) + 1);
    }
    server.receive(this.connection, bytes);
  }

  private deliverAnswer(): void {
    const bytes = this.toClient.shift();
    // Asked for each answer, since an earlier one in the same step may have ended the line.
    if (!bytes || this.isDead) return;
    // A frame of 10 bytes cut at 4 comes as 4 and 6 bytes, so the client has to put it together; a
    // cut at 0 gives an empty first part.
    const cut = below(bytes.length);
    for (const part of [bytes.slice(0, cut), bytes.slice(cut)]) this.events.message(part.buffer as ArrayBuffer);
  }
}

/** The main city, without its houses. */
class City extends SceneBase {
  loadSceneViewBack(): void {
    SceneMng.gInst().LoadEnd();
  }
}
registerScene('FuncScene', () => new City());
/** Bags, heroes, talk, gardens and offers are not compared here. */
for (const command of [1170, 1204, 1236, 1403, 5272]) {
  // Fills gaps only: a handler that the imports have registered stays in place.
  if (!ProtoReg.funcpb.has(command)) ProtoReg.funcpb.set(command, () => undefined);
}

let line: Line;

function openSocket(_url: string, events: Events) {
  const opened = new Line(events);
  line = opened;
  return { send: (bytes: Uint8Array) => opened.send(bytes), close: () => opened.leave() };
}

function tick(): void {
  line.step();
  surroundings.runFrame(TICK);
  clock.step(TICK);
  game.onUpdate();
}

function settle(): void {
  for (let i = 0; i < SETTLED_AFTER; i++) tick();
}

/** Something a player does; every fourth time it is a view that opens and asks for its data. */
function act(number: number): void {
  // The mark holds only while this 1007 is sent. Just these requests may reach the server twice,
  // which the end of the test checks.
  if (number % 4 === 0) NetResend.uiAddStatus = 1;
  NetSocket.sendMsg(1007, { k: OWN_SETTING + number, v: number });
  NetResend.uiAddStatus = 0;
  if (number % 5 === 0) NetSocket.sendMsg(1018, { attrId: [105, 106, 108, 109][below(4)]! });
  if (number % 7 === 0) NetSocket.sendMsg(1006, { name: `灯${number}` });
}

/**
 * The server keeps numbers where the client may hold the texts it was sent, so both sides are
 * compared as texts.
 */
const asTexts = (map: ReadonlyMap<number, unknown>) => Object.fromEntries([...map].map(([key, v]) => [key, String(v)]));

function clientState() {
  return { name: PBrole.getName(), attrs: asTexts(PBrole.attrs), settings: asTexts(PBrole.settingData) };
}

function serverState(player: Player) {
  return { name: player.name, attrs: asTexts(player.attributes), settings: asTexts(looksOf(player).settings) };
}

it(`knows the server's state after each of ${BREAKS} breaks`, () => {
  const nothing = () => undefined;
  vi.stubGlobal('console', { ...console, log: nothing, warn: nothing });
  usePlatform({ ...surroundings, openSocket });
  // Stands in for the prompt to reconnect and answers it at once with 1, so the run goes on
  // without a person.
  const askedPlayer = vi.fn((caller: object, answer: (retry: number) => void) => {
    Confirm.tipBreakTime = surroundings.now();
    answer.call(caller, 1);
  });
  addOpeners({ ReConnectShow: askedPlayer });
  const player = server.players.get('achi')!;
  NetSocket.gInst().connect('ws://server', null, () => AccountHelp.login('achi'));
  settle();
  expect(clientState()).toEqual(serverState(player));

  let acts = 0;
  for (let i = 0; i < BREAKS; i++) {
    for (let ticks = below(60); ticks > 0; ticks--) {
      if (below(3) === 0) act(++acts);
      tick();
    }
    line.break();
    // About one break in ten is followed by enough refusals to use up the automatic attempts. Half
    // of the others go straight into the next round, so a break can hit a client that is still
    // recovering; the rest settle and are compared.
    if (below(10) === 0) refusals = NetResend.autoConn_Max;
    else if (below(2)) continue;
    settle();
    expect(clientState()).toEqual(serverState(player));
  }
  // Each number is acted once, so a count of 2 means that the client sent the request again.
  const twice = [...arrivals].filter(([, count]) => count > 1).map(([key]) => key - OWN_SETTING);
  expect(twice.length).toBeGreaterThan(0);
  expect(twice.filter((number) => number % 4 !== 0)).toEqual([]);
  expect(Math.max(...arrivals.values())).toBe(2);
  expect(askedPlayer).toHaveBeenCalled();
});
