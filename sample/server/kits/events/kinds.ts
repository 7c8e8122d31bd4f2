import { AttrId } from '../../../../src/defs/GameEnum';
import type { Requests } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import type { Command, Push } from '../../core/wire';
import { countOf, give, take, times } from '../../state/bag';
import { parseThings, type Thing, textOf } from '../../state/items';
import { looksOf } from '../../state/role';
import { giveExtra, onPaid } from '../paid';
import type { Deed } from './deeds';
import type { Part, RunningEvent, State } from './frame';
import { addScore } from './kindsRanks';

export interface Entry {
  id: number;
  [field: string]: unknown;
}

/** Sends one changed entry; most answers call it `update`. */
interface Answer {
  readonly tells: Push;
  readonly as?: string;
  /** The answer can hold several. */
  readonly asList?: boolean;
}

export const listOf = (state: State, name: string): Entry[] => state[name] as Entry[];

/** The entry of an id; a new one begins with zeros. */
export function entryOf(state: State, list: string, id: number, fields: readonly string[]): Entry {
  const known = listOf(state, list).find((entry) => entry.id === id);
  if (known) return known;
  const entry: Entry = { id, ...Object.fromEntries(fields.map((field) => [field, 0])) };
  listOf(state, list).push(entry);
  return entry;
}

export const count = (entry: Entry, field: string) => Number(entry[field] ?? 0);
export const send = (player: Player, command: Push, fields: object) => player.send(command, fields as never);
const reply = (player: Player, { tells, as = 'update', asList }: Answer, entry: Entry) =>
  send(player, tells, { [as]: asList ? [entry] : entry });
/** The id that a request names; events call it differently. */
export const idIn = (request: Requests[Command], field = 'id') => Number((request as Record<string, unknown>)[field]);
export const column = (server: GameServer, table: string, id: number, name: string) =>
  server.row(table, id)?.[name] ?? '';

/** Rows that begin anew every day say so. */
const isRenewed = (server: GameServer, table: string, id: number) => Number(column(server, table, id, 'Refresh')) > 0;

/** Pays, or says that it is too little. */
export function pay(player: Player, price: readonly Thing[]): boolean {
  if (take(player, price)) return true;
  tell(player, '东西还不够');
  return false;
}

/** The same with points that the event keeps itself. */
export function payPoints(player: Player, state: State, field: string, [price]: readonly Thing[]): boolean {
  const left = Number(state[field]) - (price?.num ?? 0);
  if (left < 0) {
    tell(player, '攒得还不够');
    return false;
  }
  state[field] = left;
  return true;
}

/** Pays for as many as the player can, up to `wanted`, and answers for how many. */
export function payWhatIsThere(player: Player, cost: string, wanted: number): number {
  const price = parseThings(cost);
  const [item] = price;
  const held = item ? Math.floor(countOf(player, item.type, item.id) / item.num) : wanted;
  const count = Math.max(1, Math.min(wanted, held));
  return pay(player, times(price, count)) ? count : 0;
}

/** Pays with things, and for each that is missing its price. */
export function payOrBuy(player: Player, [item]: readonly Thing[], price: string): boolean {
  const [money] = parseThings(price);
  if (!item || !money) return pay(player, item ? [item] : []);
  const held = Math.min(item.num, countOf(player, item.type, item.id));
  const parts = [
    { ...item, num: held },
    { ...money, num: money.num * (item.num - held) },
  ];
  return pay(
    player,
    parts.filter(({ num }) => num > 0),
  );
}

interface PacksOptions extends Answer {
  readonly table: string;
  readonly list: string;
  readonly claim: Command;
  readonly idField?: string;
  /** A purchase is told by everything that the event knows. */
  readonly whole?: boolean;
  /** The claim has an answer of its own, which names the pack like the request. */
  readonly answersClaim?: boolean;
  /** Fields of an entry: how often it was bought and taken. */
  readonly fields?: readonly [bought: string, taken: string];
  /** The limits are those of a day; otherwise only where the row says so. */
  readonly isDaily?: boolean | ((server: GameServer, id: number) => boolean);
  readonly columns?: { readonly rewards?: string; readonly limit?: string; readonly product?: string };
  /** Some free packs are for some players only. */
  readonly freeFor?: (player: Player, id: number) => boolean;
}

