import { SysId } from '../../../../../src/defs/SysId';
import { perDay } from '../../../core/days';
import { sendDot } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { fight, ownSide, type Side } from '../../../kits/battle/fight';
import { enemiesWith } from '../../../kits/battle/strength';
import { Effect, sumOf } from '../../../state/attributes';
import { give, take } from '../../../state/bag';
import { powerOf } from '../../../state/heroes';
import { parseThings } from '../../../state/items';
import { privilegeOf } from '../../../state/privileges';

const SUMMIT_FIGHT = 100;
/** Row of table `const`: the stages of a run. */
const STAGES = 83;
const OFFERED = 3;
/** The privilege that brings more resets than the usual one. */
const MORE_RESETS = 20;
/** How strong the opponents with one, two and three stars are beside the player, at the first stage. */
const SHARES = [0.25, 0.33, 0.4];
const SHARE_A_STAGE = 0.025;

/** A win brings the other reward of its stars so often. */
const LUCK = 0.4;
/** Buffs whose text is all that tells of them: more life, and fuller of rage. */
const WARM_SOUP = 8;
const RAGE = 9;
/** Attributes of buffs; the last one counts only for who strikes first. */
const Buffed = { life: '202', attack: '203', defence: '204', crit: '208', speed: '217', firstBlow: '1_203' } as const;

const newRun = () => ({
  card: 0,
  allStar: 0,
  starReward: [] as number[],
  wait: [] as number[],
  addition: [] as number[],
  bought: [] as number[],
});

const runOf = perPlayer(() => ({ ...newRun(), refresh: 0 }));
const resetsOf = perDay(() => ({ reset: 0 }));

/** The stages between a role and the summit. */
export const stagesLeft = (player: Player): number => Number(player.server.setting(STAGES)) - runOf(player).card;

/** The player's heroes with everything that he was given on the way. */
function withBuffs(server: GameServer, side: Side, enemies: Side, buffs: readonly number[]): Side {
  const entries = buffs.flatMap((id) => (server.row('summit_ability', id)?.ability ?? '').split(',').filter(Boolean));
  const sum = (attribute: string) =>
    entries
      .filter((entry) => entry.slice(0, entry.lastIndexOf('_')) === attribute)
      .reduce((all, entry) => all + Number(entry.split('_').at(-1)), 0);
  const count = (buff: number) => buffs.filter((id) => id === buff).length;
  const quickest = ({ fighters }: Side) => Math.max(0, ...fighters.map(({ speed }) => speed));
  const faster = 1 + sum(Buffed.speed) / 100;
  const firstBlow = quickest(side) * faster >= quickest(enemies) ? sum(Buffed.firstBlow) : 0;
  const fighters = side.fighters.map((one) => {
    const hpMax = Math.round(one.hpMax * (1 + sum(Buffed.life) / 100 + count(WARM_SOUP) / 10));
    const unit = { ...one.unit, maxhp: String(hpMax), hp: String(hpMax) };
    return {
      ...one,
      unit,
      hp: hpMax,
      hpMax,
      attack: one.attack * (1 + (sum(Buffed.attack) + firstBlow) / 100),
      defence: one.defence * (1 + sum(Buffed.defence) / 100),
      speed: one.speed * faster,
      anger: one.anger + count(RAGE),
      effects: sumOf([...one.effects], [[Effect.critical, sum(Buffed.crit)]]),
    };
  });
  return { ...side, fighters };
}

