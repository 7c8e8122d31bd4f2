import { AttrId } from '../../src/defs/GameEnum';
import { create, type FishGrabRecord, type FishInfo, TipEnum } from '../../src/proto';
import { give } from './bag';
import { perDay } from './days';
import type { GameServer } from './GameServer';
import { guildOf } from './guilds';
import { post } from './mail';
import { atDawn } from './newDay';
import { type Player, perPlayer } from './Player';
import { strengthOf, travellersOf } from './people';
import { placeText, rankedGuilds, rankPrize } from './rankPrize';

const LOOTS = 10;
/** What the places of the last day bring. */
const LETTER = 186;
const LASTS = 2 * 60 * 60;
/** Sorts of log records. */
const ROBBED_BY_ME = 1;
const ROBBED = 2;
/** One catch in so many is robbed by somebody. */
const ROBBERS = 0.15;
const TARGETS = 6;

interface Angler {
  net: FishInfo[];
  score: number;
}

/** The fishing event: a catch at the end of each cycle, and nets that others may rob. */
export function fish(server: GameServer): void {
  const kinds = () => server.idsOf('fish');
  const worthOf = (id: number) => Number(server.row('fish', id)?.score ?? 0);
  const cycle = () => Number(server.row('const', 118)?.args);
  const others = new Map<string, Angler>();
  /** What players have earned today, by role. */
  const earned = new Map<string, number>();
  server.atReset(() => {
    others.clear();
    earned.clear();
  });

  const stateOf = perPlayer(() => ({
    net: kinds().map((id) => ({ id, num: 0 })),
    since: 0,
    show: 0,
    log: [] as FishGrabRecord[],
    /** Whose nets the list begins with. */
    first: 0,
  }));

  const newDay = () => ({ loots: LOOTS, score: 0 });
  const dayOf = perDay(newDay, {
    renew: (player, { score }) => {
      if (score > 0) reward(player, score);
      earned.delete(player.rid);
      return newDay();
    },
  });

  const bite = (): number => {
    const weights = kinds().map((id) => Number(server.row('fish', id)?.weight ?? 0));
    let left = server.random() * weights.reduce((sum, weight) => sum + weight, 0);
    return kinds().find((_, i) => {
      left -= weights[i] ?? 0;
      return left < 0;
    })!;
  };

  const anglerOf = (rid: string): Angler => {
    const known = others.get(rid);
    if (known) return known;
    const net = kinds().map((id) => ({ id, num: Math.floor(server.random() * 4) }));
    const angler = { net, score: 50 + Math.floor(server.random() * 400) };
    others.set(rid, angler);
    return angler;
  };
  const earn = (player: Player, id: number): void => {
    const day = dayOf(player);
    day.score += worthOf(id);
    earned.set(player.rid, day.score);
  };
  const take = (net: readonly FishInfo[], id: number): boolean => {
    const own = net.find((entry) => entry.id === id);
    if (!own?.num) return false;
    own.num--;
    return true;
  };

  const ranks = (player: Player, { score } = dayOf(player)) => {
    const people = travellersOf(server).map(({ rid, name, zizhi, modelId }) => ({
      name,
      score: anglerOf(rid).score,
      quality: zizhi,
      image: modelId,
    }));
    const list = [...people, { name: player.name, score, quality: 2, image: player.heroId }].sort(
      (a, b) => b.score - a.score,
    );
    const personalRankList = list.map((entry, i) => create('FishPersonalRankInfo', { ...entry, rank: i + 1 }));
    const scoreOf = (rid: string) => earned.get(rid) ?? others.get(rid)?.score ?? strengthOf(rid).lv;
    const armyRankList = rankedGuilds(server, scoreOf).map(({ name, ...place }) =>
      create('FishArmyRankInfo', { ...place, armyName: name }),
    );
    const myPersonalInfo = personalRankList.find(({ name }) => name === player.name);
    const myArmyInfo = armyRankList.find(({ armyName }) => armyName === guildOf(server, player.rid)?.name);
    return {
      personalRankList,
      armyRankList,
      ...(myPersonalInfo && { myPersonalInfo }),
      ...(myArmyInfo && { myArmyInfo }),
    };
  };

  /** What the places of a day bring. */
  const reward = (player: Player, score: number): void => {
    const { myPersonalInfo, myArmyInfo } = ranks(player, { loots: 0, score });
    const [place, guildPlace] = [myPersonalInfo?.rank ?? 0, myArmyInfo?.rank ?? 0];
    const things = [...rankPrize(server, 'fishrank', place), ...rankPrize(server, 'fishrank2', guildPlace)];
    post(player, LETTER, [placeText(place), placeText(guildPlace)], things);
  };
  server.afterLogin(dayOf);
  atDawn(server, dayOf);

  const targetsOf = (player: Player) => {
    const people = travellersOf(server);
    const { first } = stateOf(player);
    return [...people.slice(first), ...people.slice(0, first)]
      .slice(0, TARGETS)
      .map(({ rid, name, zizhi, modelId }, i) => {
        const { net, score } = anglerOf(rid);
        const armyName = guildOf(server, rid)?.name ?? '';
        const looks = { rid, name, quality: zizhi, image: modelId, zhanli: strengthOf(rid).power, armyName };
        return create('FishGrabTarget', { ...looks, score, rank: i + 1, fishList: net });
      });
  };
  const sendTargets = (player: Player) =>
    player.send(3324, { grabCD: 0, targetList: targetsOf(player), refreshTime: server.seconds() });

  server.on(3321, (player) => {
    const state = stateOf(player);
    const now = server.seconds();
    state.since = now;
    const { show, net } = state;
    player.send(3321, {
      ...ranks(player),
      grabCnt: dayOf(player).loots,
      endTime: now + LASTS,
      fishStartTime: now,
      show,
      fishList: net,
    });
  });

  server.on(3326, (player) => {
    const state = stateOf(player);
    if (server.seconds() < state.since + cycle()) return;
    const id = bite();
    const own = state.net.find((entry) => entry.id === id);
    if (own) own.num++;
    earn(player, id);
    state.since = server.seconds();
    player.send(3326, { id, fishStartTime: state.since });
    player.send(3327, ranks(player));
    if (server.random() < ROBBERS) robbed(player);
  });

  const robbed = (player: Player) => {
    const { net, log } = stateOf(player);
    const id = kinds().find((kind) => take(net, kind));
    const robber = travellersOf(server)[Math.floor(server.random() * TARGETS)];
    if (!id || !robber) return;
    log.push({ type: ROBBED, time: server.seconds(), name: robber.name, fishId: id });
    player.send(3331, { rid: player.rid, fishList: net });
    player.send(3330, {});
  };

  server.on(3323, (player, { id }) => {
    const caught = stateOf(player).net.filter((entry) => entry.num > 0 && (id === 0 || entry.id === id));
    if (caught.length === 0) return;
    give(
      player,
      caught.map((entry) => ({ type: AttrId.Tool, id: entry.id, num: entry.num })),
    );
    const more = caught.reduce((sum, { num }) => sum + num, -1);
    for (const entry of caught) entry.num = 0;
    player.send(3323, { id });
    for (let i = 0; i < more; i++) server.noteDone(player, 3323);
  });

  server.on(3324, sendTargets);
  server.on(3334, (player) => {
    const state = stateOf(player);
    state.first = (state.first + TARGETS) % travellersOf(server).length;
    sendTargets(player);
  });

  server.on(3325, (player, { rid, id }) => {
    const state = stateOf(player);
    const day = dayOf(player);
    const victim = travellersOf(server).find((someone) => someone.rid === rid);
    if (!victim || day.loots === 0 || !take(anglerOf(rid).net, id)) {
      player.send(1005, { type: TipEnum.FLOWORD, content: '手慢了，没抢着' });
      return;
    }
    day.loots--;
    earn(player, id);
    state.log.push({ type: ROBBED_BY_ME, time: server.seconds(), name: victim.name, fishId: id });
    give(player, [{ type: AttrId.Tool, id, num: 1 }]);
    player.send(3325, { id, addScore: worthOf(id), grabCnt: day.loots, grabCD: 0 });
    player.send(3331, { rid, fishList: anglerOf(rid).net });
    player.send(3327, ranks(player));
  });

  server.on(3328, () => {});
  server.on(3329, (player) => player.send(3329, { recordList: stateOf(player).log }));
  server.on(3332, (player, { msg }) => player.send(3332, { msg, bcd: server.seconds() }));
  server.on(3333, (player, { show }) => {
    stateOf(player).show = show;
    player.send(3333, { show });
  });
}
