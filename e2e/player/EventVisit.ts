import type { LocalClient } from '../../sample/server/core/LocalClient';
import type { Player } from '../../sample/server/core/Player';
import type { Command } from '../../sample/server/core/wire';
import { commandsOf, type SampleEvent } from '../../sample/server/kits/events/frame';
import { countOf } from '../../sample/server/state/bag';
import { parseThings } from '../../sample/server/state/items';
import { circleOf } from '../../sample/server/state/people/circle';
import { numbersIn } from './numbersIn';

interface Goods {
  readonly table: string;
  readonly price: string;
  readonly reward?: string;
  /** What pays for what lies in the cart, and what empties it. */
  readonly pays?: readonly (readonly [Command, object])[];
}

/** Requests that buy goods, with their tables. */
const SHOPS: Readonly<Record<number, Goods>> = {
  2624: { table: 'lanternshop', price: 'payID' },
  3987: { table: 'shuang11miaosha', price: 'price', reward: 'item' },
  3988: {
    table: 'shuang11shangdian',
    price: 'payID',
    pays: [
      [3989, {}],
      [3988, { id: 0, num: 0 }],
    ],
  },
  4272: { table: 'kaifujz', price: 'zhitidj', reward: 'duihuanwp' },
  4455: { table: 'artifactactivityshop', price: 'payID' },
  4477: { table: 'yuandsd', price: 'payID' },
  4757: { table: 'qlshop', price: 'score' },
  5557: { table: 'mayshop', price: 'payID' },
  5646: { table: 'juneshop', price: 'payID' },
  5674: { table: 'jhcfshangdian', price: 'payID' },
  5704: { table: 'junemiaosha', price: 'price', reward: 'item' },
  5705: {
    table: 'juneshangdian',
    price: 'payID',
    pays: [
      [5706, {}],
      [5708, {}],
    ],
  },
  5728: { table: 'qcshop', price: 'score' },
  5749: { table: 'jnh_shop', price: 'price' },
  5878: { table: 'jqshop', price: 'score' },
  5885: { table: 'gq_shop', price: 'price' },
  5926: { table: 'fqshop', price: 'score' },
  5958: { table: 'jhxy_shop', price: 'price' },
  5988: { table: 'zn_shop', price: 'price' },
};

/** Games that the client plays: what somebody with some practice reports, three times a day. */
const SCORES: Readonly<Record<number, object>> = {
  4702: { point: 950 },
  4752: { point: 1000 },
  5558: { score: 1000 },
  5647: { score: 72 },
  5872: { score: 1000 },
  5922: { point: 1000 },
};
const GAMES = 3;
/** Arrows and stones: the shot, and what begins the next turn. */
const TURNS: Readonly<Record<number, Command>> = { 5722: 5723, 5952: 5953 };
const SHOTS = 10;
const SHOT = { score: 9 };
/** Flowers for a friend. */
const FLOWERS = new Set([5246, 5467, 5780]);
/** Left alone: swapping cards, better seats, rooms to enter and to leave, choices without rewards. */
const IDLE = new Set([
  2622, 2645, 3989, 3993, 4432, 4433, 4517, 4519, 4520, 4758, 5285, 5373, 5374, 5375, 5376, 5681, 5706, 5708, 5745,
  5892, 5894, 5895, 5898, 5900, 5990, 5991, 5993,
]);
const COUNTS = new Set(['num', 'cnt', 'count', 'times']);
/** Rows, places and days that requests name. */
const IDS = Array.from({ length: 26 }, (_, index) => index - 1);
const KINDS = [1, 2, 3];
const MINUTE = 60_000;
const MOST_PRESSES = 300;
const PASSES = 3;
/** Something has come or gone: resources, things. */
const CHANGES = [1002, 1204] as const;
const INGOTS = 105;
const COPPER = 106;

export interface Visitor {
  readonly client: LocalClient;
  readonly player: Player;
}

export interface Habits {
  /** Runs each request, for who adds up what comes of it. */
  readonly watch?: (command: number, run: () => void) => void;
  /** What things are worth; the best goods are bought first. */
  readonly worth?: (things: string) => number;
  /** Pays with ingots, too. */
  readonly spends?: boolean;
  /** More ids that requests may name. */
  readonly ids?: readonly number[];
}

/** A day's visit to an event: plays its games, answers its questions, draws, takes and buys all that he can. */
export class EventVisit {
  private readonly commands: readonly number[];

  constructor(
    private readonly visitor: Visitor,
    private readonly event: SampleEvent,
    private readonly habits: Habits = {},
  ) {
    this.commands = (commandsOf.get(event.name) ?? []).filter((command) => command !== event.ask);
  }

  visit(isLastDay: boolean): void {
    // Games take their time, and friends say thank you a little later.
    this.visitor.player.server.turnClock(MINUTE);
    this.ask();
    this.answer();
    for (const command of this.commands) this.play(command);
    for (let pass = 0; pass < PASSES && this.takeAll(); pass++) {
      this.visitor.player.server.turnClock(MINUTE);
      this.ask();
    }
    this.choose();
    for (const command of this.commands) if (SHOPS[command]) this.shop(command, SHOPS[command], isLastDay);
    this.ask();
  }

