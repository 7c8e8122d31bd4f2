/*
 * Lets guild members raise skills for contribution and eat one guild lunch a day. Levels and the
 * day of the last lunch are kept per player. `nextOf` decides whether a skill can rise and at what
 * cost, both for the dot at login and for the purchase itself, so the two cannot disagree. The
 * values of some skills flow back to the heroes through the callback given to `gives`, and `grown`
 * is called after a rise.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { give, take } from './bag';
import { today } from './days';
import { sendDot } from './dots';
import type { GameServer } from './GameServer';
import { guildOf } from './guilds';
import { gives, grown } from './heroes';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';

/**
 * A guild of level 3 allows skills up to level 30.
 */
const LEVELS_PER_GUILD_LEVEL = 10;
const [LOCKED, READY, TAKEN] = [0, 1, 2];
const LUNCH = { tili: 30, jingli: 20, jianghuling: 2 } as const;
/** What a role has practised that is there from the start, by skill. */
const VETERAN_LEVELS = [
  [1, 9],
  [3, 4],
] as const;
/** What the first skills add to every hero. */
const GIFTS: Readonly<Record<number, AttrId>> = { 1: AttrId.Hp, 2: AttrId.Atk, 5: AttrId.Def };
/**
 * Base of the `maxValue` that is sent after a rise; skills that are not listed start from 0.
 */
const LIMITS: Readonly<Record<number, number>> = { 3: 120, 4: 60 };

/** What the members of a guild practise, and the lunch that it gives at noon and in the evening. */
export function guildPractice(server: GameServer): void {
  const stateOf = perPlayer(({ isVeteran }) => ({
    levels: new Map<number, number>(isVeteran ? VETERAN_LEVELS : []),
    lunchDay: 0,
  }));

  const rowOf = (skill: number, level: number) => server.findRow('bhxllevel', { skill, level });
  // The value is the last part of `effect`: `2_0_35` gives 35. A level without a row is worth 0.
  const worthOf = (skill: number, level: number) => Number(rowOf(skill, level)?.effect?.split('_').at(-1) ?? 0);
  // Object keys are strings while the map of levels has numbers as keys, so the skill must be
  // converted or the lookup would find nothing.
  gives(server, (player: Player) => {
    return Object.entries(GIFTS).map(([skill, attribute]): [AttrId, number] => {
      return [attribute, worthOf(Number(skill), stateOf(player).levels.get(Number(skill)) ?? 0)];
    });
  });

  server.on(3931, (player) => {
    // Skill and level by underscore, entries by comma: a fresh veteran gets `1_9,3_4`.
    player.send(3931, { id2lv: [...stateOf(player).levels].map((entry) => entry.join('_')).join() });
  });

  /** The next level of a skill, as far as the guild is large enough for it. */
  const nextOf = (player: Player, id: number) => {
    const guildLevel = guildOf(server, player.rid)?.level ?? 0;
    const level = (stateOf(player).levels.get(id) ?? 0) + 1;
    // A skill without a row needs an infinite guild level and so stays closed.
    const isOpen = guildLevel >= Number(server.row('bhxlskill', id)?.level ?? Number.POSITIVE_INFINITY);
    // Without a guild the level is 0, so even the first step is above the limit.
    const row = isOpen && level <= guildLevel * LEVELS_PER_GUILD_LEVEL ? rowOf(id, level) : undefined;
    return row && { level, cost: Number(row.cost) };
  };

  server.afterLogin((player) => {
    const held = player.get(AttrId.FactionGongXian);
    // NaN stands for a skill that cannot rise; it compares as false with any holding.
    const canRise = server.idsOf('bhxlskill').some((id) => (nextOf(player, id)?.cost ?? Number.NaN) <= held);
    sendDot(player, SysId.FACTION_XL, Number(canRise));
  });

  server.on(3932, (player, { id }) => {
    const next = nextOf(player, id);
    // `take` comes last because it spends; it is not reached when there is no next level.
    if (!next || !take(player, [{ type: AttrId.FactionGongXian, id: 0, num: next.cost }])) return;
    const { level } = next;
    stateOf(player).levels.set(id, level);
    player.send(3932, { id, lv: level, maxValue: (LIMITS[id] ?? 0) + worthOf(id, level) });
    // Has to follow the new level, since the callback above reads the levels that are stored.
    grown(player);
  });

  // ---- lunch

  const hasMeal = (player: Player) => stateOf(player).lunchDay !== today(server);
  server.on(3933, (player) => {
    // Membership comes first: without a guild the lunch is locked, even if none was eaten today.
    const state = !guildOf(server, player.rid) ? LOCKED : hasMeal(player) ? READY : TAKEN;
    player.send(3933, { ...LUNCH, state });
  });
  server.on(3934, (player) => {
    if (!guildOf(server, player.rid) || !hasMeal(player)) return;
    // Marks the day before anything is given, so a second request today stops at the check.
    stateOf(player).lunchDay = today(server);
    const { tili, jingli, jianghuling } = LUNCH;
    const things = `${AttrId.TiLi}_0_${tili},${AttrId.Travel}_0_${jingli},${AttrId.JiangHuLing}_0_${jianghuling}`;
    give(player, parseThings(things));
    player.send(3934, {});
  });
}
