/*
 * Fights one peak duel from start to end and tells those who took part. `duel` builds both sides,
 * lets them fight, settles the standings and then sends each player the result from his own point
 * of view, together with his reward. The other one may be somebody of the road, who is neither
 * settled nor told here. The time and result of each player's last duel are remembered, so that
 * `tellMissed` can repeat the news after a lost connection.
 */
import type { Fields } from '../../../../../src/proto';
import type { PeakEnd } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { DUEL_BLOWS, fight, ownSide } from '../../../kits/battle/fight';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import type { Person } from '../../../state/people/people';
import { duellistOf } from './duellist';
import { type Entry, playerEntry, sideFor } from './sides';
import { settle, showEarned, standingOf } from './standings';

const WIN_REWARD = '106_0_12000,111_3000101_1';
const DEFEAT_REWARD = '106_0_4000';
const RULES = { warType: 102, stage: 0, map: FIELDS.arena, rewards: [], force: DUEL_BLOWS };

/** So long the news of a duel may be on its way, in seconds. */
const ON_THE_WAY = 5;
const lastOf = perPlayer(() => ({ time: 0, won: false }));

/** Who lost his line just as he was matched hears later that he has fought. */
export function tellMissed(server: GameServer): void {
  const missed = new Set<Player>();
  server.afterLogout((player) => {
    // A duel at second 100 counts as missed after a logout at 104, but no longer at 105.
    if (server.seconds() - lastOf(player).time < ON_THE_WAY) missed.add(player);
  });
  server.afterLogin((player) => {
    // `delete` is true only if he was in the set, so the news is told once.
    if (missed.delete(player)) tell(player, `线断的时候，台上那场打完了，你${lastOf(player).won ? '赢' : '输'}了。`);
  });
}

export function cardOf(server: GameServer, person: Person): Fields<PeakEnd> {
  const { name, quality, head, frame, level } = person;
  const { tier, star } = standingOf(server, person);
  return { name, quality, head, headBox: frame, lv: level, partId: tier, star };
}

/** Two meet; both hear how it has ended. */
export function duel(player: Player, other: Entry): void {
  const { server } = player;
  const own = playerEntry(player);
  const measure = ownSide(player);
  // Both sides are built by the measure of the player who called, also the other one's.
  const [left, right] = [sideFor(server, own, measure, 'a'), sideFor(server, other, measure, 'd')];
  const { record, won } = fight(player, left, right, RULES);
  // Without a word in the record, the attacker, who is `player`, counts as first.
  const isFirst = record.initdata?.atkFirst ?? true;
  /** As they came; `first` is 1 for who strikes after the other. */
  const comes = ({ person }: Entry, first: boolean) => ({
    person,
    card: { ...cardOf(server, person), first: Number(first) },
  });
  // Made before `settle`, so these cards show tier and star as both came. `myInfo` and `enemyInfo`
  // are read afterwards and show where they stand now.
  const [mine, his] = [comes(own, !isFirst), comes(other, isFirst)];
  const rival = other.person.player;
  settle(player, won);
  // Both are settled before either is told, because each message also carries the standing of the
  // enemy.
  if (rival) settle(rival, !won);

  const tellResult = (one: Player, hasWon: boolean, my: typeof mine, enemy: typeof mine): void => {
    const { tier, star, fought } = duellistOf(one);
    // The same text is given and sent, so what is shown matches what arrives in the bag.
    const rew = hasWon ? WIN_REWARD : DEFEAT_REWARD;
    const [myInfo, enemyInfo] = [cardOf(server, my.person), cardOf(server, enemy.person)];
    Object.assign(lastOf(one), { time: server.seconds(), won: hasWon });
    give(one, parseThings(rew), null);
    one.send(4557, {
      my: my.card,
      enemy: enemy.card,
      partId: tier,
      star,
      hadFight: fought,
      battleMsg: { ...record, defRid: rival?.rid ?? '' },
      settle: { isWin: Number(hasWon), myInfo, enemyInfo, rew },
    });
    showEarned(one);
  };
  tellResult(player, won, mine, his);
  // The rival gets the same record with the result turned round and the cards swapped; `defRid` is
  // his own id in both messages.
  if (rival) tellResult(rival, !won, his, mine);
}
