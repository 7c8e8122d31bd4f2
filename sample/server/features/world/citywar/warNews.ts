import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import { midnight } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { cityName, isPowerWar, owns, shownTo, sidesWith } from '../../../kits/cities/citySides';
import { powerOf } from '../../../kits/cities/powers';
import type { PlaceWar } from '../../../kits/wars/listWars';
import { type Guild, guildOf } from '../../../state/people/guilds';
import { inform } from '../../../state/people/mail';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const YIELDS = '换旗以前的出产，还在领地的收益里。';

const named = (player: Player, guild: Guild): string => `「${shownTo(player, guild).name || guild.name}」`;

/** Whose city it is. The same war is fought on both maps, and on one of them the enemy may be a friend. */
const ownersOf = (server: GameServer, place: number, enemy: Guild | undefined): Player[] =>
  [...server.players.values()].filter((player) => owns(player, place) && !sidesWith(player, enemy));

/** Another guild has declared war. */
export function warnOwners(server: GameServer, place: number, enemy: Guild, comesAt: number): void {
  const left = comesAt - server.seconds();
  const hour = Math.floor((comesAt - midnight(server)) / HOUR);
  const when = left < HOUR ? `${Math.ceil(left / MINUTE)}分钟后` : `${hour}点`;
  for (const player of ownersOf(server, place, enemy)) {
    tell(player, `${escapeHtml(named(player, enemy))}向${cityName(player, place)}宣了战，${when}到。`);
  }
}

/** Its people stand before the walls, and nobody has heard of it before. */
export function callOwners(server: GameServer, { place, watchers }: PlaceWar, enemy: Guild): void {
  for (const player of ownersOf(server, place, enemy)) {
    if (watchers.has(player)) continue;
    tell(player, `${escapeHtml(named(player, enemy))}到了${cityName(player, place)}城下。`);
  }
}

/** A guild has said that it comes, and others stand there before it. */
export function tellOvertaken(server: GameServer, { place, watchers }: PlaceWar, late: Guild, first: Guild): void {
  for (const player of server.online) {
    if (guildOf(server, player.rid) !== late || isPowerWar(player) || watchers.has(player)) continue;
    tell(player, `${escapeHtml(named(player, first))}先到了${cityName(player, place)}城下，咱们晚了一步。`);
  }
}

/**
 * Asked before a city changes hands, it tells both sides afterwards what has become of it. Who looks on sees it himself;
 * who has fought there and gone, or has lost the city, finds a letter.
 */
export function newsFor(server: GameServer, war: PlaceWar, enemy: Guild | undefined): (hasEnemyWon: boolean) => void {
  const { place, watchers, company, assailants } = war;
  const isElsewhere = (player: Player) => !watchers.has(player);
  const isOfEnemy = (player: Player) => guildOf(server, player.rid) === enemy && sidesWith(player, enemy);
  const owners = ownersOf(server, place, enemy).filter(isElsewhere);
  // Friends fight beside both sides.
  const others = [...server.players.values()]
    .filter((player) => isElsewhere(player) && !owns(player, place))
    .filter((player) => company.has(player) || (player.connection && isOfEnemy(player)));
  return (hasEnemyWon) => {
    for (const player of owners) {
      if (!owns(player, place)) hear(player, lossOf(player, place, enemy), isPowerWar(player) ? '' : YIELDS);
      else if (player.connection || company.has(player)) hear(player, `${cityName(player, place)}守住了。`);
    }
    for (const player of others) {
      const city = cityName(player, place);
      const hasAttacked = sidesWith(player, enemy) || assailants.has(player.rid);
      if (!hasAttacked) hear(player, hasEnemyWon ? lossOf(player, place, enemy) : `${city}守住了。`);
      else if (!hasEnemyWon) hear(player, `${city}没打下来，先回来吃饭。`);
      else hear(player, `${city}打下来了，${owns(player, place) ? '旗子插好了' : flagOf(player, enemy)}。`);
    }
  };
}

/** Somebody is about to give up a city of his guild: the others of it hear it, too. */
export function tellGivenUp(player: Player, place: number): void {
  const others = [...player.server.players.values()].filter((one) => one !== player && !isPowerWar(one));
  for (const other of others.filter((one) => owns(one, place))) {
    hear(other, `${player.name}把${cityName(other, place)}让出去了。`, YIELDS);
  }
}

/** His guild writes to him, or his power. */
const hear = (player: Player, news: string, more = ''): void =>
  inform(player, guildOf(player.server, player.rid)?.name ?? powerOf(player)?.name ?? '', news, more);

const flagOf = (player: Player, winner: Guild | undefined): string =>
  winner ? `城头插着${named(player, winner)}的旗` : '旗杆还空着';

const lossOf = (player: Player, place: number, winner: Guild | undefined): string =>
  `${cityName(player, place)}丢了，${flagOf(player, winner)}。`;