/** Packs for money or for nothing. */
export function packs(options: PacksOptions): Part {
  const { table, list, claim, fields = ['buyCnt', 'getCnt'], columns = {}, isDaily = false } = options;
  const { freeFor = () => true } = options;
  const { rewards = 'jiangl', limit = 'xiangou', product = 'chongzid' } = columns;
  const [bought, taken] = fields;
  return ({ server, stateOf, isOn, eachDay, leaves, offers }) => {
    const isFree = (id: number) => Number(column(server, table, id, product)) <= 0;
    offers((player) => {
      const known = listOf(stateOf(player), list);
      return server
        .idsOf(table)
        .some((id) => isFree(id) && freeFor(player, id) && !known.some((pack) => pack.id === id && count(pack, taken)));
    });
    leaves((_, state) =>
      listOf(state, list).flatMap((pack) => {
        const waiting = Math.max(0, count(pack, bought) - count(pack, taken));
        return waiting > 0 ? times(parseThings(column(server, table, pack.id, rewards)), waiting) : [];
      }),
    );
    const ends = (id: number) =>
      isRenewed(server, table, id) || (typeof isDaily === 'function' ? isDaily(server, id) : isDaily);
    eachDay((state) => {
      for (const pack of listOf(state, list)) {
        if (!ends(pack.id)) continue;
        // What has been paid for stays there to be taken.
        const waiting = Math.max(0, count(pack, bought) - count(pack, taken));
        Object.assign(pack, { [bought]: waiting, [taken]: 0 });
      }
    });
    server.on(claim, (player, request) => {
      const id = idIn(request, options.idField);
      if (!server.row(table, id) || (isFree(id) && !freeFor(player, id))) return;
      const entry = entryOf(stateOf(player), list, id, fields);
      if (isFree(id) ? count(entry, taken) > 0 : count(entry, bought) <= count(entry, taken)) {
        tell(player, '已经领过了');
        return;
      }
      entry[taken] = count(entry, taken) + 1;
      give(player, parseThings(column(server, table, id, rewards)));
      if (options.answersClaim) send(player, claim as Push, { [options.idField ?? 'id']: id });
      else reply(player, options, entry);
    });
    onPaid(server, (player, paid) => {
      const id = server.idsOf(table).find((row) => Number(column(server, table, row, product)) === paid);
      if (id === undefined || paid <= 0) return;
      const entry = entryOf(stateOf(player), list, id, fields);
      const most = Number(column(server, table, id, limit));
      if (!isOn() || (most > 0 && count(entry, bought) >= most)) {
        giveExtra(player, parseThings(column(server, table, id, rewards)));
        return;
      }
      entry[bought] = count(entry, bought) + 1;
      if (options.whole) send(player, options.tells, stateOf(player));
      else reply(player, options, entry);
    });
  };
}

interface TasksOptions {
  readonly table: string;
  readonly list: string;
  readonly claim: Command;
  readonly idField?: string;
  /** Tells progress, as a list. */
  readonly push?: Push;
  /** Where no message tells progress alone: the answer with everything. */
  readonly tells?: Push;
  readonly pushAs?: string;
  /** A claim is answered with the changed task in a list `update`. */
  readonly answersTask?: boolean;
  /** Tasks say with two marks, `finish` and `receive`, how far they are. */
  readonly hasMarks?: boolean;
  readonly rewards?: string;
  /** How many times a task brings what stands there. */
  readonly multiple?: number;
  readonly goal?: string;
  /** Column of the day from which a task is open. */
  readonly opens?: string;
  /** What else a claim brings; answers the fields that tell of it. */
  readonly claimed?: (state: State, task: Entry, player: Player) => object;
}

const CLAIMABLE = 1;
const CLAIMED = 2;
const STATUS = ['status'];
const MARKS = ['finish', 'receive', 'type'];

