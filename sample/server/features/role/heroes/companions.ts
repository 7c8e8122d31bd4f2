import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import type { AssistXiaKe, LineUpLikeInfo, XiaKeInfo } from '../../../../../src/proto/gen/types';
import { isFirstToday } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';
import { did } from '../../../kits/events/deeds';
import { effectsOf, type Pairs, pairsOf } from '../../../state/attributes';
import { firstForm } from '../../../state/forms';
import { companyOf, gives, grown } from '../../../state/heroes';
import { atDawn } from '../../../state/newDay';
import { hasSystem } from '../../../state/offerDots';
import { passedStage } from '../../../state/story';

const MINUTE = 60;
/** Minutes after which it is worth telling what the heroes gained. */
const LONG = 5;
/** As many as a day's task may ask for. */
const LESSONS = 20;
/** Cultivation: gained in a minute, and the most that can be held. */
const A_MINUTE = 30;
const STORE = 60_000;

/** What goes beyond single heroes: assists, bonds, likes of line-ups, and what heroes teach each other. */
export function companions(server: GameServer): void {
  const stateOf = perPlayer(() => ({ assists: [] as AssistXiaKe[], liked: new Set<number>() }));

  /** A hero is stronger while all whom a bond names are there, in the formation or as assists. */
  const bondsOf = (player: Player, { id, sysId }: XiaKeInfo): Pairs => {
    const { heroes, formation } = companyOf(player);
    if (!formation.includes(id)) return [];
    const helping = stateOf(player).assists.map(({ gid }) => gid);
    const present = heroes.filter((hero) => formation.includes(hero.id) || helping.includes(hero.id));
    const kinds = present.map((hero) => String(firstForm(server, hero.sysId)));
    const bonds = server.idsOf('yuanfen').map((bond) => server.row('yuanfen', bond));
    return bonds
      .filter(
        (bond) =>
          Number(bond?.xiake) === firstForm(server, sysId) &&
          bond?.xiakeid?.split('_').every((kind) => kinds.includes(kind)),
      )
      .flatMap((bond) => effectsOf(server, bond?.xs));
  };

  gives(server, (player, hero) => [
    ...bondsOf(player, hero),
    ...hero.activeFateIds.flatMap((bond) => pairsOf(server.row('yuanfen', bond)?.sx)),
  ]);

  server.atLogin((player) => {
    return { assistXiaKe: { assists: stateOf(player).assists } };
  });

  // While a player is away, his heroes go on practising.
  const lastSeen = new WeakMap<Player, number>();
  server.afterRequest((player) => lastSeen.set(player, server.seconds()));
  server.afterLogin((player) => {
    const away = server.seconds() - (lastSeen.get(player) ?? server.seconds());
    const held = player.get(AttrId.Xiuwei);
    const add = Math.min(Math.floor(away / MINUTE) * A_MINUTE, Math.max(0, STORE - held));
    if (away < LONG * MINUTE) return;
    if (add > 0) player.set([AttrId.Xiuwei, held + add]);
    // Who can't spend it yet would be sent to a closed door.
    if (hasSystem(player, SysId.GEN_ZIZHI)) player.send(1030, { add, currXiuWei: held + add, maxXiuWei: STORE });
  });

  /** Kinds of conditions: 1 the role's level, 2 a stage, 3 the level of fame. */
  const isOpen = (player: Player, slot: number): boolean => {
    const [kind, value = 0] = (server.row('herohelp', slot)?.open ?? '0').split('_').map(Number);
    if (kind === 1) return player.level >= value;
    if (kind === 2) return passedStage(player) >= value;
    return kind === 3;
  };

  server.on(1182, (player, { pos, gid }) => {
    const state = stateOf(player);
    const { heroes, formation } = companyOf(player);
    const isFree = heroes.some(({ id }) => id === gid) && !formation.includes(gid);
    if (!isOpen(player, pos) || (gid && !isFree)) return;
    state.assists = state.assists.filter((assist) => assist.pos !== pos && assist.gid !== gid);
    if (gid) state.assists.push({ pos, gid });
    player.send(1181, { assists: state.assists });
    grown(player);
  });

  const likeOf = (player: Player, id: number): LineUpLikeInfo => {
    const isLike = stateOf(player).liked.has(id);
    return { id, likeCnt: 36 + ((id * 47) % 180) + (isLike ? 1 : 0), isLike };
  };

  server.on(1176, (player) => {
    player.send(1176, { likeInfos: server.idsOf('zhenrongtj').map((id) => likeOf(player, id)) });
  });

  server.on(1177, (player, { id }) => {
    const { liked } = stateOf(player);
    if (!liked.delete(id)) liked.add(id);
    player.send(1177, { id, infos: [likeOf(player, id)] });
  });

  // A bond lasts once all its members have travelled with the role.
  server.on(1174, (player, { fateId }) => {
    const { heroes } = companyOf(player);
    const bond = server.row('yuanfen', fateId);
    const kinds = heroes.map((hero) => String(firstForm(server, hero.sysId)));
    const owner = heroes[kinds.indexOf(bond?.xiake ?? '')];
    const isComplete = bond?.xiakeid?.split('_').every((kind) => kinds.includes(kind));
    if (!owner || !isComplete || owner.activeFateIds.includes(fateId)) return;
    owner.activeFateIds.push(fateId);
    grown(player, owner.id);
    player.send(1174, { fateId });
  });

  const isGrown = (player: Player, { sysId, lv }: XiaKeInfo): boolean => sysId === player.heroId || lv >= player.level;
  const knowsAll = (player: Player, hero: XiaKeInfo): boolean =>
    isGrown(player, hero) && hero.jingmai > 0 && !server.number('xiakjm', hero.jingmai, 'nextId');
  /**
   * Whoever has taught all his heroes all there is has done with a day's lessons, or no task of it could be done. Events
   * ask for levels only, and nobody rises above the player.
   */
  const countLessons = (player: Player): void => {
    const { heroes } = companyOf(player);
    const isHighest = heroes.length > 1 && heroes.every((hero) => isGrown(player, hero));
    if (!isHighest || !isFirstToday(player, 'lessons')) return;
    if (heroes.every((hero) => knowsAll(player, hero))) {
      for (let lesson = 0; lesson < LESSONS; lesson++) for (const deed of [1151, 1153]) server.noteDone(player, deed);
    } else did(player, 'train', LESSONS);
  };
  server.afterLogin(countLessons);
  atDawn(server, countLessons);

  // Two heroes teach each other what they know.
  server.on(1173, (player, { id, targetId }) => {
    const { heroes, formation } = companyOf(player);
    const teacher = heroes.find((hero) => hero.id === id);
    const pupil = heroes.find((hero) => hero.id === targetId);
    if (!teacher || !pupil || teacher === pupil || !formation.includes(id)) return;
    [teacher.skills, pupil.skills] = [pupil.skills, teacher.skills];
    grown(player, id, targetId);
  });
}
