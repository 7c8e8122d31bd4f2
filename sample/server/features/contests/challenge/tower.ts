/*
 * Answers the tower's requests: fighting for the next floor, claiming special awards, speeding up,
 * and showing or collecting what gathers while idle. The state is in climbOf(player), where layer
 * is the highest floor won, since the second from which idle time counts, and special the floors
 * already claimed. A win raises layer, which sets the rate of the idle award, and collecting moves
 * since forward. Preview and collection share one calculation.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import { perDay } from '../../../core/days';
import { sendDot } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { fight, ownSide } from '../../../kits/battle/fight';
import { measuredEnemies } from '../../../kits/battle/strength';
import { did } from '../../../kits/events/deeds';
import { give, take, times } from '../../../state/bag';
import { parseThings, type Thing, textOf } from '../../../state/items';
import { climbOf } from '../../../state/tower';

const TOWER_FIGHT = 5;
/** Rows of table `const`: minutes of one idle unit, minutes after which nothing gathers, and random items by floor. */
const UNIT_MINUTES = 70;
const CAP_MINUTES = 71;
const RANDOM_STEPS = 72;
const SPEED_UPS = 476;

/** The first speed-up of a day is free, and the others get dearer. */
const speedUpsOf = perDay(() => ({ taken: 0 }));

