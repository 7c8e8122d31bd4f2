import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import { isFirstToday, isWithin, midnight, secondsOf, today } from '../../core/days';
import { sendDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { Effect, Share } from '../../state/attributes';
import { give, take } from '../../state/bag';
import { gives, grown } from '../../state/heroes';
import { parseThings } from '../../state/items';
import { atDawn } from '../../state/newDay';
import { keepOfferDot } from '../../state/offerDots';
import { guildOf } from '../../state/people/guilds';
import { recoversFurther, recoversTo } from '../../state/recovery';

const LEVELS_PER_GUILD_LEVEL = 10;
const [LOCKED, READY, TAKEN] = [0, 1, 2];
/** Row of table `const`: the hours of its meals. */
const MEALS = 1124;
const LUNCH = { tili: 30, jingli: 20, jianghuling: 2 } as const;
/** What a role has practised that is there from the start, by skill. */
const VETERAN_LEVELS = [
  [1, 9],
  [3, 4],
] as const;
type Column = 'effect' | 'extraeffect';
/** What skills add to every hero, with the part of the column that says how much. */
const GIFTS: readonly (readonly [skill: number, column: Column, part: number, attribute: number])[] = [
  [1, 'effect', 1, AttrId.Hp],
  [1, 'extraeffect', 1, Share.health],
  [2, 'effect', 0, AttrId.Atk],
  [2, 'extraeffect', 0, Share.attack],
  [2, 'extraeffect', 1, Effect.hit],
  [5, 'effect', 0, AttrId.Def],
  [5, 'extraeffect', 0, Effect.toughness],
];
/** Skills that let a resource recover further. Their breakthroughs bring some more of it each day. */
const LIMITS: ReadonlyMap<AttrId, number> = new Map([
  [AttrId.TiLi, 3],
  [AttrId.Travel, 4],
]);

const practiceOf = perPlayer(({ isVeteran }) => ({
  levels: new Map<number, number>(isVeteran ? VETERAN_LEVELS : []),
  /** The last meal that he has had: day and number. */
  meal: '',
}));

const rowOf = (server: GameServer, skill: number, level: number) => server.findRow('bhxllevel', { skill, level });

/** A skill counts as far as the guild is large enough for it. */
const levelOf = (player: Player, skill: number): number =>
  Math.min(
    practiceOf(player).levels.get(skill) ?? 0,
    (guildOf(player.server, player.rid)?.level ?? 0) * LEVELS_PER_GUILD_LEVEL,
  );

function worthOf(player: Player, skill: number, column: Column, part = 0): number {
  return Number(rowOf(player.server, skill, levelOf(player, skill))?.[column]?.split('_')[part] ?? 0);
}

const practisedLimit = (player: Player, resource: AttrId): number =>
  worthOf(player, LIMITS.get(resource) ?? 0, 'effect');

/** What the members of a guild practise, and the lunch that it gives at noon and in the evening. */
export function guildPractice(server: GameServer): void {
  recoversFurther(server, practisedLimit);
  gives(server, (player) =>
    GIFTS.map(([skill, column, part, attribute]) => [attribute, worthOf(player, skill, column, part)] as const),
  );

  /** What breakthroughs bring comes once a day. */
  const refresh = (player: Player) => {
    if (!isFirstToday(player, 'guild practice')) return;
    const more = [...LIMITS].map(([type, skill]) => ({ type, id: 0, num: worthOf(player, skill, 'extraeffect') }));
    give(
      player,
      more.filter(({ num }) => num > 0),
      null,
    );
  };
  server.afterLogin(refresh);
  atDawn(server, refresh);

  server.on(3931, (player) => {
    player.send(3931, { id2lv: [...practiceOf(player).levels].map((entry) => entry.join('_')).join() });
  });

  /** The next level of a skill, as far as the guild is large enough for it. */
  const nextOf = (player: Player, id: number) => {
    const guildLevel = guildOf(server, player.rid)?.level ?? 0;
    const level = (practiceOf(player).levels.get(id) ?? 0) + 1;
    const isOpen = guildLevel >= Number(server.row('bhxlskill', id)?.level ?? Number.POSITIVE_INFINITY);
    const row = isOpen && level <= guildLevel * LEVELS_PER_GUILD_LEVEL ? rowOf(server, id, level) : undefined;
    return row && { level, cost: Number(row.cost) };
  };

  server.afterLogin((player) => {
    const held = player.get(AttrId.FactionGongXian);
    const canRise = server.idsOf('bhxlskill').some((id) => (nextOf(player, id)?.cost ?? Number.NaN) <= held);
    sendDot(player, SysId.FACTION_XL, Number(canRise));
  });

  server.on(3932, (player, { id }) => {
    const next = nextOf(player, id);
    if (!next || !take(player, [{ type: AttrId.FactionGongXian, id: 0, num: next.cost }])) return;
    const { level } = next;
    practiceOf(player).levels.set(id, level);
    const [raised = AttrId.TiLi] = [...LIMITS].find(([, skill]) => skill === id) ?? [];
    player.send(3932, { id, lv: level, maxValue: recoversTo(player, raised) });
    grown(player);
  });

  // ---- lunch

  /** The meal that is served now, or else the next one. */
  const mealNow = () => {
    const ends = server
      .setting(MEALS)
      .split(',')
      .map((hours) => secondsOf(hours.split('_')[1] ?? ''));
    const now = server.seconds() - midnight(server);
    const next = ends.findIndex((end) => now < end);
    return next < 0 ? `${today(server) + 1} 0` : `${today(server)} ${next}`;
  };
  const hasMeal = (player: Player) => practiceOf(player).meal !== mealNow();
  const isServed = (player: Player) =>
    guildOf(server, player.rid) !== undefined && hasMeal(player) && isWithin(server, server.setting(MEALS));
  keepOfferDot(server, SysId.FACTION_LUNCH, (player) => Number(isServed(player)));
  server.on(3933, (player) => {
    const state = !guildOf(server, player.rid) ? LOCKED : hasMeal(player) ? READY : TAKEN;
    player.send(3933, { ...LUNCH, state });
  });
  server.on(3934, (player) => {
    if (!isServed(player)) return;
    practiceOf(player).meal = mealNow();
    const { tili, jingli, jianghuling } = LUNCH;
    const things = `${AttrId.TiLi}_0_${tili},${AttrId.Travel}_0_${jingli},${AttrId.JiangHuLing}_0_${jianghuling}`;
    give(player, parseThings(things));
    player.send(3934, {});
  });
}
