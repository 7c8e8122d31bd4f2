/*
 * Ranks players by ingots, with one list for what they pay and one for what they spend. `ledger`
 * makes both: each brings its own way of keeping sums, and the ranking is put into the state when
 * that is prepared for a player. Sums change only while the event is on.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import type { PayRankVo } from '../../../../../src/proto/gen/types';
import type { Player } from '../../../core/Player';
import { bands } from '../../../kits/events/bands';
import type { Part, RunningEvent } from '../../../kits/events/frame';
import { onPaid } from '../../../kits/paid';
import { type Place, placeOf } from '../../../kits/places';
import { onTaken } from '../../../state/bag';
import { personOfPlayer } from '../../../state/people/people';

const ROAD = { best: 6800, step: 0.7 };

const told = ({ rank, score, person }: Place): PayRankVo => {
  const { name, head, frame, quality } = person;
  return { rank, name, head, headBox: frame, quality, score: String(score) };
};

/** A ranking that is told as it stands whenever somebody asks. */
const ledger =
  (table: string, makeScore: (event: RunningEvent) => (player: Player) => number): Part =>
  (event) => {
    const scoreOf = makeScore(event);
    const places = bands(event, { table, scoreOf, ...ROAD });
    event.prepare((player, state) => {
      const all = places();
      // A player without a place still sees his score, with rank 0.
      const own = { rank: 0, score: scoreOf(player), person: personOfPlayer(player) };
      Object.assign(state, { rankList: all.map(told), myRank: told(placeOf(all, player.rid) ?? own) });
    });
  };

/** What players pay while the event runs, in ingots. */
export const paid = ledger('rechargerank', ({ server, isOn, own }) => {
  const sums = own(() => ({ sum: 0 }));
  onPaid(server, (player, product) => {
    // What counts is the product's worth in ingots by the table, not its price in money.
    if (isOn()) sums(player).sum += server.number('chongzhi', product, 'yuanbao');
  });
  return (player) => sums(player).sum;
});

/** Ingots that players spend while the event runs, whatever they get for them. */
export const spent = ledger('payrank', ({ server, isOn, own }) => {
  const sums = own(() => ({ sum: 0 }));
  onTaken(server, (player, price) => {
    const ingots = price.find(({ type }) => type === AttrId.YuanBao);
    // A negative amount lowers the sum; the floor matters when it stands for ingots that were
    // spent before the event was on.
    if (isOn() && ingots) sums(player).sum = Math.max(0, sums(player).sum + ingots.num);
  });
  return (player) => sums(player).sum;
});
