/*
 * Runs the four pages of a card event: nightly presents, draws with a great prize, a wall for
 * swapping cards, and packs. Cards lie in the player's bag, not in the event's state, so draws,
 * prize and wall all go by what the bag holds. The state remembers what was claimed and bought,
 * while the wall is one for all players. A pinned card has left its owner's bag until it is taken
 * back, swapped or returned at the end.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import type { XMasExchangeCardInfo, XmasPackInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import type { Part, State } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { waitForDays } from '../../../kits/events/kindsDays';
import { drawCards } from '../../../kits/events/kindsDraws';
import { addScore, scoreOf } from '../../../kits/events/kindsRanks';
import { giveExtra, onPaid } from '../../../kits/paid';
import { countOf, give, merge, take, times } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { everybody, personOfPlayer } from '../../../state/people/people';

const card = (id: number): Thing => ({ type: AttrId.Tool, id, num: 1 });

/**
 * From '1_30_1,1_31_1' this makes 30 and 31: the middle number of each entry is the id.
 */
const cardsOf = (server: GameServer) =>
  column(server, 'shendcl', 1, 'args')
    .split(',')
    .map((pair) => Number(pair.split('_')[1]));

/** Nights on which somebody knocked. */
export const nights: Part = (event) => {
  const { server, stateOf, day, prepare } = event;
  // Hands out the stored list itself, not a copy, so a claim that adds to it below changes the
  // state.
  const taken = (_: Player, state: State) => state.receivedLoginRewards as number[];
  waitForDays(event, { table: 'shenddlyl', rewards: 'reward', taken });
  prepare((_, state) => {
    state.loginDay = day();
  });
  server.on(5380, (player, { id }) => {
    const state = stateOf(player);
    const had = taken(player, state);
    // Past nights can still be claimed, each once; nights to come and unknown rows are refused.
    if (!server.row('shenddlyl', id) || id > day() || had.includes(id)) return;
    had.push(id);
    give(player, parseThings(column(server, 'shenddlyl', id, 'reward')));
    player.send(5371, state as never);
  });
};

export const draws: Part = ({ server, stateOf, leaves }) => {
  const hasAll = (player: Player) => cardsOf(server).every((id) => countOf(player, AttrId.Tool, id) > 0);
  const great = () => parseThings(column(server, 'jianglyl', 1, 'reward'));
  // Whoever holds the full set but never asked for the prize gets it at the end.
  leaves((player, state) => (!state.receivedBigReward && hasAll(player) ? great() : []));
  server.on(5378, (player, { type }) => {
    const count = type === 2 ? 10 : 1;
    // The setting holds two prices, first for one draw and then for ten. Any type but 2 counts as
    // a single draw.
    const cost = column(server, 'shendcl', 2, 'args').split(',')[type === 2 ? 1 : 0] ?? '';
    if (!pay(player, parseThings(cost))) return;
    const isHeld = (id: number) => countOf(player, AttrId.Tool, id) > 0;
    const state = stateOf(player);
    // The score serves as the number of earlier draws, so it is read here before it is raised.
    // Equal cards are put together: three alike become one thing with a number of 3.
    const drawn = merge(drawCards(server, cardsOf(server), isHeld, { before: scoreOf(state), count }).map(card));
    addScore(state, count);
    give(player, drawn, null);
    player.send(5378, { reward: drawn.map((thing) => `${thing.type}_${thing.id}_${thing.num}`).join(',') });
  });
  server.on(5379, (player) => {
    const state = stateOf(player);
    // The set is only looked at: the cards stay in the bag and can still be swapped.
    if (state.receivedBigReward || !hasAll(player)) return;
    state.receivedBigReward = true;
    give(player, great());
    player.send(5379, {});
    player.send(5371, state as never);
  });
};

/** After so many seconds somebody of the road takes a card that was pinned up. */
const TAKEN_AFTER = 20;
const OF_ROAD = 9;