  /** What the event told last, when it was opened. */
  ask(): Record<string, unknown> {
    const { ask } = this.event;
    if (ask === undefined) return {};
    this.send(ask as unknown as Command, {});
    return (this.visitor.client.last(ask) ?? {}) as Record<string, unknown>;
  }

  private send(command: Command, request: object): void {
    this.visitor.client.send(command, request as never);
  }

  private row(table: string, id: number) {
    return this.visitor.player.server.row(table, id);
  }

  /** Sends a request; tells whether something has come or gone by it. */
  private press(command: number, request: object): boolean {
    const { answers } = this.visitor.player;
    answers.clear();
    const { watch = (_, run) => run() } = this.habits;
    watch(command, () => this.send(command as Command, request));
    return CHANGES.some((change) => answers.has(change));
  }

  private pressAll(command: number, request: object): boolean {
    let count = 0;
    while (count < MOST_PRESSES && this.press(command, request)) count++;
    return count > 0;
  }

  /** Riddles and lessons, by somebody who knows. */
  private answer(): void {
    for (let left = 20; left > 0 && this.commands.includes(2622); left--) {
      const { guessId } = this.ask();
      if (!guessId) break;
      this.press(2622, { answer: Number(this.row('lanternguess', Number(guessId))?.right) });
    }
    for (let left = 24; left > 0 && this.commands.includes(4432); left--) {
      this.send(4432, {});
      const id = this.visitor.client.last(4432)?.question?.id;
      if (id) this.press(4433, { answer: Number(this.row('xhanswer', id)?.panduan) });
    }
    if (this.commands.includes(2645)) this.send(2645, { selectReward: '111_3000014_1' });
  }

  private play(command: number): void {
    const again = TURNS[command];
    for (let game = 0; game < GAMES; game++) {
      if (SCORES[command]) this.press(command, SCORES[command]);
      if (!again) continue;
      for (let shot = 0; shot < SHOTS; shot++) this.send(command as Command, SHOT);
      this.send(again, {});
    }
  }

  private takeAll(): boolean {
    const others = this.commands.filter(
      (command) => !SHOPS[command] && !SCORES[command] && !TURNS[command] && !IDLE.has(command),
    );
    // Flowers bring friends more than the wheel.
    others.sort((a, b) => Number(FLOWERS.has(b)) - Number(FLOWERS.has(a)));
    let hasTaken = false;
    for (const command of others) {
      for (const request of this.requestsOf(command)) hasTaken = this.pressAll(command, request) || hasTaken;
    }
    return hasTaken;
  }

  private requestsOf(command: number): object[] {
    const { player } = this.visitor;
    if (FLOWERS.has(command))
      return [...circleOf(player).friends].slice(0, 1).map((playerId) => ({ cnt: 1, playerId }));
    const numbers = numbersIn(command);
    const one = Object.fromEntries(numbers.filter((field) => COUNTS.has(field)).map((field) => [field, 1]));
    const [first, second] = numbers.filter((field) => !COUNTS.has(field));
    if (!first) return [one];
    const ids = [...IDS, ...(this.habits.ids ?? [])];
    if (!second) return ids.map((id) => ({ ...one, [first]: id }));
    return ids.slice(2, 10).flatMap((id) => KINDS.map((kind) => ({ ...one, [first]: id, [second]: kind })));
  }

  /** The wishes of the new year. */
  private choose(): void {
    if (!this.commands.includes(4517)) return;
    for (const id of [4, 3, 2, 1]) this.press(4517, { id, param: id === 4 ? '1_1' : '0_1' });
  }

  private shop(command: number, { table, price, reward = 'reward', pays = [] }: Goods, isLastDay: boolean): void {
    const { player } = this.visitor;
    const { worth = () => 1, spends = false } = this.habits;
    const costOf = (id: number) => parseThings(this.row(table, id)?.[price] ?? '');
    const ratioOf = (id: number) => worth(this.row(table, id)?.[reward] ?? '') / (costOf(id)[0]?.num || 1);
    const ids = player.server.idsOf(table).filter((id) => spends || costOf(id)[0]?.type !== INGOTS);
    for (const id of ids.sort((a, b) => ratioOf(b) - ratioOf(a))) {
      const buy = () => {
        const hasBought = this.press(command, { id, num: 1 });
        return pays.reduce((changed, [then, request]) => this.press(then, request) || changed, hasBought);
      };
      let count = 0;
      while (count < MOST_PRESSES && buy()) count++;
      // Who can't pay for the best yet saves for it.
      const [cost] = costOf(id);
      const isMoney = cost?.type === INGOTS || cost?.type === COPPER;
      if (
        count === 0 &&
        !isMoney &&
        !isLastDay &&
        cost &&
        countOf(player, cost.type, cost.id) < cost.num &&
        countOf(player, cost.type, cost.id) > 0
      )
        break;
    }
  }
}
