import { AttrId } from '../../../../src/defs/GameEnum';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { type Pairs, sumOf, wholeOf } from '../../state/attributes';
import { guildOf } from '../../state/people/guilds';
import { type Person, personOfPlayer } from '../../state/people/people';
import { enemySide, ownSide, type Side } from '../battle/fight';
import type { Fighter } from '../battle/fighter';
import { sideOf } from '../battle/sideOf';
import type { Troop } from './queue';

/** A player counts for more than those who travel with him: he decides the war. */
const LEADS = 1.25;

/** How strong line-ups are beside the player's own. */
export const Share = {
  mate: [0.91, 1.27],
  townsman: [0.85, 1.15],
  disciple: [0.75, 0.97],
  guard: [0.79, 0.79],
  aid: [1, 1.05],
} as const;

export type Range = readonly [number, number];

const between = (server: GameServer, [from, to]: Range) => from + server.random() * (to - from);

function shownOf(server: GameServer, person: Person): Troop['shown'] {
  const guild = guildOf(server, person.rid);
  return {
    name: person.name,
    zhanli: person.power,
    sectName: guild?.name ?? '',
    flag: guild?.flag ?? 0,
    quality: person.quality,
    isShadow: false,
    aoqi: 0,
    npcId: 0,
    xiakeId: person.model,
    headframe: person.frame,
  };
}

/** A fighter with what helps him, for the whole fight. */
export function strengthened(one: Fighter, help: Pairs, leads = 1): Fighter {
  const whole = wholeOf(
    sumOf(
      [
        [AttrId.Hp, one.hpMax * leads],
        [AttrId.Atk, one.attack * leads],
        [AttrId.Def, one.defence * leads],
        [AttrId.speed, one.speed],
      ],
      help,
    ),
  );
  const get = (attribute: AttrId) => whole.get(attribute) ?? 0;
  const hpMax = get(AttrId.Hp);
  const unit = { ...one.unit, maxhp: String(hpMax), hp: String(hpMax) };
  const numbers = { attack: get(AttrId.Atk), defence: get(AttrId.Def), speed: get(AttrId.speed) };
  return { ...one, unit, hp: hpMax, hpMax, ...numbers, effects: sumOf([...one.effects], help) };
}

/** `help` is what others add to him in this war. */
export function playerTroop(player: Player, help: Pairs = []): Troop {
  const { server, rid } = player;
  const own = ownSide(player);
  const fighters = own.fighters.map((one) => strengthened(one, help, LEADS));
  return { rid, side: { ...own, fighters }, shown: shownOf(server, personOfPlayer(player)) };
}

/** First those whose own power lies in this range beside somebody's, then whoever comes nearest to it. */
export function byPower(people: readonly Person[], { info }: Side, [least, most]: Range): Person[] {
  const apart = ({ power }: Person) => {
    const share = Number(power) / Math.max(1, Number(info.zl));
    return Math.max(0, least - share, share - most);
  };
  return [...people].sort((a, b) => apart(a) - apart(b));
}

/** Somebody of the road with five others, as strong as everywhere else; `form` is what the place adds to him. */
export function personTroop(server: GameServer, person: Person, against: Side, form = 1): Troop {
  return { rid: person.rid, side: sideOf(server, person, against, form), shown: shownOf(server, person) };
}

/** Troops of the game's own: guards, or help that somebody has called. */
export function guardTroop(server: GameServer, lineUp: number, against: Side, range: Range, caller?: Player): Troop {
  const row = server.row('battleout', lineUp);
  const side = enemySide(server, lineUp, against, between(server, range));
  const guild = caller && guildOf(server, caller.rid);
  const shown = {
    name: row?.name ?? '',
    zhanli: side.info.zl,
    sectName: guild?.name ?? '',
    flag: guild?.flag ?? 0,
    quality: Number(row?.pz ?? 2),
    isShadow: caller !== undefined,
    aoqi: 0,
    xiakeId: 0,
    headframe: 0,
    npcId: lineUp,
  };
  return { rid: caller?.rid ?? '0', side, shown };
}

/** The same troop with what its people have learnt. */
export function taught({ side, ...troop }: Troop, skills: Pairs): Troop {
  return { ...troop, side: { ...side, fighters: side.fighters.map((one) => strengthened(one, skills)) } };
}