export const exchange: Part = ({ server, shared, atEnd }) => {
  // `last` is the number of the newest offer and only grows, so an old number can't hit a later
  // offer on this wall.
  const wall = shared(() => ({ offers: [] as XMasExchangeCardInfo[], last: 0 }));
  const pinOfRoad = () => {
    const all = cardsOf(server);
    // Only people without a player behind them pin cards here.
    const people = everybody(server).filter((person) => !person.player);
    people.slice(0, OF_ROAD).forEach(({ name, quality, rid }, index) => {
      const cardId = all[index % all.length]!;
      // The wish lies one, two or three cards further on, going round at the end. With five cards,
      // the second person offers the second and wants the fourth. From four cards on, offer and
      // wish differ.
      const targetCardId = all[(index + 1 + (index % 3)) % all.length]!;
      wall().offers.push({ tradeId: ++wall().last, playerName: name, cardId, targetCardId, quality, rid });
    });
  };
  const find = (id: number) => wall().offers.find(({ tradeId }) => tradeId === id);
  /** Who has looked at the board hears what changes there. */
  const looking = new WeakSet<Player>();
  const show = (player: Player) => player.send(5374, { exchangeInfos: wall().offers });
  // Puts a new list in place of the old one rather than changing it, so whoever still holds the
  // old list can go through it undisturbed.
  const change = (offers: XMasExchangeCardInfo[]) => {
    wall().offers = offers;
    for (const player of server.online) if (looking.has(player)) show(player);
  };
  const remove = (offer: XMasExchangeCardInfo) => change(wall().offers.filter((other) => other !== offer));
  // Finds players who are away, too. An offer from the road has no owner here, and then nobody
  // needs to be given anything.
  const ownerOf = ({ rid }: XMasExchangeCardInfo) => [...server.players.values()].find((player) => player.rid === rid);
  // What nobody has taken by then goes back to whoever pinned it up.
  atEnd(() => {
    // The old list is kept before the wall is cleared, since the cards are returned from it.
    const { offers } = wall();
    change([]);
    for (const offer of offers) {
      const owner = ownerOf(offer);
      if (owner) give(owner, [card(offer.cardId)]);
    }
  });
  server.on(5374, (player) => {
    // Asks for the last number instead of the length: a wall that was emptied later isn't filled
    // again.
    if (wall().last === 0) pinOfRoad();
    looking.add(player);
    show(player);
  });
  server.on(5375, (player, { cardId, targetCardId }) => {
    const { name, quality, rid } = personOfPlayer(player);
    const own = wall().offers.filter((offer) => offer.rid === rid);
    const all = cardsOf(server);
    const isFit = all.includes(cardId) && all.includes(targetCardId) && cardId !== targetCardId;
    const hasRoom = own.length < Number(column(server, 'shendcl', 5, 'args'));
    // The card is taken last, after all checks have passed. More than one must be held, so a
    // player with two can pin one and keeps the other.
    const isSucc = isFit && hasRoom && countOf(player, AttrId.Tool, cardId) > 1 && take(player, [card(cardId)]);
    player.send(5375, { isSucc });
    if (!isSucc) return;
    const offer = { tradeId: ++wall().last, playerName: name, cardId, targetCardId, quality, rid };
    change([...wall().offers, offer]);
    server.at(server.seconds() + TAKEN_AFTER, () => {
      // By then the offer may have been taken back or swapped. It is looked for as the same
      // object, which works because new lists carry the old offers over.
      if (!wall().offers.includes(offer)) return;
      remove(offer);
      // The pinned card is gone for good; its owner gets the one wished for.
      give(player, [card(targetCardId)]);
      player.send(5376, { tradeId: offer.tradeId, rid });
    });
  });
  server.on(5373, (player, { tradeId }) => {
    const offer = find(tradeId);
    // An unknown number gives no offer and so no success, yet the player is answered either way.
    const isSucc = offer?.rid === player.rid;
    if (offer && isSucc) {
      remove(offer);
      give(player, [card(offer.cardId)]);
    }
    player.send(5373, { isSucc, tradeId, rid: player.rid });
  });
  server.on(5376, (player, { tradeId, rid }) => {
    const offer = find(tradeId);
    if (!offer) {
      tell(player, '晚了一步，这张刚被人取走。');
      return;
    }
    // Nobody can take their own offer. Payment comes before the offer is removed, so someone
    // without the wished card leaves the wall as it is.
    if (offer.rid === player.rid || !pay(player, [card(offer.targetCardId)])) return;
    remove(offer);
    give(player, [card(offer.cardId)]);
    const owner = ownerOf(offer);
    // The card just paid goes to the owner; with an offer from the road it simply disappears.
    if (owner) give(owner, [card(offer.targetCardId)]);
    player.send(5376, { tradeId, rid });
  });
};

export const packs: Part = ({ server, stateOf, isOn, leaves, offers }) => {
  const thingsOf = (id: number) => parseThings(column(server, 'shendlibao', id, 'jiangl'));
  // Packs paid for but not fetched are still owed: three bought and one received leaves two.
  leaves((_, state) =>
    (state.packInfos as Required<XmasPackInfo>[]).flatMap(({ packId, buyCnt, receivedCnt }) =>
      times(thingsOf(packId), buyCnt - receivedCnt),
    ),
  );
  // A pack gets its entry when it is first asked for. The entry is stored at once, so counts
  // raised on it later are kept.
  const packOf = (player: Player, packId: number): Required<XmasPackInfo> => {
    const known = stateOf(player).packInfos as Required<XmasPackInfo>[];
    const pack = known.find((other) => other.packId === packId) ?? { packId, buyCnt: 0, receivedCnt: 0 };
    if (!known.includes(pack)) known.push(pack);
    return pack;
  };
  // A number of 0 or less marks a pack that costs nothing.
  const productOf = (id: number) => Number(column(server, 'shendlibao', id, 'chongzid'));
  offers((player) =>
    server.idsOf('shendlibao').some((id) => productOf(id) <= 0 && packOf(player, id).receivedCnt === 0),
  );
  server.on(5377, (player, { packId }) => {
    if (!server.row('shendlibao', packId)) return;
    const pack = packOf(player, packId);
    // A free pack is counted as bought when it is claimed, so the check below fits both kinds.
    // After that it stands at one of one and is refused.
    if (productOf(packId) <= 0 && pack.receivedCnt === 0) pack.buyCnt = 1;
    if (pack.receivedCnt >= pack.buyCnt) return;
    pack.receivedCnt++;
    give(player, thingsOf(packId));
    player.send(5371, stateOf(player) as never);
  });
  onPaid(server, (player, product) => {
    // Free packs have no real product, so a payment must never be matched with them.
    const id = server.idsOf('shendlibao').find((row) => product > 0 && productOf(row) === product);
    if (id === undefined) return;
    // Beyond the limit in `xiangou`, or once the event is over, the things are given right away,
    // as no claim could follow.
    if (!isOn() || packOf(player, id).buyCnt >= Number(column(server, 'shendlibao', id, 'xiangou'))) {
      giveExtra(player, thingsOf(id));
      return;
    }
    // A payment just raises the count; the things come when the player claims the pack.
    packOf(player, id).buyCnt++;
    player.send(5371, stateOf(player) as never);
  });
};