/** The tower: a fight for each floor, and an award that gathers by itself. */
export function tower(server: GameServer): void {
  const vipOf = (player: Player) => server.row('vip', player.get(AttrId.VipLv));

  const idleSeconds = (player: Player): number => {
    const { layer, since } = climbOf(player);
    // Floor 0 yields -1, which is also sent as the time. Otherwise the time stops at the cap: with
    // a cap of 720 minutes, 1000 idle minutes count as 43200 seconds.
    return layer === 0 ? -1 : Math.min(server.seconds() - since, Number(server.setting(CAP_MINUTES)) * 60);
  };

  const bonusOf = (player: Player) => 1 + Number(vipOf(player)?.type12 ?? 0) / 100;
  const unit = () => Number(server.setting(UNIT_MINUTES));

  const idleAward = (player: Player, minutes: number): Thing[] => {
    const award = parseThings(server.row('wanans', climbOf(player).layer)?.guaji ?? '');
    // Only whole units pay. With a unit of 10 minutes, 25 minutes and a bonus of 1.2, the factor
    // is 2 * 1.2 = 2.4, so a num of 3 becomes 7.2 and is rounded up to 8.
    const all = times(award, Math.floor(minutes / unit()) * bonusOf(player));
    return all.map((thing) => ({ ...thing, num: Math.ceil(thing.num) }));
  };

  /** What has gathered since it was collected last. On the way come the floor's small things, too: one in a full time. */
  const gathered = (player: Player): Thing[] => {
    const minutes = idleSeconds(player) / 60;
    const units = Math.floor(minutes / unit());
    const small = parseThings(server.row('wanans', climbOf(player).layer)?.suiji ?? '');
    // Counts whole units, not raw minutes, because the rest of a unit stays in since and would be
    // paid twice. With a unit of 10 and a cap of 720, 25 minutes give 20 / 720 before the bonus.
    const share = ((units * unit()) / Number(server.setting(CAP_MINUTES))) * bonusOf(player);
    return [...idleAward(player, minutes), ...times(small, share)];
  };

  const randomAward = (player: Player, probability: number): Thing[] => {
    const { layer } = climbOf(player);
    const steps = parseSteps(server.setting(RANDOM_STEPS));
    // The last step at or below the floor wins, so the steps must ascend. Below the first one the
    // share is 1.
    const share = steps.findLast(([from]) => from <= layer)?.[1] ?? 1;
    const items = parseThings(server.row('wanans', layer)?.suiji ?? '');
    // Replaces the num of the table instead of multiplying it. Share 2 and probability 0.6 give
    // 1.2, rounded up to 2; a bonus of 1.2 makes that 2.4, so 3.
    return items.map((thing) => ({ ...thing, num: Math.ceil(Math.ceil(share * probability) * bonusOf(player)) }));
  };

  /** Special awards that are reached and not claimed. */
  const waiting = (player: Player): number[] => {
    const { layer, special } = climbOf(player);
    const floors = server.idsOf('wanans').filter((id) => id <= layer && server.row('wanans', id)?.jiangli2);
    return floors.filter((id) => !special.includes(id));
  };

  const showDot = (player: Player) => sendDot(player, SysId.WANANSI, waiting(player).length);

  server.afterLogin(showDot);

  server.on(3761, (player) => {
    const { layer, special } = climbOf(player);
    player.send(3761, { layer, special, quick: speedUpsOf(player).taken, time: idleSeconds(player) });
  });

  server.on(3762, (player) => {
    const climb = climbOf(player);
    const floor = climb.layer + 1;
    const row = server.row('wanans', floor);
    if (!row) return;
    const own = ownSide(player);
    const rewards = parseThings(row.guaji ?? '');
    const enemies = measuredEnemies(server, Number(row.xingji), own);
    const { record, won } = fight(player, own, enemies, {
      warType: TOWER_FIGHT,
      stage: floor,
      map: FIELDS.hall,
      rewards,
    });
    player.send(1801, record);
    if (!won) return;
    // Idle time starts with the first floor won, so this must run before layer is raised. Later
    // wins leave since alone, and time already gathered is then paid at the new floor's rate.
    if (climb.layer === 0) climb.since = server.seconds();
    climb.layer = floor;
    player.send(3762, { layer: floor });
    give(player, rewards, null);
    showDot(player);
  });

  server.on(3763, (player) => {
    const { special } = climbOf(player);
    // Must be read before the push below, since waiting leaves out whatever special holds.
    const reached = waiting(player);
    special.push(...reached);
    give(
      player,
      reached.flatMap((id) => parseThings(server.row('wanans', id)?.jiangli2 ?? '')),
    );
    player.send(3763, { special });
    showDot(player);
  });

  server.on(3764, (player) => {
    const speedUps = speedUpsOf(player);
    const row = server.row('quickreturns', speedUps.taken + 1);
    const most = Number(server.setting(SPEED_UPS)) + Number(vipOf(player)?.type2 ?? 0);
    if (!row || climbOf(player).layer === 0 || speedUps.taken >= most) return;
    const price = speedUps.taken === 0 ? 0 : Number(row.xiaohao);
    // A failed payment leaves before the speed-up is counted or anything is given. since is not
    // touched here, so what gathers by itself remains.
    if (price > 0 && !take(player, [{ type: AttrId.YuanBao, id: 0, num: price }])) return;
    speedUps.taken++;
    give(player, [...idleAward(player, Number(row.shijian)), ...randomAward(player, Number(row.probability))]);
    player.send(3764, { quick: speedUps.taken });
  });

  server.on(3765, (player) => {
    player.send(3765, { reward: climbOf(player).goods.whole(gathered(player)).map(textOf).join(',') });
  });

  server.on(3766, (player) => {
    const minutes = idleSeconds(player) / 60;
    const climb = climbOf(player);
    // Must come before since is moved, because gathered reads it. With a unit of 10 minutes, a
    // since 25 minutes back pays two units and is then set to 5 minutes back.
    give(player, climb.goods.take(gathered(player)));
    // What is left of a unit counts on.
    if (minutes >= unit()) climb.since = server.seconds() - ((server.seconds() - climb.since) % (unit() * 60));
    player.send(3766, { time: idleSeconds(player) });
    // Above the last floor there is none to win, so each hour that was spent up there counts as one.
    const isTop = !server.row('wanans', climbOf(player).layer + 1);
    if (isTop && minutes >= 60) did(player, 'tower', Math.floor(minutes / 60));
  });
}

/**
 * Turns "1_1,50_2" into [1, 1] and [50, 2], a floor and the share that holds from there on.
 */
const parseSteps = (text: string) =>
  text.split(',').map((step) => {
    const [from = 0, value = 0] = step.split('_').map(Number);
    return [from, value] as const;
  });