/** Tasks that count what the player really does; column `does` names it. */
export function tasks(options: TasksOptions): Part {
  const { table, list, claim, idField = 'id', push, pushAs = 'update', hasMarks = false, opens } = options;
  const { rewards = 'reward', multiple = 1, goal = 'degree' } = options;
  const fields = ['progress', ...(hasMarks ? MARKS : STATUS)];
  const statusOf = (task: Entry) => (hasMarks ? count(task, 'finish') + count(task, 'receive') : count(task, 'status'));
  const mark = (task: Entry, status: number) => {
    if (hasMarks) task[status === CLAIMED ? 'receive' : 'finish'] = 1;
    else task.status = status;
  };
  return ({ server, stateOf, day, startOf, prepare, eachDay, leaves, onDeed }) => {
    const thingsOf = (id: number) => times(parseThings(column(server, table, id, rewards)), multiple);
    leaves((_, state) =>
      listOf(state, list).flatMap((task) => (statusOf(task) === CLAIMABLE ? thingsOf(task.id) : [])),
    );
    const opensOn = (id: number) => (opens ? Number(column(server, table, id, opens)) : 1);
    const taskOf = (player: Player, id: number) => entryOf(stateOf(player), list, id, fields);
    eachDay((state) => {
      const blank = { ...Object.fromEntries(fields.map((field) => [field, 0])), progress: hasMarks ? '0' : 0 };
      for (const task of listOf(state, list)) if (isRenewed(server, table, task.id)) Object.assign(task, blank);
    });
    const advance = (player: Player, deed: Deed, times: number) => {
      const changed = server.idsOf(table).filter((id) => {
        if (column(server, table, id, 'does') !== deed || day() < opensOn(id)) return false;
        const task = taskOf(player, id);
        if (statusOf(task) > 0) return false;
        const progress = count(task, 'progress') + times;
        task.progress = hasMarks ? String(progress) : progress;
        if (progress >= Number(column(server, table, id, goal))) mark(task, CLAIMABLE);
        return true;
      });
      if (changed.length === 0) return;
      if (options.tells) send(player, options.tells, stateOf(player));
      if (!push) return;
      send(player, push, { [pushAs]: changed.map((id) => taskOf(player, id)) });
    };
    if (opens) {
      prepare((player) => {
        for (const id of server.idsOf(table)) taskOf(player, id).unlockTime = startOf(opensOn(id));
      });
    }
    onDeed(advance);
    server.on(claim, (player, request) => {
      const id = idIn(request, idField);
      if (!server.row(table, id)) return;
      const task = taskOf(player, id);
      if (statusOf(task) !== CLAIMABLE) return;
      mark(task, CLAIMED);
      give(player, thingsOf(task.id));
      const more = options.claimed?.(stateOf(player), task, player);
      send(player, claim as Push, options.answersTask ? { update: [task] } : { [idField]: task.id, ...more });
    });
  };
}

/** Tasks that open one after the other, as the events of early summer have them. */
export const missions = (table: string, claim: Command, push: Push): Part =>
  tasks({ table, list: 'tasks', claim, idField: 'missionId', push, pushAs: 'updateTask', opens: 'open' });

interface ShopOptions {
  readonly table: string;
  readonly list: string;
  readonly buy: Command;
  readonly price?: string;
  /** Column of the limit. */
  readonly limit?: string;
  /** Column of the layer: each opens when something of the one before was bought. */
  readonly layer?: string;
  /** The columns by which an entry is sold at present, where that changes. */
  readonly columnsOf?: (entry: Entry) => { readonly reward: string; readonly price: string; readonly limit: string };
  readonly bought?: string;
  readonly as?: string;
  /** The field of the points that pay, where they don't lie in the bag. */
  readonly points?: string;
  /** More fields of the answer: points that are left. */
  readonly more?: (state: State, player: Player) => object;
  /** The whole answer, where it isn't the changed entry. */
  readonly answer?: (state: State, id: number, num: number) => object;
}

/** Whether a number lies in a range like "3_7"; without a range it does. */
function isWithin(range: string, value: number): boolean {
  const [first = 0, last = Number.POSITIVE_INFINITY] = range.split('_').filter(Boolean).map(Number);
  return first <= value && value <= last;
}

