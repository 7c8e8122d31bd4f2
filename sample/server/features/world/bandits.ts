/*
 * Keeps bandits on the world map and a tree for each player. Personal bandits live in `huntOf`,
 * the leaders in one list shared by everybody, and `find` searches both. A bandit leaves its list
 * when it is beaten or when its time is up, and the replace functions put a new one in its place.
 * The tree is apart from the hunt and shares only the day's record with it; `refill` brings it up
 * to date before it is shown or watered.
 */
import type { GC_5363, JHDZEnemy } from '../../../../src/proto/gen/types';
import { perDay } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { FIELDS } from '../../kits/battle/battlefields';
import { fight, fightWaves, ownSide } from '../../kits/battle/fight';
import { enemiesWith } from '../../kits/battle/strength';
import { onMap } from '../../kits/cities/jianghu';
import { give, take } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { roadPower } from '../../state/people/travellers';
import { seasonOf } from '../../state/season';

const FIGHT = 100;
/**
 * Seconds, like the other times here, since they are added to `server.seconds()`.
 */
const LIFE = 6 * 60 * 60;
/** Personal bandits at once, and how long the next one stays away. */
const OWN_BANDITS = 4;
/**
 * Holds after a defeat. A bandit whose time has run out is replaced without this wait.
 */
const BACK_AFTER = 90;
/** Who is hunted by all comes in such numbers, and stands so many defeats. */
const LEADERS = 3;
/**
 * Out of 100, so a leader falls at the fourth won fight, no matter which players win them.
 */
const LEADER_LOSS = 25;
const REST_AFTER_DEFEAT = 60;
/** How strong they are beside what a role of the player's level usually has, by quality. */
const STRENGTH: Readonly<Record<string, number>> = { 2: 0.5, 3: 0.65, 4: 0.8 };
/** A leader sends his people first. */
const GANG = { fight: 4, strength: [0.55, 0.65, 0.95] };

/** Rows of table `dzconst`. */
const Row = { watering: 3, mostWaterings: 6, challenge: 12, substitute: 17, free: 18 };
const WATERING_BACK = 20 * 60;
/**
 * Measured against `FULL`: from zero, nine paid waterings make a tree ripe, as eight reach only
 * 9200.
 */
const GROWTH = { free: 450, all: 1150 };
/**
 * The whole of two scales: the tree's progress and the chance of a drop.
 */
const FULL = 10000;
const FRUIT = '106_0_30000,105_0_60,111_3001602_2';

type Tree = GC_5363;

