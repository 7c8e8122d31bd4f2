/*
 * Turns deeds into axes and axes into presents. Each deed reported to advance raises a counter,
 * and one that reaches its goal marks its entry in the state as ready and adds an axe to those
 * waiting. Request 5887 hands out such an axe or sells those of missed days, and 5889 pays with
 * axes for the next blow. A badge that is bought runs beside this with a state of its own, from
 * payment to 5901.
 */
import type { AxeInfo } from '../../../../../src/proto/gen/types';
import type { Player } from '../../../core/Player';
import type { Deed } from '../../../kits/events/deeds';
import type { Part, State } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { giveExtra, onPaid } from '../../../kits/paid';
import { give, times } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';

/**
 * Both the axes and the badge use these two; 0 means that nothing has been earned yet.
 */
const READY = 1;
const TAKEN = 2;
/** What a request for axes asks for. */
const [CLAIM, MAKE_UP_ONE, MAKE_UP_ALL] = [1, 2, 3];

/** The old tree: axes for what players do, and a present for every blow. */
export const tree: Part = (event) => {
  const { server, stateOf, day, prepare, eachDay, isOn, own, leaves, offers, did, onDeed } = event;
  /** The days that have brought an axe, and how many others were made up for. */
  const axes = own(() => ({ days: new Set<number>(), madeUp: 0 }));
  const deedsOf = own(
    () => new Map<number, number>(),
    () => new Map<number, number>(),
  );
  /** How many axes wait for each deed: yesterday's may lie there beside today's. */
  const waiting = own(() => new Map<number, number>());
  const setting = (row: number): Thing[] => parseThings(column(server, 'gq_const', row, 'args'));
  const wayOf = (state: State, id: number): AxeInfo => {
    const ways = state.axeInfos as AxeInfo[];
    // The object in the state itself is returned, and a missing one is added, so changing its
    // state changes what the player has.
    const known = ways.find((way) => way.id === id);
    if (known) return known;
    const way = { id, state: 0 };
    ways.push(way);
    return way;
  };
  /** One axe for each day before this one that has brought none. */
  const missed = (player: Player) => {
    const { days, madeUp } = axes(player);
    // Today doesn't count as missed yet. On day 5, with axes from days 1 and 3 and one made up
    // for, 5 - 1 - 2 - 1 = 1 is left. Several axes on one day still fill only that day.
    return Math.max(0, day() - 1 - [...days].filter((one) => one < day()).length - madeUp);
  };
  const tell = (player: Player, ...update: readonly AxeInfo[]) =>
    player.send(5888, { update: [...update], buLinCnt: missed(player) });

  // What has been earned stays there to be taken.
  eachDay((state) => {
    // Entries that were taken or never finished go, so the same deed can be shown as open again.
    state.axeInfos = (state.axeInfos as AxeInfo[]).filter((way) => way.state === READY);
  });
  prepare((player, state) => {
    state.buLinCnt = missed(player);
  });
  offers((player) => (stateOf(player).axeInfos as AxeInfo[]).some((way) => way.state === READY));

  const advance = (player: Player, deed: Deed, times: number) => {
    for (const id of server.idsOf('gq_hqtjtpye')) {
      // One deed may move several rows, each with its own goal.
      if (column(server, 'gq_hqtjtpye', id, 'does') !== deed) continue;
      const way = wayOf(stateOf(player), id);
      const deeds = deedsOf(player);
      const before = deeds.get(id) ?? 0;
      deeds.set(id, before + times);
      const goal = Number(column(server, 'gq_hqtjtpye', id, 'degree'));
      // Only the step that crosses the goal brings an axe: with a goal of 3, going from 2 to 4
      // does, and from 4 to 5 no longer.
      if (before >= goal || before + times < goal) continue;
      axes(player).days.add(day());
      // Added to what waits, as an axe that wasn't fetched may still lie there.
      waiting(player).set(id, (waiting(player).get(id) ?? 0) + 1);
      way.state = READY;
      tell(player, way);
    }
  };
  onDeed(advance);

  server.on(5887, (player, { id, type }) => {
    const way = type === CLAIM ? wayOf(stateOf(player), id) : undefined;
    if (way) {
      if (way.state !== READY) return;
      // With two waiting, the first claim leaves 1 and the way stays ready; the second leaves 0
      // and it is taken. A ready way without a count holds one.
      const left = (waiting(player).get(id) ?? 1) - 1;
      waiting(player).set(id, left);
      way.state = left > 0 ? READY : TAKEN;
      give(player, setting(17));
      tell(player, way);
      return;
    }
    // With three days missed, "all" makes 3 and "one" makes 1. An unknown type makes 0 and ends on
    // the next line.
    const count = type === MAKE_UP_ALL ? missed(player) : type === MAKE_UP_ONE ? Math.min(1, missed(player)) : 0;
    // The price grows with the count, and madeUp rises only after it was paid.
    if (count < 1 || !pay(player, times(setting(3), count))) return;
    axes(player).madeUp += count;
    give(player, times(setting(17), count));
    tell(player);
  });

  server.on(5889, (player) => {
    const state = stateOf(player);
    const next = Number(state.cutCnt) + 1;
    // The row is looked up before paying, so a blow after the last present costs nothing. Row 17
    // is both the axe that is given and the price of a blow.
    if (!server.row('gq_bonus', next) || !pay(player, setting(17))) return;
    state.cutCnt = next;
    give(player, parseThings(column(server, 'gq_bonus', next, 'reward')), null);
    player.send(5889, { cutCnt: next });
  });

  const badge = () => [...setting(18), ...setting(25)];
  leaves((_, state) => (state.tqstate === READY ? badge() : []));
  onPaid(server, (player, product) => {
    if (product !== Number(column(server, 'gq_const', 2, 'args'))) return;
    const state = stateOf(player);
    // A badge paid for outside the event or a second time can't go through the state, so its
    // things are given as an extra at once.
    if (!isOn() || Number(state.tqstate) > 0) {
      giveExtra(player, badge());
      return;
    }
    state.tqstate = READY;
    player.send(5901, { tqstate: READY });
    did(player, 'card');
  });
  server.on(5901, (player) => {
    const state = stateOf(player);
    // Only the step from ready to taken gives the badge, so asking again brings nothing.
    if (state.tqstate !== READY) return;
    state.tqstate = TAKEN;
    give(player, badge());
    player.send(5901, { tqstate: TAKEN });
  });
};