/** Goods for things or resources, up to their limit. Some are there on some days only, or for some levels. */
export function shop(options: ShopOptions): Part {
  const { table, list, buy, price = 'price', bought = 'num', as = 'update', more } = options;
  return ({ server, stateOf, day, eachDay, prepare }: RunningEvent) => {
    eachDay((state) => {
      for (const item of listOf(state, list)) if (isRenewed(server, table, item.id)) item[bought] = 0;
    });
    // A head frame from another year is sold out for who wears it: he would pay for nothing.
    prepare((player, state) => {
      for (const id of server.idsOf(table)) {
        const [thing] = parseThings(column(server, table, id, 'reward'));
        const isOwned =
          thing?.type === AttrId.HeadFrame && looksOf(player).frames.some((frame) => frame.id === thing.id);
        if (isOwned)
          entryOf(state, list, id, [bought])[bought] = Number(column(server, table, id, options.limit ?? 'limit'));
      }
    });
    const isOffered = (player: Player, id: number) =>
      isWithin(column(server, table, id, 'kfts'), day()) && isWithin(column(server, table, id, 'level'), player.level);
    const layerOf = (id: number) => (options.layer ? server.number(table, id, options.layer) : 1);
    const isOpen = (state: State, id: number) =>
      layerOf(id) <= 1 ||
      listOf(state, list).some((item) => count(item, bought) > 0 && layerOf(item.id) === layerOf(id) - 1);
    server.on(buy, (player, request) => {
      const { id, num } = request as unknown as { id: number; num: number };
      if (!server.row(table, id) || num < 1) return;
      if (!isOffered(player, id)) {
        tell(player, '这样还没摆出来');
        return;
      }
      if (!isOpen(stateOf(player), id)) {
        tell(player, '上一层先换一样');
        return;
      }
      const item = entryOf(stateOf(player), list, id, [bought]);
      const columns = options.columnsOf?.(item) ?? { reward: 'reward', price, limit: options.limit ?? 'limit' };
      const limit = Number(column(server, table, id, columns.limit));
      if (limit > 0 && count(item, bought) + num > limit) {
        tell(player, '换完了');
        return;
      }
      const cost = times(parseThings(column(server, table, id, columns.price)), num);
      if (!(options.points ? payPoints(player, stateOf(player), options.points, cost) : pay(player, cost))) return;
      item[bought] = count(item, bought) + num;
      give(player, times(parseThings(column(server, table, id, columns.reward)), num));
      const state = stateOf(player);
      send(player, buy as Push, options.answer?.(state, id, num) ?? { [as]: item, ...more?.(state, player) });
    });
  };
}

interface WheelOptions {
  readonly table: string;
  readonly draw: Command;
  /** The price of one draw. */
  readonly cost: string;
  /** The gauge: its name, where it is full, what it gives then. */
  readonly gauge?: { readonly field: string; readonly full: number; readonly gives: string };
  /** Which prizes are on the wheel now. */
  readonly pool?: (server: GameServer, state: State) => readonly number[];
  /** Column that marks rare prizes. */
  readonly rare?: string;
  /** What a prize is worth at this moment. */
  readonly prize?: (server: GameServer, state: State, thing: Thing) => Thing;
  /** The field with the free draws that are left; there is one each day. */
  readonly free?: string;
  /** What a missing thing costs. */
  readonly price?: string;
  /** The field that counts draws. */
  readonly draws?: string;
  /** With too little for all draws it draws as often as there is something. */
  readonly drawsWhatItCan?: boolean;
  readonly answer: (ids: readonly number[], items: string, state: State) => object;
}

const DRAWS = [1, 10, 50];
/** Out of a hundred draws. */
const RARE_SHARE = 0.5;

/** A wheel: prizes by chance, and a gauge that gives something when it is full. */
export function wheel(options: WheelOptions): Part {
  const { table, draw, cost, gauge, pool, rare = 'zhenxi', free, price = '', draws, drawsWhatItCan } = options;
  const { prize = (_server, _state, thing) => thing } = options;
  return ({ server, stateOf, eachDay, offers, did }) => {
    if (free) eachDay((state) => Object.assign(state, { [free]: 1 }));
    if (free) offers((player) => Number(stateOf(player)[free]) > 0);
    server.on(draw, (player, request) => {
      const wanted = DRAWS[idIn(request, 'type')] ?? 1;
      const state = stateOf(player);
      const isFree = wanted === 1 && free !== undefined && Number(state[free]) > 0;
      if (isFree) state[free] = Number(state[free]) - 1;
      const payAll = () => (payOrBuy(player, times(parseThings(cost), wanted), price) ? wanted : 0);
      const count = isFree ? 1 : drawsWhatItCan ? payWhatIsThere(player, cost, wanted) : payAll();
      if (count === 0) return;
      if (draws) state[draws] = Number(state[draws]) + count;
      addScore(state, count);
      const ids = Array.from({ length: count }, () => {
        const wantsRare = server.random() * 100 < RARE_SHARE;
        const all = pool?.(server, state) ?? server.idsOf(table);
        const fitting = all.filter((id) => Number(column(server, table, id, rare)) > 0 === wantsRare);
        const from = fitting.length > 0 ? fitting : all;
        return server.oneOf(from)!;
      });
      const things = ids
        .flatMap((id) => parseThings(column(server, table, id, 'reward')))
        .map((thing) => prize(server, state, thing));
      if (gauge) things.push(...fillGauge(state, gauge, count));
      give(player, things, null);
      send(player, draw as Push, options.answer(ids, things.map(textOf).join(','), state));
      did(player, 'draw', count);
    });
  };
}

