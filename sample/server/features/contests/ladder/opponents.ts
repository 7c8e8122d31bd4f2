/*
 * Chooses whom a player can challenge on the ladder and turns each choice into the record that is
 * sent. People within 20 % of the player's power are taken first, and rows of `battleout` fill the
 * places that remain, up to six in all. What a victory brings is worked out from both powers at
 * the draw. A drawn list can be kept and later passed through `asTheyAre`, which brings its people
 * up to date before `recordOf` describes them.
 */
import type { Fields } from '../../../../../src/proto';
import type { YDPlayerInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { companionsOf } from '../../../kits/battle/sideOf';
import { formOf } from '../../../state/forms';
import { companyOf } from '../../../state/heroes';
import { guildOf } from '../../../state/people/guilds';
import { everybody, type Person, personOf, personOfPlayer } from '../../../state/people/people';
import { scoreOf } from './standing';

const OPPONENTS = 6;
/** Opponents are at most so much weaker or stronger, and bring points to match. */
const SPREAD = 0.2;
/**
 * Points for beating somebody of equal power. They grow with the square of the ratio: at 1.2 times
 * the own power 20 * 1.44 gives 29, at 0.8 times 20 * 0.64 gives 13, and 5 is the least.
 */
const WIN = 20;
const EXTRA = 10;

/**
 * Either `person` is set and `npcId` is 0, or there is no person and `npcId` names a row of
 * `battleout`. Power and win are as they were when this was made.
 */
export interface Opponent {
  readonly person?: Person;
  readonly npcId: number;
  readonly power: number;
  readonly win: number;
}

/** What a victory over somebody is worth. */
const worth = (power: number, own: number) => Math.max(5, Math.round(WIN * (power / own) ** 2));

/** Players and travellers of about the player's power, and others for the places that are left. */
export function drawOpponents(player: Player): Opponent[] {
  const { server } = player;
  const own = Number(personOfPlayer(player).power);
  const people = drawPeople(player, own);
  const missing = OPPONENTS - people.length;
  const rest = drawOthers(server, missing).map((npcId, index): Opponent => {
    // Spreads the fillers evenly over the allowed range, each in the middle of its share. With an
    // own power of 1000 and six missing, the first gets 833 and the last 1167. With none missing
    // nothing is drawn, so there is no division by 0.
    const power = Math.round(own * (1 - SPREAD + (2 * SPREAD * (index + 0.5)) / missing));
    return { npcId, power, win: worth(power, own) };
  });
  return [...people, ...rest].sort((a, b) => a.power - b.power);
}

/** Nobody stands there twice. */
function drawOthers(server: GameServer, count: number): number[] {
  const row = (id: number) => server.row('battleout', id);
  // Rows count only if `zdz` lists more than two numbers other than 0.
  let left = server.idsOf('battleout').filter((id) => (row(id)?.zdz ?? '').split(',').filter(Number).length > 2);
  return Array.from({ length: count }, () => {
    const drawn = server.oneOf(left)!;
    // Takes out all rows of the same name, not just the drawn one, since several ids can share a
    // name. The table therefore needs at least `count` different names.
    left = left.filter((id) => row(id)?.name !== row(drawn)?.name);
    return drawn;
  });
}

/** Players come first. */
function drawPeople({ server, rid }: Player, own: number): Opponent[] {
  const isNear = (person: Person) => person.rid !== rid && Math.abs(Number(person.power) / own - 1) <= SPREAD;
  // Players get an order from -1 to 0 and travellers one from 0 to 1, so the sort shuffles each
  // group but keeps players in front. The random number is drawn once for each person, before
  // sorting, to keep the comparisons consistent.
  return everybody(server)
    .filter(isNear)
    .map((person) => ({ person, order: server.random() - Number(Boolean(person.player)) }))
    .sort((a, b) => a.order - b.order)
    .slice(0, OPPONENTS)
    .map(({ person }) => asOpponent(person, own));
}

function asOpponent(person: Person, own: number): Opponent {
  const power = Number(person.power);
  return { person, npcId: 0, power, win: worth(power, own) };
}

/** Whoever was drawn some days ago has grown since. */
export function asTheyAre(player: Player, opponents: readonly Opponent[]): Opponent[] {
  const own = Number(personOfPlayer(player).power);
  return opponents.map((opponent) => {
    // Fillers, and people who are no longer found, stay as they were drawn. The list keeps its
    // order even if the powers have changed places.
    const person = opponent.person && personOf(player.server, opponent.person.rid);
    return person ? asOpponent(person, own) : opponent;
  });
}

function heroesOf(server: GameServer, person: Person): Fields<YDPlayerInfo>['xiakes'] {
  if (person.player) {
    const { heroes, formation } = companyOf(person.player);
    // Only heroes in the formation are shown, in the order of the company and not of the
    // formation.
    const placed = heroes.filter(({ id }) => formation.includes(id));
    return placed.map((hero) => ({ xiakeId: formOf(server, hero), quality: hero.quality, lv: hero.lv }));
  }
  return companionsOf(server, person).map((xiakeId) => ({
    xiakeId,
    quality: Number(server.row('xiake', xiakeId)?.pinzhi),
    lv: person.level,
  }));
}

export function recordOf(server: GameServer, { person, npcId, power, win }: Opponent): Fields<YDPlayerInfo> {
  // The extra needs more than 20 points after rounding: against an own power of 1000, an opponent
  // of 1010 is worth 20 and brings none, one of 1020 is worth 21 and does.
  const shown = { npcId, zl: String(power), winScore: win, extraScore: win > WIN ? EXTRA : 0 };
  if (!person) return shown;
  const { rid, name, model, quality } = person;
  const armyName = guildOf(server, rid)?.name ?? '';
  const own = { rid, name, modelId: model, quality, armyName, score: scoreOf(server, rid) };
  return { ...shown, ...own, xiakes: heroesOf(server, person) };
}
