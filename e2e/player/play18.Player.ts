import type { ReceivedRequest } from '../../sample/server/wire';
import type { List, Node, Point } from '../../src/engine';
import { type Client, described, newClient } from './play18.client';
const goOn = async (_: unknown): Promise<string> => '';
import { type Line, LOGIN, World } from './World';

/** Milliseconds of the client's time to wait for something on the screen. */
const PATIENCE = 30_000;
const LOOK_EVERY = 48;
/** Clicks closer together than this count as one. */
const CLICK_GAP = 400;
/** The client's main loop; its other intervals are for hidden pages. */
const TICK = 16;
/** Lost fights can go on for ever. */
const LONGEST_PLAY = 3_600_000;
/** Who only goes to and fro between so many steps doesn't move. */
const TO_AND_FRO = 4;
/** So many of the last steps are told when a play fails. */
const TOLD_STEPS = 20;

interface Play {
  /** The play ends when it holds. */
  readonly until: () => unknown;
  /** It fails when nothing has moved for so many milliseconds of the client's time. */
  readonly stall?: number;
}

/**
 * Somebody who plays without a browser: the whole client and the sample world in this process, on one clock that runs
 * as fast as it can.
 *
 *     const player = await Player.enter('neu');
 *     await player.play({ until: () => player.role?.level === 3 });
 *     await player.touch('btn_bag');
 *     expect(player.errors).toEqual([]);
 *     await player.close();
 */
export class Player {
  /** What the client reported as errors, uncaught ones included. */
  readonly errors: string[] = [];
  /** The lines that the client wrote to the console. */
  readonly lines: string[] = [];
  /** The requests that reached the server, with their commands. */
  readonly sent: ReceivedRequest[] = [];
  /** The present connection; `line.cut()` breaks it. */
  line!: Line;

  readonly client: Client;

  private constructor(
    readonly world: World,
    private account: string,
  ) {
    const note = (...texts: unknown[]) => void this.lines.push(texts.join(' '));
    this.client = newClient({ ...console, log: note, warn: note, error: this.fail });
  }

  /** Starts a world and logs in: a new account stands in its first story then, "achi" has everything. */
  static async enter(account: string): Promise<Player> {
    const world = new World();
    try {
      return await Player.join(world, account);
    } catch (error) {
      await world.close();
      throw error;
    }
  }

  /** One more player in a world. Time passes for all of them together. */
  static async join(world: World, account: string): Promise<Player> {
    const player = new Player(world, account);
    await player.start();
    await player.logIn();
    return player;
  }

  /** The game server: to compare with, or to give things. */
  get server() {
    return this.world.sample.game;
  }

  /** This player's role on the server; none before the role is made. */
  get role() {
    return this.server.players.get(this.client.VexGlobal.getLoginId());
  }

  /** A store or helper of the client: `player.use('PBbag')`. */
  get use() {
    return this.client.use;
  }

  /** The name of the view in front, or of the scene when none is open. */
  get view(): string {
    const scene = this.use('SceneMng')?.gInst().activityScene;
    return /(\w+)\.scene$/.exec(this.front?.uiName ?? '')?.[1] ?? scene?.constructor.name ?? '';
  }

  get front() {
    return this.use('UILayerMng')?.gInst().gCLayer();
  }

  /** Logs out, whatever is open, and in again: as the same or as somebody else. */
  async loginAgain(account = this.account): Promise<void> {
    this.client.VexGlobal.LoginOutClearData();
    this.account = account;
    await this.logIn();
  }

  /** Ends the world, for all its players. */
  close(): Promise<void> {
    return this.world.close();
  }

  /** Lets time pass. */
  run(ms: number): Promise<void> {
    return this.world.run(ms);
  }

  /** Touches a place of the stage, in the stage's points, and gives the client time for it. */
  async touchAt(x: number, y: number, held = 0): Promise<void> {
    const { pointer } = this.client;
    pointer.down(x, y);
    await this.run(held);
    pointer.up(x, y);
    await this.run(CLICK_GAP);
  }

  /** Touches the middle of a node as soon as a finger reaches it. The last drawn one of that name counts. */
  touch(name: string): Promise<void> {
    return this.touchNode(`"${name}"`, () => this.find(name));
  }

  /** Scrolls a list to the row of that id, and touches its cell. */
  touchRow(list: string, id: number): Promise<void> {
    return this.touchNode(`row ${id} of "${list}"`, () => {
      const rows = this.find(list) as List | undefined;
      const index = rows?.array.findIndex((row) => (row as { id?: number }).id === id) ?? -1;
      if (index < 0) return undefined;
      rows?.scrollTo(index);
      return rows?.getCell(index);
    });
  }

