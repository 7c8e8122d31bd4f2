/*
 * Builds two event rankings, one by ingots paid and one by ingots spent, on a shared ledger that
 * is handed a scoring function. That function is made once per event, together with the listeners
 * that feed its tallies, and is then called for the asking player and the server's other players
 * each time the state is prepared. People without a player behind them get fixed, falling scores.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import type { PayRankVo } from '../../../../src/proto/gen/types';
import { type Player, perPlayer } from '../../Player';
import { onPaid } from '../../paid';
import { everybody, personOfPlayer } from '../../people';
import type { Part } from '../frame';

const PLACES = 10;
/**
 * The person at index i scores 6800 * 0.7^i: 6800, 4760, 3332 and so on down to 274 at index 9, so
 * all ten stay above LEAST.
 */
const BEST = 6800;
const STEP = 0.7;
const LEAST = 60;

type Score = (player: Player) => number;

/** A ranking that is told as it stands whenever somebody asks. */
const ledger =
  (makeScore: (event: Parameters<Part>[0]) => Score): Part =>
  (event) => {
    const { server, prepare } = event;
    const scoreOf = makeScore(event);
    const entry = ({ name, head, frame, quality }: ReturnType<typeof personOfPlayer>, score: number): PayRankVo => ({
      rank: 0,
      name,
      head,
      headBox: frame,
      quality,
      score: String(Math.floor(score)),
    });
    prepare((player, state) => {
      const own = entry(personOfPlayer(player), scoreOf(player));
      const others = [...server.players.values()].filter((other) => other !== player);
      const ofRoad = everybody(server).filter((person) => !person.player);
      const all = [
        own,
        ...others.map((other) => entry(personOfPlayer(other), scoreOf(other))),
        ...ofRoad.slice(0, PLACES).map((person, index) => entry(person, BEST * STEP ** index)),
      ];
      const rankList = all
        .filter(({ score }) => Number(score) >= LEAST)
        .sort((a, b) => Number(b.score) - Number(a.score))
        .slice(0, PLACES);
      // The asker's own entry is the same object in the list and in myRank, so a rank set here
      // shows in both; whoever is cut off or below LEAST keeps rank 0.
      rankList.forEach((place, index) => {
        place.rank = index + 1;
      });
      Object.assign(state, { rankList, myRank: own });
    });
  };

/** What players pay while the event runs, in ingots. */
export const paid = ledger(({ server, isOn }) => {
  const sums = perPlayer(() => ({ sum: 0 }));
  onPaid(server, (player, product) => {
    if (isOn()) sums(player).sum += Number(server.row('chongzhi', product)?.yuanbao ?? 0);
  });
  return (player) => sums(player).sum;
});

/** Ingots that have left the purse since the event was first seen; what comes in doesn't count against them. */
export const spent = ledger(({ server, isOn }) => {
  const purses = perPlayer(() => ({ held: -1, spent: 0 }));
  const look = (player: Player) => {
    const purse = purses(player);
    const held = Number(player.get(AttrId.YuanBao));
    // Starting from -1, the first reading only notes the purse. Readings of 500, 300, 900 and 800
    // then add 200 and 100, which makes 300 spent.
    if (purse.held > held) purse.spent += purse.held - held;
    purse.held = held;
    return purse.spent;
  };
  server.afterRequest((player) => {
    if (isOn()) look(player);
  });
  return look;
});