/** Bandits on the world map. Some are one player's own, the leaders everybody's; and a tree grows while they are hunted. */
export function bandits(server: GameServer): void {
  const constOf = (row: number) => server.row('dzconst', row)?.args ?? '';
  let leaders: JHDZEnemy[] = [];
  let lastUnit = 0;

  const kindsOf = (kind: number) =>
    server.idsOf('jianghudz').filter((id) => server.row('jianghudz', id)?.leixing === `${kind}`);

  /** Who isn't beaten goes away in the end; `gone` runs then. */
  const newBandit = (isPersonal: boolean, taken: readonly JHDZEnemy[], gone: (one: JHDZEnemy) => void): JHDZEnemy => {
    // The running number makes the uid and also picks kind and place. Steps of 5 and 7 spread
    // them: with 12 free places, unit 1 takes index 7 and unit 2 index 14 % 12 = 2. An empty list
    // falls back to 1.
    const unit = ++lastUnit;
    const kinds = kindsOf(isPersonal ? 1 : 2);
    const places = server.idsOf('guaiwuzb').filter((id) => taken.every(({ posConfId }) => posConfId !== id));
    const bandit = {
      uid: `dz${unit}`,
      confId: kinds[(unit * 5) % kinds.length] ?? 1,
      expireTs: server.seconds() + LIFE,
      posConfId: places[(unit * 7) % places.length] ?? 1,
      hpPercent: 100,
      hpMax: '100000',
      isPersonal,
    };
    // This timer isn't cancelled when the bandit is beaten earlier. The replace functions
    // therefore check first whether he is still in the list.
    server.at(bandit.expireTs, () => gone(bandit));
    return bandit;
  };

  const newOwn = (player: Player, own: readonly JHDZEnemy[]) =>
    newBandit(true, [...leaders, ...own], (gone) => replaceOwn(player, gone));
  const huntOf = perPlayer((player) => {
    // Filled one by one, so that each new bandit avoids the places of those before. `own` is
    // passed along because `huntOf` has no record to give until this function returns.
    const own: JHDZEnemy[] = [];
    while (own.length < OWN_BANDITS) own.push(newOwn(player, own));
    return { own, restUntil: new Map<string, number>() };
  });
  const replaceOwn = (player: Player, gone: JHDZEnemy, after = 0): void => {
    const hunt = huntOf(player);
    // Beaten and expired both lead here; the second call for the same bandit ends at this line.
    if (!hunt.own.includes(gone)) return;
    hunt.own = hunt.own.filter((one) => one !== gone);
    hunt.restUntil.delete(gone.uid);
    player.send(5362, { delEnemys: [gone] });
    server.at(server.seconds() + after, () => {
      // Chosen when the wait is over and not before, so the place is free at that moment.
      const next = newOwn(player, hunt.own);
      hunt.own.push(next);
      player.send(5361, { enemys: [next] });
    });
  };
  const newLeader = () => newBandit(false, leaders, replaceLeader);
  const replaceLeader = (gone: JHDZEnemy): void => {
    // Also stops the timers of leaders that a reset has already swept out of the list.
    if (!leaders.includes(gone)) return;
    leaders = leaders.filter((one) => one !== gone);
    const next = newLeader();
    leaders.push(next);
    for (const player of server.online) {
      player.send(5362, { delEnemys: [gone] });
      player.send(5361, { enemys: [next] });
    }
  };
  const dayOf = perDay(() => ({ usedFree: 0, hasWatered: false }));

  // A new player finds the tree at 6200 with two waterings missing. Four paid ones would ripen it:
  // 6200 + 4 * 1150 = 10800.
  const treeOf = perPlayer(
    (): Tree => ({
      leftCostCnt: Number(constOf(Row.mostWaterings)) - 2,
      nextRefreshTs: server.seconds() + WATERING_BACK,
      hasUsedFree: false,
      curProgress: 6200,
      treeId: 1,
    }),
  );

  server.atReset(() => {
    leaders = [];
    while (leaders.length < LEADERS) leaders.push(newLeader());
  });

  onMap(server, (player) => ({ jhdzInfo: { enemys: [...huntOf(player).own, ...leaders] } }));

  const find = (player: Player, uid: string) => [...huntOf(player).own, ...leaders].find((one) => one.uid === uid);

  const look = (player: Player, enemy: JHDZEnemy) => {
    // Zero means that no rest is noted, so he may attack now.
    const availableTs = huntOf(player).restUntil.get(enemy.uid) ?? 0;
    player.send(5368, { enemy, availableTs, usedFreeCnt: dayOf(player).usedFree });
  };

  /** Free ones first, then tokens, then what stands for them. */
  const pay = (player: Player): boolean => {
    const day = dayOf(player);
    if (day.usedFree < Number(constOf(Row.free))) {
      day.usedFree++;
      return true;
    }
    // The second price is tried only if the first couldn't be taken, so a player pays one of them.
    return take(player, parseThings(constOf(Row.challenge))) || take(player, parseThings(constOf(Row.substitute)));
  };

  /** The second list is for the seasons. */
  const drops = (player: Player, confId: number): Thing[] => {
    const lists = (server.row('jianghudz', confId)?.diaoluo ?? '').split(';');
    // A row with a single list serves the seasons too.
    const entries = lists[seasonOf(player) > 0 ? 1 : 0] ?? lists[0] ?? '';
    return entries.split(',').flatMap((entry) => {
      // The fourth part of an entry is its chance out of 10000: 2500 drops in a quarter of the
      // fights. Without it the chance is the full 10000.
      const chance = Number(entry.split('_')[3] ?? FULL);
      return server.random() * FULL < chance ? parseThings(entry) : [];
    });
  };

  server.on(5368, (player, { targetUid }) => {
    const enemy = find(player, targetUid);
    if (enemy) look(player, enemy);
    else tell(player, '他已经跑远了。');
  });

  server.on(5367, (player, { targetUid }) => {
    const enemy = find(player, targetUid);
    const { restUntil } = huntOf(player);
    if (!enemy) tell(player, '他已经跑远了。');
    // `pay` stands last because it spends something. A bandit who is gone or still resting costs
    // nothing.
    if (!enemy || (restUntil.get(targetUid) ?? 0) > server.seconds() || !pay(player)) return;
    const own = ownSide(player);
    const lineUp = Number(server.row('jianghudz', enemy.confId)?.neirong);
    // Rolled before the fight, as the rules carry the rewards into it. They are handed over only
    // after a win.
    const rewards = drops(player, enemy.confId);
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.desert, rewards };
    const usual = roadPower(player.level);
    // If the usual power were 10000, a personal bandit of quality 3 would have 6500, and a
    // leader's three waves 5500, 6500 and 9500.
    const withShare = (share: number) => enemiesWith(server, lineUp, own, Math.round(usual * share));
    const meet = (): boolean => {
      if (enemy.isPersonal) {
        const { record, won } = fight(
          player,
          own,
          withShare(STRENGTH[server.row('battleout', lineUp)?.pz ?? ''] ?? 1),
          rules,
        );
        player.send(1801, record);
        return won;
      }
      const { record, won } = fightWaves(player, own, GANG.strength.map(withShare), { ...rules, warType: GANG.fight });
      player.send(1807, record);
      return won;
    };
    const won = meet();
    if (!won) {
      // Rests that are over are dropped here, so the map doesn't keep old uids. Deleting from a
      // Map while walking through it is allowed.
      for (const [uid, until] of restUntil) if (until <= server.seconds()) restUntil.delete(uid);
      restUntil.set(targetUid, server.seconds() + REST_AFTER_DEFEAT);
      return;
    }
    give(player, rewards, null);
    enemy.hpPercent = enemy.isPersonal ? 0 : enemy.hpPercent - LEADER_LOSS;
    if (enemy.hpPercent <= 0 && enemy.isPersonal) replaceOwn(player, enemy, BACK_AFTER);
    else if (enemy.hpPercent <= 0) replaceLeader(enemy);
    else for (const other of server.online) other.send(5361, { enemys: [enemy] });
  });

  /** Waterings come back one by one. */
  const refill = (player: Player): Tree => {
    const tree = treeOf(player);
    // Taken from the day's record, so the free watering returns with a new day.
    tree.hasUsedFree = dayOf(player).hasWatered;
    const most = Number(constOf(Row.mostWaterings));
    // Counts the whole time since the last look. If the next one was due 50 minutes ago, three
    // come back and the fourth is due in 10 minutes, unless the maximum stops it earlier.
    while (tree.leftCostCnt < most && tree.nextRefreshTs <= server.seconds()) {
      tree.leftCostCnt++;
      tree.nextRefreshTs += WATERING_BACK;
    }
    return tree;
  };

  server.on(5363, (player) => player.send(5363, refill(player)));
  server.on(5365, (player) => player.send(5365, {}));

  server.on(5366, (player, { type }) => {
    const tree = refill(player);
    const isFree = type === 1;
    if (tree.leftCostCnt <= 0 || (isFree && tree.hasUsedFree)) return;
    if (!isFree && !take(player, parseThings(constOf(Row.watering)))) return;
    // Noted in both: the day's record decides at the next `refill`, and the tree is what this
    // answer sends.
    if (isFree) tree.hasUsedFree = dayOf(player).hasWatered = true;
    // With all waterings there the clock stood still and may lie far in the past. It starts anew
    // before the count drops; otherwise the next `refill` would give this one back at once.
    if (tree.leftCostCnt === Number(constOf(Row.mostWaterings))) tree.nextRefreshTs = server.seconds() + WATERING_BACK;
    tree.leftCostCnt--;
    tree.curProgress += isFree ? GROWTH.free : GROWTH.all;
    const isRipe = tree.curProgress >= FULL;
    // What goes beyond `FULL` is lost: 9900 + 1150 starts the next tree at 0, not at 1050.
    if (isRipe) Object.assign(tree, { treeId: tree.treeId + 1, curProgress: 0 });
    player.send(5366, { resp: tree });
    if (isRipe) give(player, parseThings(FRUIT));
  });
}