  /** Touches a node that has no name of its own; `what` tells it when it never comes. */
  async touchNode(what: string, look: () => Node | null | undefined): Promise<void> {
    const { x, y } = await this.wait(`${what}, within a finger's reach,`, () => this.reach(look()));
    await this.touchAt(x, y);
  }

  /** The node of that name, as soon as the screen shows it. */
  see(name: string): Promise<Node> {
    return this.wait(`"${name}"`, () => this.find(name));
  }

  /** Whether the screen shows a node of that name now. */
  shows(name: string): boolean {
    return this.find(name) !== undefined;
  }

  /** The texts of the view in front, or of another part of the screen. */
  texts(root: Node | null | undefined = this.front?.scene): string[] {
    if (!root?.visible) return [];
    const { text, html } = root as { text?: unknown; html?: unknown };
    const own = [text, html].find((value) => typeof value === 'string' && value !== '');
    const below = root.children.flatMap((child) => this.texts(child));
    return own ? [String(own).replace(/<[^>]+>/g, ''), ...below] : below;
  }

  /** Goes on as a newcomer does: follows the guide's finger and the stories, fights, and takes what there is. */
  async play({ until, stall = 60_000 }: Play): Promise<void> {
    const { clock } = this.client;
    const end = clock.now + LONGEST_PLAY;
    const steps: { readonly at: number; readonly text: string }[] = [];
    while (!until()) {
      // A touch that finds nothing is a step, too: its reason belongs into the account.
      const text = await goOn(this).catch((error: Error) => error.message);
      if (!steps.slice(-TO_AND_FRO).some((step) => step.text === text)) steps.push({ at: clock.now, text });
      const stands = clock.now - steps.at(-1)!.at >= stall;
      if (!stands && clock.now < end) continue;
      const told = steps.slice(-TOLD_STEPS).map((step) => `${(step.at / 1000).toFixed(1)} s  ${step.text}`);
      const reason = stands ? `Nothing has moved for ${stall / 1000} s.` : 'An hour of play was not enough.';
      throw new Error([reason, ...told, ...this.errors].join('\n'));
    }
  }

  private readonly fail = (...errors: unknown[]): void => {
    this.errors.push(errors.map(described).join(' '));
  };

  private async start(): Promise<void> {
    const { client, world, fail } = this;
    const surroundings = client.headlessPlatform();
    surroundings.setWallTime(Date.now());
    let tick = () => {};
    client.usePlatform({
      ...surroundings,
      http: world.http,
      openSocket: (_, events) => {
        this.line = world.connect(events, this.sent);
        return this.line;
      },
      startInterval(ms, run) {
        if (ms === TICK) tick = run;
        return () => undefined;
      },
      reportError: fail,
    });
    await client.start();
    world.clients.push((ms) => {
      surroundings.runFrame(ms);
      try {
        tick();
      } catch (error) {
        fail(error);
      }
    });
  }

  private async logIn(): Promise<void> {
    const { VexGlobal, page } = this.client;
    const known = { REQUEST_SL_BY_BG: true, USERAGREE_NONEED: true };
    Object.assign(VexGlobal, { ...known, LOGIN_IP: LOGIN, DEV: 'pc', OPENID: this.account });
    if (this.account.startsWith('=')) (VexGlobal as any).getLoginId = () => this.account.slice(1);
    VexGlobal.LoadSumFile();
    page.gameBegin();
    await this.wait('The game', () => this.view && !this.find('loadingLayer')?.children.some(({ visible }) => visible));
  }

  async wait<T>(what: string, look: () => T): Promise<NonNullable<T>> {
    const { clock } = this.client;
    for (const end = clock.now + PATIENCE; clock.now < end; await this.run(LOOK_EVERY)) {
      const found = look();
      if (found) return found;
    }
    const shown = this.texts().join(' ').slice(0, 200);
    throw new Error([`${what} never came. ${this.view} shows: ${shown}`, ...this.errors].join('\n'));
  }

  find(name: string, node: Node = this.client.stage): Node | undefined {
    if (!node.visible) return undefined;
    for (const child of [...node.children].reverse()) {
      const found = this.find(name, child);
      if (found) return found;
    }
    return node.name === name ? node : undefined;
  }

  /** The middle of a node, unless another view or a held screen takes the touch there. */
  reach(node: Node | null | undefined): Point | undefined {
    if (!node) return undefined;
    const middle = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
    const hit = this.client.hitTest(this.client.stage, middle);
    return hit && viewOf(hit) === viewOf(node) ? middle : undefined;
  }
}

/** Views and scenes lie below the stage, its root and their layer. */
function viewOf(node: Node): Node | undefined {
  const path: Node[] = [];
  for (let at: Node | null = node; at; at = at.parent) path.unshift(at);
  return path[3];
}
