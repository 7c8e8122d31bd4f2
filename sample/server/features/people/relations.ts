/*
 * Keeps how close each hero is to the role and turns it into strength. Gifts raise the closeness
 * of one hero; the sum over all heroes gives the fame, and the fame sets which skill slots are
 * open and how high each may go. Levels are not stored but read from the tables out of closeness,
 * so a gift can change the hero's level, the fame and the slots at once. Friendships and skills
 * together feed the attributes through gives.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { IntimacyInfo, JiangHuSkillInfo, XiaKeInfo } from '../../../../src/proto/gen/types';
import { keepDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { effectsOf, pairsOf } from '../../state/attributes';
import { countOf, take } from '../../state/bag';
import { firstForm } from '../../state/forms';
import { companyOf, gives, grown } from '../../state/heroes';
import { parseThings } from '../../state/items';
import { hasSystem } from '../../state/offerDots';
import { chivalryOf } from '../../state/standing';

/**
 * The args of this row list the gifts, separated by commas, each with its worth in closeness after
 * a bar.
 */
const GIFTS = 1075;
/** The chivalry level from which on heroes take gifts. */
const CHIVALRY = 1074;
/** How close the heroes of a ready role are, from the first on. */
const KNOWN = [1500, 780, 420, 160, 120];
/**
 * For a veteran's heroes beyond the five values of KNOWN: the second of the company starts at
 * 1500, the sixth at 120, the seventh and later ones at 100.
 */
const ACQUAINTED = 100;

/**
 * Closeness is kept by the id of the single hero and not by his kind, so it stays with him when
 * his sysId changes.
 */
const relationsOf = perPlayer((player) => ({
  closeness: new Map(
    player.isVeteran
      ? companyOf(player)
          .heroes.slice(1)
          .map(({ id }, i) => [id, KNOWN[i] ?? ACQUAINTED] as const)
      : [],
  ),
  /** The level of each unlocked slot's skill. */
  skills: new Map<number, number>(),
}));

