import type { HaoLingRank } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { cityName } from '../../../kits/cities/citySides';
import type { PlaceWar } from '../../../kits/wars/listWars';
import { parseThings } from '../../../state/items';
import { guildOf } from '../../../state/people/guilds';
import { post } from '../../../state/people/mail';
import { personOf } from '../../../state/people/people';
import { seasonOf } from '../../../state/season';
import { worldRow } from '../../../state/worldLevel';

/** Rows of table `mail`. */
const Letter = { order: 188, raid: 189 };
/** By season. */
const RAID_REWARDS = ['yuanblxjl', 'yuanblxjl1', 's2yuanblxjl'];

/** Somebody who has driven off others, and his guild; without one its id is empty. */
interface Hunter extends HaoLingRank {
  readonly rid: string;
  readonly guildId: string;
}

const ranked = (entries: readonly Hunter[]): Hunter[] =>
  [...entries].sort((a, b) => b.killNum - a.killNum).map((entry, index) => ({ ...entry, rank: index + 1 }));

function hunter(server: GameServer, rid: string, killNum: number): Hunter[] {
  const person = personOf(server, rid);
  const guild = guildOf(server, rid);
  if (!person) return [];
  const { name, quality: qulity, level: lv, head: headId, frame: headBox } = person;
  const { id: guildId = '', name: sectName = '', flag: sectFlag = 0 } = guild ?? {};
  return [{ rid, guildId, rank: 0, killNum, name, qulity, lv, headId, headBox, sectName, sectFlag }];
}

/** Who has driven off most in a war, people and guilds. Whoever defends the place has no part in its prizes. */
export function ranksIn(server: GameServer, war: PlaceWar | undefined) {
  const kills = [...(war?.kills ?? [])].filter(([rid]) => war?.assailants.has(rid));
  const roleRanks = ranked(kills.flatMap(([rid, count]) => hunter(server, rid, count)));
  const guilds = new Map<string, Hunter>();
  for (const one of roleRanks) {
    const killNum = one.killNum + (guilds.get(one.guildId)?.killNum ?? 0);
    if (one.guildId) guilds.set(one.guildId, { ...one, killNum });
  }
  const sectRanks = ranked([...guilds.values()]);
  const ownRanks = (player: Player) => ({
    myRank: roleRanks.find(({ rid }) => rid === player.rid),
    mySectRank: sectRanks.find(({ guildId }) => guildId === guildOf(server, player.rid)?.id),
  });
  return { roleRanks, sectRanks, ownRanks };
}

/** Whoever has driven off somebody has what the order promises, and what his place brings. */
export function payOrder(server: GameServer, war: PlaceWar): void {
  const { ownRanks } = ranksIn(server, war);
  const city = server.row('lingdi', war.place);
  for (const player of server.players.values()) {
    const { myRank, mySectRank } = ownRanks(player);
    // Orders are given before the first season.
    if (!myRank || seasonOf(player) > 0) continue;
    const rewards = [
      city?.haolingjl,
      server.row('haolingrank', myRank.rank)?.reward,
      server.row('haolingrank', mySectRank?.rank ?? 0)?.sectReward,
    ];
    const things = rewards.flatMap((text) => parseThings(text ?? ''));
    post(player, Letter.order, [city?.name ?? '', `第${myRank.rank}名`], things);
  }
}

/** The raiders have been driven off from a city. */
export function payRaid(player: Player, cityId: number): void {
  const things = parseThings(worldRow(player.server)?.[RAID_REWARDS[seasonOf(player)] ?? ''] ?? '');
  post(player, Letter.raid, [cityName(player, cityId)], things);
}
