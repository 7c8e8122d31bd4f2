/*
 * Plays the ordinary days of one account against a sample server. A table lists the deeds of a day
 * with how often each is wanted and the requests that bring it about. Progress is counted from the
 * deeds the server reports, not from requests sent, so a refused request doesn't count. Between
 * two days comeBack must run, as it empties the count and fills the purse again; otherwise live
 * finds its deeds done already.
 */
import type { GameServer } from '../../sample/server/core/GameServer';
import { LocalClient } from '../../sample/server/core/LocalClient';
import type { Player } from '../../sample/server/core/Player';
import { type Deed, onDeed } from '../../sample/server/kits/events/deeds';
import { give } from '../../sample/server/state/bag';
import { companyOf } from '../../sample/server/state/heroes';
import type { Thing } from '../../sample/server/state/items';

import { AttrId, ChatChannel } from '../../src/defs/GameEnum';

const MINUTE = 60_000;
/** What the rest of the game brings in a day. */
const PURSE: readonly (readonly [AttrId, number])[] = [
  [AttrId.TongBi, 50_000_000],
  [AttrId.TiLi, 600],
  [AttrId.Travel, 600],
  [AttrId.JiangHuLing, 20],
  [AttrId.XingShang, 50_000],
  [AttrId.GeneralExp, 50_000_000],
  [AttrId.Xiuwei, 50_000_000],
  [AttrId.FactionGongXian, 5_000],
];
/** Food, orders, pages and stones: the things that heroes, pets, manuals and weapons grow by. */
const isSupply = (id: number) => id >= 3_001_000 && id < 3_001_900;
/**
 * So many of each supply, given once when the life begins and not again each day.
 */
const SUPPLY = 200;
/** A thin manual, of which copies are read into each other. */
const MANUAL: Thing = { type: AttrId.GongFa, id: 610001, num: 4 };

/** One turn at something, as a client asks for it. */
type Turn = (life: DailyLife, turn: number) => void;