/** Gifts for heroes, the fame that they bring, and the skills that grow with it. */
export function relations(server: GameServer): void {
  /** The last row whose predecessor's end the value has reached. */
  const levelIn = (rows: readonly (readonly [level: number, end: number])[], value: number): number =>
    (rows.find(([, end]) => end === 0 || value < end) ?? rows.at(-1))?.[0] ?? 0;

  // The levels are listed under a hero's first form, so later forms are traced back to it. If the
  // levels 1, 2 and 3 end at 100, 300 and 0, a closeness of 99 is level 1, 100 is level 2, and 300
  // or more is level 3, since an end of 0 means no end.
  const infoOf = (player: Player, generalId: string): IntimacyInfo => {
    const value = relationsOf(player).closeness.get(generalId) ?? 0;
    const hero = companyOf(player).heroes.find(({ id }) => id === generalId);
    const levels = server
      .idsOf('jhgxdengji')
      .map((id) => server.row('jhgxdengji', id)!)
      .filter(({ xiake }) => Number(xiake) === firstForm(server, hero?.sysId ?? 0))
      .map(({ lv, exp }) => [Number(lv), Number(exp)] as const);
    return { generalId, value, level: levelIn(levels, value) };
  };

  /** Who is as close as can be takes no more gifts. */
  const takesGifts = (player: Player, { id, sysId }: XiaKeInfo): boolean => {
    const reached = { xiake: firstForm(server, sysId), lv: infoOf(player, id).level };
    // The last level has an end of 0 and so takes nothing more. A hero without a row gives NaN and
    // is refused as well, and so is the role itself.
    return sysId !== player.heroId && Number(server.findRow('jhgxdengji', reached)?.exp) > 0;
  };

  // The row ids of jhgxmingsheng serve as the levels of fame, found by the closeness of all heroes
  // added up.
  const fameOf = (player: Player): number => {
    const total = [...relationsOf(player).closeness.values()].reduce((sum, value) => sum + value, 0);
    const rows = server.idsOf('jhgxmingsheng');
    return levelIn(
      rows.map((id) => [id, Number(server.row('jhgxmingsheng', id)?.exp)]),
      total,
    );
  };

  /** How high each slot's skill may be now. */
  const capsOf = (player: Player): Map<number, number> => {
    const effect = server.row('jhgxmingsheng', fameOf(player))?.effect ?? '';
    // An effect of "1_3,2_1" lets the skill of slot 1 rise to level 3 and that of slot 2 to level
    // 1.
    return new Map(effect.split(',').map((entry) => entry.split('_').map(Number) as [number, number]));
  };

  const skillRow = (pos: number, level: number): number =>
    server.idsOf('jhgxjineng').find((id) => {
      const row = server.row('jhgxjineng', id);
      return Number(row?.lanwei) === pos && Number(row?.lv) === level;
    }) ?? 0;

  /** Every slot that the fame has unlocked has a skill. */
  const skillsOf = (player: Player): JiangHuSkillInfo[] => {
    // Reading also writes: a slot that the fame has newly opened is entered at level 1 here.
    // Request 5533 doesn't do this itself and refuses a slot that has not been entered.
    const { skills } = relationsOf(player);
    for (const pos of capsOf(player).keys()) if (!skills.has(pos)) skills.set(pos, 1);
    return [...skills].map(([pos, level]) => ({ pos, skillId: skillRow(pos, level) }));
  };

  /** Whoever is close to the role strengthens all of them. */
  gives(server, (player) => {
    if (!hasSystem(player, SysId.JIANGHU_GUANXI)) return [];
    const friends = companyOf(player).heroes.filter(({ sysId }) => sysId !== player.heroId);
    // Heroes who never got a gift are included, with a closeness of 0 and whatever the level for
    // it brings.
    const friendships = friends.map(({ id, sysId }) =>
      server.findRow('jhgxdengji', { xiake: firstForm(server, sysId), lv: infoOf(player, id).level }),
    );
    const skills = skillsOf(player).flatMap(({ skillId }) => effectsOf(server, server.row('skillsys', skillId)?.des));
    return [...friendships.flatMap((row) => pairsOf(row?.attr)), ...skills];
  });

  keepDot(server, SysId.JIANGHU_GUANXI, (player) => {
    const isOpen = hasSystem(player, SysId.JIANGHU_GUANXI);
    if (!isOpen || chivalryOf(player).level < Number(server.setting(CHIVALRY))) return 0;
    // Dropping the bar and the worth turns "a|20,b|50" into "a,b", a plain list of things. The
    // mark counts the kinds of gifts held, not the pieces, and only while some hero still takes
    // them.
    const gifts = parseThings(server.row('const', GIFTS)?.args?.replace(/\|\d+/g, '') ?? '');
    const held = gifts.filter(({ type, id }) => countOf(player, type, id) > 0).length;
    return held > 0 && companyOf(player).heroes.some((hero) => takesGifts(player, hero)) ? held : 0;
  });

  server.on(5531, (player) => {
    const intimacyInfos = [...relationsOf(player).closeness.keys()].map((id) => infoOf(player, id));
    player.send(5531, { intimacyInfos, skills: skillsOf(player), renown: fameOf(player) });
  });

  server.on(5532, (player, { generalId, index, num }) => {
    const [item = '', worth] = server.row('const', GIFTS)?.args?.split(',')[index]?.split('|') ?? [];
    // The amount asked for replaces the one in the table.
    const price = parseThings(item).map((thing) => ({ ...thing, num }));
    const hero = companyOf(player).heroes.find(({ id }) => id === generalId);
    // Paying comes last in the condition, so that no refusal costs anything.
    if (num <= 0 || !hero || !takesGifts(player, hero) || price.length === 0 || !take(player, price)) return;
    const { closeness } = relationsOf(player);
    // Three gifts worth 20 each add 60. The new value must be stored before the answer, which
    // reads level, fame and skills from it.
    closeness.set(generalId, (closeness.get(generalId) ?? 0) + num * Number(worth));
    grown(player);
    player.send(5532, {
      intimacyInfo: infoOf(player, generalId),
      renown: fameOf(player),
      skillInfo: skillsOf(player),
    });
  });

  server.on(5533, (player, { pos }) => {
    const { skills } = relationsOf(player);
    const level = skills.get(pos) ?? 0;
    const cost = server.row('jhgxjineng', skillRow(pos, level))?.cost ?? '';
    // The row of the present level holds the price of the next one. With a cap of 3, level 2 may
    // still rise and level 3 may not; a slot that is not entered has level 0 and ends here too.
    if (!level || level >= (capsOf(player).get(pos) ?? 0) || !take(player, parseThings(cost))) return;
    skills.set(pos, level + 1);
    grown(player);
    player.send(5533, { skillInfo: { pos, skillId: skillRow(pos, level + 1) } });
  });
}