function fillGauge(state: State, { field, full, gives }: NonNullable<WheelOptions['gauge']>, by: number): Thing[] {
  const value = Number(state[field] ?? 0) + by;
  state[field] = value % full;
  return times(parseThings(gives), Math.floor(value / full)).filter(({ num }) => num > 0);
}

interface StatusTable {
  readonly table: string;
  readonly columns?: { readonly rewards: string; readonly limit: string; readonly product: string };
  /** The field that holds how many are left, or how many have been taken. */
  readonly left?: string;
  readonly bought?: string;
}

interface StatusPacksOptions extends StatusTable {
  readonly list: string;
  readonly claim: Command;
  /** The answer with everything: what has been claimed may be for sale again. */
  readonly tells: Push;
}

const PACK_COLUMNS = { rewards: 'jiangl', limit: 'xiangou', product: 'chongzid' };

/** How they stand at the beginning: free ones wait already. */
export const statusPacksAtFirst = <Bought extends string>(
  server: GameServer,
  { table, bought, columns = PACK_COLUMNS }: StatusTable & { readonly bought: Bought },
) =>
  server.idsOf(table).map((id) => {
    const status = Number(column(server, table, id, columns.product)) > 0 ? 0 : CLAIMABLE;
    return { id, status, [bought]: 0 } as { id: number; status: number } & Record<Bought, number>;
  });

/** Packs whose state the server names: 0 for sale, 1 to take, 2 done. */
export function statusPacks(options: StatusPacksOptions): Part {
  const { table, list, claim, columns = PACK_COLUMNS, left = '', bought, tells } = options;
  return ({ server, stateOf, isOn, leaves, offers }) => {
    const isPaid = ({ id }: Entry) => Number(column(server, table, id, columns.product)) > 0;
    offers((player) => listOf(stateOf(player), list).some((pack) => !isPaid(pack) && pack.status === CLAIMABLE));
    leaves((_, state) =>
      listOf(state, list).flatMap((pack) =>
        isPaid(pack) && pack.status === CLAIMABLE ? parseThings(column(server, table, pack.id, columns.rewards)) : [],
      ),
    );
    const leftOf = (pack: Entry) =>
      bought ? Number(column(server, table, pack.id, columns.limit)) - count(pack, bought) : count(pack, left);
    const packOf = (player: Player, id: number) => listOf(stateOf(player), list).find((pack) => pack.id === id);
    server.on(claim, (player, request) => {
      const pack = packOf(player, idIn(request));
      if (pack?.status !== CLAIMABLE) return;
      if (bought) pack[bought] = count(pack, bought) + 1;
      else pack[left] = count(pack, left) - 1;
      pack.status = leftOf(pack) > 0 ? 0 : CLAIMED;
      give(player, parseThings(column(server, table, pack.id, columns.rewards)));
      send(player, claim as Push, { id: pack.id });
      send(player, tells, stateOf(player));
    });
    onPaid(server, (player, paid) => {
      const id = server.idsOf(table).find((row) => Number(column(server, table, row, columns.product)) === paid);
      const pack = id === undefined ? undefined : packOf(player, id);
      if (!pack || paid <= 0) return;
      // Only one of a kind can wait.
      if (!isOn() || leftOf(pack) <= 0 || pack.status === CLAIMABLE) {
        giveExtra(player, parseThings(column(server, table, pack.id, columns.rewards)));
        return;
      }
      pack.status = CLAIMABLE;
      send(player, tells, stateOf(player));
    });
  };
}