/** The run to the summit. */
export function summit(server: GameServer): void {
  const lineUps = () => server.idsOf('battleout').filter((id) => String(id).startsWith('200'));

  /** How strong the opponents are who have so many stars, in steps that the player can read. */
  const powerOfStar = (player: Player, star: number): number => {
    const share = (SHARES[star - 1] ?? 0) + runOf(player).card * SHARE_A_STAGE;
    return Math.round((powerOf(player) * share) / 100) * 100;
  };

  /** The same three at a stage, until they are changed for others. */
  const opponents = (player: Player) => {
    const { card, refresh } = runOf(player);
    const ids = lineUps();
    const at = (star: number) => ids[(card * 7 + star * 11 + refresh * 5) % ids.length] ?? 0;
    const stars = [1, 2, 3];
    return {
      starNpcId: stars.map(at),
      starNpcScore: stars.map((star) => powerOfStar(player, star)),
      starNpcLv: stars.map((star) => Number(server.row('battleout', at(star))?.dj)),
    };
  };

  const wares = (player: Player) =>
    server.idsOf('summit_shop').map((id) => ({ id, isBuy: runOf(player).bought.includes(id) ? 1 : 0 }));

  /** Three buffs, others after each stage. */
  const buffsAfter = (card: number): number[] => {
    const ids = server.idsOf('summit_ability');
    return Array.from({ length: OFFERED }, (_, index) => ids[(card * 2 + index * 3) % ids.length] ?? 0);
  };

  /** Boxes that the stars open and that weren't emptied. */
  const fullBoxes = (player: Player): number[] => {
    const { allStar, starReward } = runOf(player);
    return server.idsOf('summit_star').filter((stars) => stars <= allStar && !starReward.includes(stars));
  };
  const showWaiting = (player: Player): void => sendDot(player, SysId.TOP_LIGHT, fullBoxes(player).length);
  server.afterLogin(showWaiting);

  server.on(3791, (player) => {
    const { bought: _, ...run } = runOf(player);
    player.send(3791, { ...run, ...resetsOf(player), ...opponents(player), wares: wares(player), hard: 1 });
  });

  server.on(3792, (player, { star }) => {
    const run = runOf(player);
    const npcId = opponents(player).starNpcId[star - 1];
    if (!npcId || run.wait.length > 0 || stagesLeft(player) <= 0) return;
    const event = server.row('summit_event', 1);
    const extra = server.random() < LUCK ? event?.randomReward?.split(';')[star - 1] : '';
    const rewards = [event?.reward?.split(';')[star - 1], extra].flatMap((things) => parseThings(things ?? ''));
    const own = ownSide(player);
    const enemies = enemiesWith(server, npcId, own, powerOfStar(player, star));
    const { record, won } = fight(player, withBuffs(server, own, enemies, run.addition), enemies, {
      warType: SUMMIT_FIGHT,
      stage: 0,
      map: FIELDS.temple,
      rewards,
    });
    player.send(1801, record);
    if (won) {
      run.card++;
      run.allStar += star;
      // Who stands on the summit takes nothing along any more.
      run.wait = stagesLeft(player) > 0 ? buffsAfter(run.card) : [];
      give(player, rewards, null);
    }
    player.send(3792, { card: run.card, wait: run.wait, allStar: run.allStar });
    showWaiting(player);
  });

  server.on(3793, (player, { id }) => {
    const run = runOf(player);
    if (!run.wait.includes(id)) return;
    run.wait = [];
    run.addition.push(id);
    player.send(3793, { card: run.card, allStar: run.allStar, addition: id, ...opponents(player) });
  });

  server.on(3794, (player) => {
    const run = runOf(player);
    run.refresh++;
    player.send(3794, { refresh: run.refresh, ...opponents(player) });
  });

  server.on(3795, (player, { star }) => {
    const run = runOf(player);
    const row = server.row('summit_star', star);
    if (!row || run.allStar < star || run.starReward.includes(star)) return;
    run.starReward.push(star);
    give(player, parseThings(row.reward ?? ''));
    player.send(3795, { starReward: run.starReward });
    showWaiting(player);
  });

  server.on(3796, (player, { sid }) => {
    const run = runOf(player);
    const row = server.row('summit_shop', sid);
    if (!row || run.bought.includes(sid) || !take(player, parseThings(row.price ?? ''))) return;
    run.bought.push(sid);
    give(player, parseThings(row.commodity ?? ''));
    player.send(3796, { ware: { id: sid, isBuy: 1 } });
  });

  server.on(3797, (player) => {
    const run = runOf(player);
    const resets = resetsOf(player);
    if (resets.reset > Number(privilegeOf(player, MORE_RESETS) ?? 0)) return;
    resets.reset++;
    const left = fullBoxes(player).flatMap((stars) => parseThings(server.row('summit_star', stars)?.reward ?? ''));
    Object.assign(run, newRun());
    const { card, allStar, starReward, refresh } = run;
    player.send(3797, { card, allStar, starReward, refresh, ...resets, wares: wares(player), ...opponents(player) });
    // Who begins anew takes along what his stars have opened.
    if (left.length > 0) give(player, left);
    showWaiting(player);
  });
}