/** What can be done again and again, with the deed that it counts as. */
const TURNS: readonly (readonly [Deed, times: number, Turn])[] = [
  ['stage', 10, ({ client }) => client.send(3743, { id: 1, type: 1 })],
  [
    'train',
    20,
    ({ client, player }, turn) => {
      const { heroes } = companyOf(player);
      // Heroes below the player's level come first. When all have caught up they take turns: with
      // three heroes, turn 4 trains the one at index 1.
      const growing = heroes.filter(({ lv }) => lv < player.level);
      const id = (growing[0] ?? heroes[turn % heroes.length])?.id ?? '';
      client.send(1151, { id });
      client.send(1153, { id });
    },
  ],
  [
    'tower',
    10,
    ({ client }) => {
      client.send(3762, {});
      client.send(3766, {});
    },
  ],
  [
    'arena',
    5,
    ({ client }) => {
      client.send(3701, {});
      const { fightList = [], mySort = 0 } = client.last(3701) ?? {};
      // Any place but his own will do; the list has to be asked for first, since the place to
      // challenge is read from it.
      const other = fightList.find(({ sort }) => sort !== mySort);
      client.send(3704, { sort: other?.sort ?? 0 });
    },
  ],
  ['friend', 1, ({ client }) => client.send(2114, {})],
  ['chat', 1, ({ client }) => client.send(1401, { channel: ChatChannel.world, msg: '灯还亮着' })],
  [
    'campaign',
    1,
    ({ client }) => {
      client.send(5009, { id: 1, openId: 0 });
      client.send(5001, { openId: 0 });
      // Without an answer there are no events, and the loop is skipped.
      for (const { id } of client.last(5001)?.warInfos[0]?.evenInfos ?? []) {
        // Every event gets all of these requests, whatever its kind; the cast only picks one
        // request type for the whole list.
        for (const command of [5002, 5006, 5007, 5008, 5012, 5016] as const)
          client.send(command as 5012, { id, openId: 0 });
        for (let fights = 0; fights < 5; fights++) client.send(5004, { id, openId: 0 });
        // Read after the fights, since the choices come with the latest answer to 5004; the first
        // one is taken.
        const chose = client.last(5004)?.updateEvent?.toChose[0];
        if (chose) client.send(5005, { id, chose, openId: 0 });
      }
    },
  ],
  [
    'escort',
    1,
    ({ client, player }, turn) => {
      client.send(4401, {});
      client.send(4412, {});
      // Looked up after both requests, so that a list sent anew by then is the one used.
      const [cart] = client.last(4401)?.cartList ?? [];
      if (cart) client.send(4407, { who: player.rid, id: cart.id, num: 1 + (turn % 2) });
    },
  ],
  [
    'bounty',
    1,
    ({ client }) => {
      client.send(4161, {});
      const offer = client.last(4161)?.ownXuanShang?.refreshIds[0];
      if (offer) client.send(4164, { id: offer.onlyId });
      client.send(4166, {});
      client.send(4167, {});
    },
  ],
  [
    'fish',
    5,
    ({ client, server }) => {
      client.send(3321, {});
      // Ten minutes, or 600,000 ms, pass on the server's clock between opening and the next
      // request.
      server.turnClock(10 * MINUTE);
      client.send(3326, {});
      client.send(3323, { id: 0 });
    },
  ],
  [
    'trade',
    1,
    ({ client }) => {
      const goods = { id: 1, iteamId: 1, cnt: 1 };
      client.send(5233, goods);
      client.send(5234, goods);
    },
  ],
  [
    'shop',
    1,
    ({ client }, turn) => {
      client.send(3731, {});
      // The goods of all shops form one list, each with the id of its shop, so that a turn can
      // count through them.
      const goods = client
        .last(3731)
        ?.shops.flatMap(({ id, goods: list }) => list.map(({ tid }) => ({ id, gid: tid })));
      // One purchase is enough, so a later turn comes only when the earlier ones didn't count: if
      // the goods at index 0 can't be had, turn 1 tries index 1. An empty list gives undefined,
      // and nothing is sent.
      const one = goods?.[turn % goods.length];
      if (one) client.send(3732, { ...one, num: 1 });
    },
  ],
  [
    'forge',
    1,
    ({ client }, turn) => {
      const weapons = client.last(1001)?.sbList?.sbList ?? [];
      // Moves on to another weapon with each failed turn; without weapons the id is empty.
      client.send(4362, { id: weapons[turn % weapons.length]?.id ?? '', num: 1 });
    },
  ],
  [
    'pet',
    2,
    ({ client }) => {
      client.send(4106, { id: 1 });
      client.send(4104, { id: 1 });
      client.send(4107, { id: 1 });
    },
  ],
  ['guild', 3, ({ client }, turn) => client.send(2574, { type: turn + 1 })],
  ['recruit', 1, ({ client }) => client.send(4351, { order: 2, type: 0, quality: 4, num: 1, many: 0 })],
  [
    'manual',
    1,
    ({ client }, turn) => {
      const manuals = client.last(1001)?.gongFaList?.list ?? [];
      client.send(1423, { id: manuals[turn % manuals.length]?.unitId ?? '' });
    },
  ],
];
/** So often somebody tries before he lets it be for today. */
const PATIENCE = 40;

/** Somebody who comes each day and does what an ordinary day asks for: by requests alone. */
export class DailyLife {
  /**
   * Replaced at each login, so nobody should hold on to it over a day's end; the player stays the
   * same.
   */
  client: LocalClient;
  readonly player: Player;
  /** What he has done today. */
  readonly done = new Map<Deed, number>();

  constructor(
    readonly server: GameServer,
    readonly account: string,
    name?: string,
  ) {
    this.client = LocalClient.enter(server, account, name);
    // Entering comes first, as the account is expected among the server's players from here on.
    this.player = server.players.get(account)!;
    // Registered once for the whole life. The listener hears the deeds of everybody on this
    // server, hence the comparison.
    onDeed(server, (player, deed, times) => {
      if (player === this.player) this.done.set(deed, (this.done.get(deed) ?? 0) + times);
    });
    const supplies = server.idsOf('item').filter(isSupply);
    give(
      this.player,
      supplies.map((id) => ({ type: AttrId.Tool, id, num: SUPPLY })),
      null,
    );
  }

  /** Logs in on another day. */
  comeBack(): void {
    this.client.close();
    // Emptied before logging in, so that a deed reported during the login belongs to the new day.
    this.done.clear();
    this.client = LocalClient.enter(this.server, this.account);
    this.player.set(...PURSE);
    give(this.player, [MANUAL], null);
  }

  /**
   * Goes through the table in order and repeats each entry until its deed is counted often enough
   * or patience runs out. For the arena that means five counted deeds, or 40 turns if the server
   * keeps refusing. A deed that other turns have already brought about is skipped.
   */
  live(): void {
    for (const [deed, times, take] of TURNS) {
      for (let turn = 0; turn < PATIENCE && (this.done.get(deed) ?? 0) < times; turn++) take(this, turn);
    }
  }
}
