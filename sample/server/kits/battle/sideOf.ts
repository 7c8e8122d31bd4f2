import type { GameServer } from '../../core/GameServer';
import type { Person } from '../../state/people/people';
import { heroSide, ownSide, type Side } from './fight';
import type { Fighter } from './fighter';

const HEROES = 6;
const LEAST = 0.3;
const MOST = 2;

/** Who travels with somebody of the road; the same people each time. */
export function companionsOf(server: GameServer, { rid, model }: Person): number[] {
  const all = server.idsOf('xiake').filter((id) => Number(server.row('xiake', id)?.pinzhi) > 1);
  const others = Array.from({ length: HEROES - 1 }, (_, index) => all[(Number(rid) * 7 + index * 11) % all.length]!);
  return [model, ...others.filter((id) => id !== model)];
}

/**
 * Whoever is met in a fight: a player with his own line-up, somebody of the road with his power. `form` makes either
 * of them stronger or weaker today.
 */
export function sideOf(server: GameServer, person: Person, against: Side, form = 1): Side {
  const { player, model, head, frame, name, level, power, quality } = person;
  const info = { type: 0, id: model, name, lv: level, zl: power, pinzi: quality, headId: head, headframe: frame };
  if (player) return inForm(ownSide(player), form);
  const share = Math.min(MOST, Math.max(LEAST, Number(power) / Math.max(1, Number(against.info.zl))));
  return renamed(heroSide(server, companionsOf(server, person), against, share * form, info));
}

/** The same heroes, a little better or worse than usual. */
export function inForm(side: Side, form: number): Side {
  const fighters = side.fighters.map((one) => {
    const hpMax = Math.round(one.hpMax * form);
    const unit = { ...one.unit, maxhp: String(hpMax), hp: String(hpMax) };
    return { ...one, unit, hp: hpMax, hpMax, attack: one.attack * form };
  });
  const aides = side.aides?.map((one) => ({ ...one, attack: one.attack * form }));
  return renamed({ ...side, fighters, aides });
}

/** Two players' heroes and aides have the same ids; those who defend get others. */
function renamed({ fighters, aides, ...side }: Side): Side {
  const rename = (one: Fighter, id: string) => ({ ...one, id, unit: { ...one.unit, unitid: id } });
  return {
    ...side,
    fighters: fighters.map((one, index) => rename(one, `d${index + 1}`)),
    aides: aides?.map((one) => rename(one, `d${one.id}`)),
  };
}

/** The heroes of a side after a fight, as reports list them. */
export function survivors({ fighters }: Side) {
  return fighters.map(({ unit, form = unit.sid, hp, hpMax }) => ({
    xiakeId: form,
    lv: unit.lv,
    curHp: String(Math.max(0, Math.round(hp))),
    maxHp: String(Math.round(hpMax)),
  }));
}
