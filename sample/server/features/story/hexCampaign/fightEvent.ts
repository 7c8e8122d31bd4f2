import type { EventInfo, HpAnger, WarInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { enemySide, fight, ownSide, type Side } from '../../../kits/battle/fight';
import { FULL_ANGER } from '../../../kits/battle/fighter';
import { amountOf, keepsItsWord, withScrolls } from '../../../kits/battle/scrolls';
import { FULL, type Journey, SLOTS } from './Journey';

const FIGHT = 100;
const ENEMY_SHARE = 0.55;
const SCROLLS = 3;
const CHOICE = 2;
/** After this a scroll can be chosen; fights with a story of their own have none. */
const OFFERS = /^1\|/;

type Fighter = Side['fighters'][number];

/** Somebody comes as the last fight has left him: with so many percent of his health, and with his anger. */
function comeWith(one: Fighter, percent: number, anger: number): void {
  // What is left is counted upwards: so nobody gets well between two fights.
  one.hp = Math.max(1, Math.floor((one.hpMax * percent) / FULL));
  one.anger = anger;
}

const percentLeft = ({ hp, hpMax }: Fighter): number => Math.ceil((hp / hpMax) * FULL);
const angerLeft = ({ anger }: Fighter): number => Math.min(FULL_ANGER, anger);
const gidOf = ({ id }: Fighter): string => id.slice(1);

const textOf = (server: GameServer, scroll: number) => server.row('canjuan', scroll)?.ms ?? '';

function drawScrolls(server: GameServer, war: WarInfo): number[] {
  // An earlier choice may still be open.
  const taken = [...war.books, ...war.evenInfos.flatMap(({ toChose }) => toChose)];
  const left = server.idsOf('canjuan').filter((id) => !taken.includes(id) && keepsItsWord(textOf(server, id)));
  return Array.from({ length: Math.min(SCROLLS, left.length) }, () => {
    const [drawn = 0] = left.splice(Math.floor(server.random() * left.length), 1);
    return drawn;
  });
}

/** Those who can still stand, in their places. */
function plainSide(player: Player, journey: Journey): Side {
  const alive = journey.slots.filter(({ gid }) => journey.hero(gid).hp > 0);
  const formation = Array.from({ length: SLOTS }, (_, i) => alive.find(({ pos }) => pos === i + 1)?.gid ?? '');
  return ownSide(player, formation);
}

function bringWounds(journey: Journey, { fighters }: Side, scrolls: readonly string[]): void {
  for (const one of fighters) {
    const { hp, anger } = journey.hero(gidOf(one));
    comeWith(one, hp, Math.round((anger / FULL) * FULL_ANGER) + amountOf(scrolls, 'anger'));
  }
}

/** Neither side has healed since a lost fight. */
function bringEnemyWounds({ hpAnger }: EventInfo, { fighters }: Side): void {
  for (const { pos, hp, anger } of hpAnger) {
    const index = fighters.findIndex(({ unit }) => unit.pos - 1 === pos);
    const one = fighters[index];
    if (one && hp > 0) comeWith(one, hp, anger);
    else if (one) fighters.splice(index, 1);
  }
}

/** What the fight has left of the player's heroes. */
function keepWounds(journey: Journey, { fighters }: Side, scrolls: readonly string[]): HpAnger[] {
  const rest = amountOf(scrolls, 'rest');
  const heroes = fighters.map((one) => {
    const gid = gidOf(one);
    const anger = Math.round((angerLeft(one) / FULL_ANGER) * FULL);
    const hp = one.hp > 0 ? Math.min(FULL, percentLeft(one) + rest) : 0;
    return { gid, hp, anger, pos: journey.hero(gid).pos };
  });
  const [first] = heroes;
  const rise = journey.hasRisen ? 0 : amountOf(scrolls, 'rise');
  if (first && rise > 0 && heroes.every(({ hp }) => hp <= 0)) {
    journey.hasRisen = true;
    first.hp = rise;
  }
  for (const hero of heroes) journey.keep(hero);
  return heroes;
}

function keepEnemyWounds(event: EventInfo, { fighters }: Side): void {
  const left = fighters.map((one) => ({ pos: one.unit.pos - 1, hp: percentLeft(one), anger: angerLeft(one), gid: '' }));
  event.hpAnger = [...event.hpAnger.filter(({ hp }) => hp <= 0), ...left];
}

/** Fights an event; answers how the player's heroes stand afterwards, or nothing when nobody could fight. */
export function fightEvent(player: Player, journey: Journey, event: EventInfo): HpAnger[] | undefined {
  const { server } = player;
  const { war } = journey;
  const { shijiannr = '', juqing = '' } = server.row('shijianlx', event.id) ?? {};
  const scrolls = war.books.map((scroll) => textOf(server, scroll));
  const plain = plainSide(player, journey);
  const own = withScrolls(plain, scrolls, journey.victories);
  if (own.fighters.length === 0) {
    tell(player, '上阵的人都起不来了：布阵换人，或者重来。');
    return undefined;
  }
  const enemies = enemySide(server, Number(shijiannr.split(',')[0]), plain, ENEMY_SHARE);
  bringWounds(journey, own, scrolls);
  bringEnemyWounds(event, enemies);
  const rules = { warType: FIGHT, stage: event.id, map: FIELDS.bamboo, rewards: [] };
  const { record, won } = fight(player, own, enemies, rules);
  const heroes = keepWounds(journey, own, scrolls);
  if (won) {
    if (amountOf(scrolls, 'growth') > 0) journey.victories++;
    event.toChose = OFFERS.test(juqing) ? drawScrolls(server, war) : [];
    if (event.toChose.length > 0) event.state = CHOICE;
    else journey.complete(event);
  } else keepEnemyWounds(event, enemies);
  player.send(1801, record);
  return heroes;
}
