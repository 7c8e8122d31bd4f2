import { PBrole } from '../src/core/data/PBrole';
import { VexGlobal } from '../src/core/host/VexGlobal';
import { headlessPlatform, loader, type Platform, usePlatform } from '../src/engine';
import { ReachTarget } from '../src/framework/ReachTarget';
import { SceneMng } from '../src/framework/SceneMng';
import { UILayerMng } from '../src/framework/UILayerMng';
import { writeEffectFile } from '../src/gfx/effect/writeEffectFile';
import { exportToHost } from '../src/login/session/exportToHost';
import { naturalSize, stateCount } from './art/src';
import { prompt, touch, wayOut } from './onScreen';
import { createSampleWorld, type SampleWorld } from './server';

type HttpRequest = Parameters<Platform['http']>[0];
type SocketEvents = Parameters<Platform['openSocket']>[1];

const TICK = 16;
const ADDRESS = 'http://sample/';
const DATE = Date.UTC(2024, 4, 1, 4);
const SETTLED_AFTER = 2000;
const PATIENCE = 1000;
/** Files have no versions, and the layouts are those of the loaded modules. */
const PLAIN: Readonly<Record<string, object>> = { 'version.json': {}, 'res/ui.json': { none: {} } };
/** What a path becomes whose name wasn't found. */
const NAMELESS = /undefined|NaN|null|\/\.\w+$/;
/** Actions and effects stand still. */
const STILL = writeEffectFile({
  framesPerSecond: 12,
  images: [{ x: 0, y: 0, width: 1, height: 1, offX: 0, offY: 0 }],
  actions: [{ way: 0, front: 0, images: [0] }],
});

/** What of a picture is read without a browser: its size. */
function pictureHead(path: string): Uint8Array {
  const { width, height } = naturalSize(path);
  const head = Buffer.from('89504e470d0a1a0a0000000d49484452'.padEnd(48, '0'), 'hex');
  head.writeUInt32BE(width, 16);
  head.writeUInt32BE(height * stateCount(path), 20);
  return head;
}

/** The client and its world in one process, for tests: pictures have their sizes, but nothing is drawn. */
export class LocalGame {
  readonly errors: unknown[] = [];
  /** The paths of all files that the client has asked for. */
  readonly asked = new Set<string>();
  private readonly surroundings = headlessPlatform();
  private readonly beats: (() => void)[] = [];
  private readonly answers: Promise<() => void>[] = [];
  private arrived: (() => void)[] = [];
  private role: string | undefined;

  private constructor(readonly world: SampleWorld) {}

  /** Logs the ready role in, and is back when the main view stands. */
  static async enter(): Promise<LocalGame> {
    const complain = (what: string) => void game.errors.push(new Error(what));
    const game: LocalGame = new LocalGame(createSampleWorld({ date: DATE, complain }));
    game.surroundings.setWallTime(DATE);
    usePlatform({
      ...game.surroundings,
      http: (request, done) => {
        game.answers.push(game.answer(request).then((data) => () => done(data !== undefined, data)));
      },
      openSocket: (_url, events) => game.connect(events),
      startInterval: (_ms, beat) => {
        game.beats.push(beat);
        return () => undefined;
      },
      reportError: (error) => game.errors.push(error),
    });
    exportToHost();
    Object.assign(VexGlobal, {
      LOGIN_IP: `${ADDRESS}login/`,
      RES_URL: ADDRESS,
      OPENID: 'achi',
      REQUEST_SL_BY_BG: true,
      USERAGREE_NONEED: true,
    });
    VexGlobal.LoadSumFile();
    await game.login();
    game.role = PBrole.rBInfo?.rid;
    return game;
  }

  /** The same again, after a log-out. */
  async login(): Promise<void> {
    (globalThis as unknown as { gameBegin(): void }).gameBegin();
    await this.settle();
  }

  /** Lets time pass, and then some while files are on their way. */
  async settle(ms = SETTLED_AFTER): Promise<void> {
    for (let passed = 0; passed < ms || (loader.pending > 0 && passed < ms + PATIENCE); passed += TICK) {
      // Files come with the next frame, however long the disk takes.
      for (const deliver of await Promise.all(this.answers.splice(0))) deliver();
      this.tick();
      await new Promise(setImmediate);
    }
  }

  /** Closes whatever is open until the city alone is left. */
  async goHome(): Promise<void> {
    const scenes = SceneMng.gInst();
    do {
      for (let shown = prompt(); shown; shown = prompt()) {
        touch(wayOut(shown)!);
        await this.settle(350);
      }
      UILayerMng.gInst().removeAll();
      ReachTarget.clear();
      // Some lead out of the game, or to another role.
      if (PBrole.rBInfo?.rid !== this.role) await this.login();
      if (!scenes.activityScene) SceneMng.OpenFuncScene();
      else if (scenes.activityScene.configureName !== 'FuncScene') scenes.RemoveActive();
      await this.settle(100);
    } while (prompt() || scenes.activityScene?.configureName !== 'FuncScene' || UILayerMng.gInst().getLayerCount() > 0);
  }

  close(): Promise<void> {
    return this.world.close();
  }

  private tick(): void {
    const { arrived } = this;
    this.arrived = [];
    for (const arrive of arrived) arrive();
    this.world.game.turnClock(TICK);
    this.surroundings.runFrame(TICK);
    for (const beat of this.beats) beat();
  }

  private async answer({ url, body, responseType }: HttpRequest): Promise<unknown> {
    const { pathname, searchParams } = new URL(url);
    const path = decodeURI(pathname).slice(1);
    if (path.startsWith('login/')) {
      const form = new URLSearchParams(`${searchParams}&${body ?? ''}`);
      return this.world.login.answer(path.slice('login/'.length), form, 'sample');
    }
    const file = await this.file(path);
    if (!file) return undefined;
    if (responseType === 'binary' || responseType === 'blob') return new Uint8Array(file).buffer;
    const text = new TextDecoder().decode(file);
    return responseType === 'json' ? JSON.parse(text) : text;
  }

  private async file(path: string): Promise<Uint8Array | undefined> {
    this.asked.add(path);
    if (NAMELESS.test(path)) this.errors.push(new Error(`a file is asked for by "${path}"`));
    if (path in PLAIN) return Buffer.from(JSON.stringify(PLAIN[path]));
    if (/\.(png|jpg)$/.test(path)) return pictureHead(path);
    if (path.endsWith('.cfg')) return STILL;
    if (path.endsWith('.mp3')) return new Uint8Array(1);
    return this.world.assets.read(path);
  }

  private connect(events: SocketEvents): { send(bytes: Uint8Array): void; close(): void } {
    const { game } = this.world;
    const socket = {
      readyState: 1,
      send: (frame: Uint8Array) => {
        const { buffer } = new Uint8Array(frame);
        this.arrived.push(() => events.message(buffer));
      },
      close: () => {
        socket.readyState = 3;
        game.leave(connection);
      },
    };
    const connection = game.connect(socket);
    this.arrived.push(() => events.open());
    return { send: (bytes) => game.receive(connection, Buffer.from(bytes)), close: socket.close };
  }
}
