import { setTimeout as sleep } from 'node:timers/promises';
import type { use } from '../src/core/data/registry/helpers';
import type { clock, hitTest, List, Node, Point, stage } from '../src/engine';
import { PATIENCE } from '../tools/chromium';

/** Milliseconds that an opening view holds touches back, at most. Clicks closer together than 300 count as one. */
const OPENING = 600;
/** A place at which a story goes on. */
const STORY = [640, 713] as const;
/** What a story or the way to a fight waits for: the upper one of its answers, and an enemy. */
const CALLS = ['btn_choice0', 'btn_enemy'];

/** The handles that the client gives the page. */
interface Client {
  stage: typeof stage;
  clock: typeof clock;
  hitTest: typeof hitTest;
  UIOpen: Record<string, ((...args: unknown[]) => unknown) | undefined>;
  /** Stores and helpers by name: `client.use('PBbag')`. */
  use: typeof use;
}

declare global {
  interface Window {
    client?: Client;
  }
}

/** Finds what is on the screen by its name and touches it, whatever browser shows the game. */
export abstract class Finger {
  /** Runs a function in the page; it must stand on its own. */
  protected abstract look<A, R>(run: (argument: A) => R, argument: A): Promise<R>;

  /** Runs it again and again until it finds something. */
  protected abstract lookFor<A, R>(run: (argument: A) => R | undefined, argument: A): Promise<R>;

  /** Touches a place of the page. */
  protected abstract press(place: Point): Promise<void>;

  /** Touches a place of the stage at once, in the stage's points. */
  async tap(x: number, y: number): Promise<void> {
    await this.press(await this.placeOnPage(x, y));
  }

  /** The same, as soon as an opening view takes touches. */
  async touchAt(x: number, y: number): Promise<void> {
    await this.rest();
    await this.tap(x, y);
  }

  /** Touches a place until the screen no longer shows the node of that name; the first touch may only hurry it. */
  async touchAway(name: string, x: number, y: number): Promise<void> {
    await this.waitFor(name);
    for (await this.rest(); await this.shows(name); await this.rest()) await this.tap(x, y);
  }

  /**
   * Touches one node after the other, each in its middle as soon as a finger reaches it. The last drawn one of a name
   * counts.
   */
  async touch(...names: string[]): Promise<void> {
    for (const name of names) {
      await this.waitFor(name);
      // Until then it may still be on its way to its place.
      await this.rest();
      const place = await this.waitFor(name, true);
      await this.tap(place.x, place.y);
    }
  }

  /** Scrolls a list to the row of that id, and touches its cell. */
  async touchRow(list: string, id: number): Promise<void> {
    await this.waitFor(list);
    await this.rest();
    const { x, y } = await this.lookFor(middleOfRow, [list, id] as const);
    await this.tap(x, y);
  }

  /** Touches stories and fights on until something else shows; the client's time runs faster meanwhile. */
  async hurryTo(name: string): Promise<void> {
    while (!(await this.shows(name))) await this.goOn();
  }

  /**
   * The middle of the node of that name, in the stage's points, as soon as the screen shows it. `inReach` waits until no
   * loading screen takes a touch there, either.
   */
  waitFor(name: string, inReach = false): Promise<Point> {
    return this.lookFor(middleOf, { name, inReach });
  }

  /** The middle of the node of that name, if the screen shows it now. */
  find(name: string): Promise<Point | undefined> {
    return this.look(middleOf, { name, inReach: false });
  }

  /** Whether the screen shows a node of that name now. */
  async shows(name: string): Promise<boolean> {
    return Boolean(await this.find(name));
  }

  /** Waits until the screen no longer shows a node of that name. */
  async gone(name: string): Promise<void> {
    const end = performance.now() + PATIENCE;
    while (await this.shows(name)) {
      if (performance.now() > end) throw new Error(`"${name}" never went.`);
      await sleep(50);
    }
  }

  /** Lets the client's time run on until views that open take touches, and the next click is no double click. */
  async rest(): Promise<void> {
    await this.look((ms) => void window.client!.clock.step(ms), OPENING);
  }

  protected placeOnPage(x: number, y: number): Promise<Point> {
    return this.look(placeOnPage, { x, y });
  }

  private async goOn(): Promise<void> {
    await this.rest();
    for (const call of CALLS) {
      const place = await this.find(call);
      if (place) return this.tap(place.x, place.y);
    }
    return this.tap(...STORY);
  }
}

/**
 * Drawn in software, sixty pictures a second would keep the whole machine busy: from now on so many milliseconds lie
 * between two. Runs in the page.
 */
export function drawSeldom(pause: number): void {
  const draw = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = (callback) => window.setTimeout(() => draw(callback), pause);
}

/** Runs in the page. */
function placeOnPage({ x, y }: Point): Point {
  const { stage } = window.client!;
  const canvas = stage.canvas!.getBoundingClientRect();
  return { x: canvas.left + (x * canvas.width) / stage.width, y: canvas.top + (y * canvas.height) / stage.height };
}

/** Runs in the page. */
function middleOf({ name, inReach }: { name: string; inReach: boolean }): Point | undefined {
  const { client } = window;
  const find = (node: Node): Node | undefined => {
    if (!node.visible) return undefined;
    for (const child of [...node.children].reverse()) {
      const found = find(child);
      if (found) return found;
    }
    return node.name === name ? node : undefined;
  };
  /** Stage, root, layer, and what lies in it. */
  const layerOf = (node: Node | null): string | undefined => {
    const path: Node[] = [];
    for (let at = node; at; at = at.parent) path.unshift(at);
    return path[2]?.name;
  };
  const node = client && find(client.stage);
  if (!node) return undefined;
  const middle = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  if (!inReach) return middle;
  const taker = layerOf(client.hitTest(client.stage, middle));
  return taker === 'loadingLayer' || taker === 'unClickLayer' ? undefined : middle;
}

/** Runs in the page. */
function middleOfRow([name, id]: readonly [list: string, id: number]): Point | undefined {
  const find = (node: Node): Node | undefined => {
    if (node.name === name) return node;
    for (const child of [...node.children].reverse()) {
      const found = child.visible && find(child);
      if (found) return found;
    }
    return undefined;
  };
  const list = find(window.client!.stage) as List | undefined;
  const index = list?.array.findIndex((row) => (row as { id?: number }).id === id) ?? -1;
  if (!list || index < 0) return undefined;
  list.scrollTo(index);
  const cell = list.getCell(index);
  return cell?.localToGlobal({ x: cell.width / 2, y: cell.height / 2 });
}
