import { AttrId } from '../../../src/defs/GameEnum';
import type { GC_1521, HaoLingRank } from '../../../src/proto/gen/types';
import { take } from '../bag';
import { again, fightOut, ownSide, type Side } from '../fight';
import type { GameServer } from '../GameServer';
import { type Guild, guildOf } from '../guilds';
import { changeCity, citiesOf, endOrder, onMap } from '../jianghu';
import type { Player } from '../Player';
import { perPlayer } from '../Player';
import { everybody, personOf, tell } from '../people';
import type { PushFields } from '../wire';
import { fieldOf } from './fields';
import { PlaceQueue, type Troop } from './queue';
import { guardTroop, personTroop, playerTroop, Share } from './troops';
import { earnScore } from './warScore';

const FIGHT = 20;
const CHALLENGE = 21;
const SECT_CITY = '2';
const BEGINS_AFTER = 20_000;
const MATES = 4;
const MATE_EVERY = 3_000;
const CITIES_AT_ONCE = 3;
const SOLO_PAUSE = 60;
const JOIN_PAUSE = 30;
const GUARDS = [495_011, 495_012, 495_013, 495_014];
const MILITIA = 495_001;
/** What somebody has earned. */
const Score = { won: 20, lost: 8, challenge: 10, city: 100 } as const;
const SPOILS = '106_0_2000';
const CHALLENGE_SPOILS = '106_0_3000';
/** Rows of table `jianghuconst`: tokens for joining and for help, and what is paid without them. */
const JOIN = [3, 4] as const;
const AID = [5, 6] as const;

interface War {
  readonly cityId: number;
  readonly queue: PlaceQueue;
  /** The line-up beside which all others are measured. */
  readonly measure: Side;
  readonly watchers: Set<Player>;
  readonly listeners: Set<Player>;
  attacker: Guild | undefined;
  readonly kills: Map<string, number>;
}

const pausesOf = perPlayer(() => ({ solo: 0, join: 0 }));

/** Wars over the cities of the world map. */
export function cityWars(server: GameServer): void {
  const wars = new Map<number, War>();

  server.atReset(() => {
    for (const { queue } of wars.values()) queue.end();
    wars.clear();
  });

  // ---- a war

  const toWatchers = (war: War, tell: (player: Player) => void) => {
    for (const player of war.watchers) tell(player);
  };

  const tellQueues = (war: War) => {
    const list = war.queue.list();
    toWatchers(war, (player) =>
      player.send(1803, war.listeners.has(player) ? list : { scene: list.scene, atkList: [], defList: [] }),
    );
  };

  const warOf = (player: Player, cityId: number): War | undefined => {
    const known = wars.get(cityId);
    if (known || !citiesOf(server).has(cityId)) return known;
    const queue = new PlaceQueue(server, {
      warType: FIGHT,
      map: fieldOf(server, cityId),
      changed: () => tellQueues(war),
      fought: (record, winner, loser) => settleFight(war, record, winner, loser),
      decided: (attackersWon) => decide(war, attackersWon),
    });
    const war: War = {
      ...{ cityId, queue, measure: again(ownSide(player), '', true), attacker: undefined },
      ...{ watchers: new Set<Player>(), listeners: new Set<Player>(), kills: new Map<string, number>() },
    };
    wars.set(cityId, war);
    for (const troop of defendersOf(war)) queue.defenders.push(troop);
    return war;
  };

  /** The holder's people and guards; a sect sends its own. */
  const defendersOf = ({ cityId, measure }: War): Troop[] => {
    const holder = citiesOf(server).get(cityId)?.holder;
    const isSect = server.row('lingdi', cityId)?.type === SECT_CITY;
    const members = (holder?.members ?? []).map(({ rid }) => personOf(server, rid)).filter((one) => one && !one.player);
    const strangers = everybody(server).filter(({ rid, player }) => !player && !guildOf(server, rid));
    const people = [...members, ...strangers].slice(0, isSect ? 4 : 3);
    const guards = Array.from({ length: 4 }, (_, index) =>
      guardTroop(server, GUARDS[(cityId + index) % GUARDS.length]!, measure, isSect ? Share.disciple : Share.guard),
    );
    const range = isSect ? Share.disciple : Share.townsman;
    const troops = people.flatMap((person) => (person ? [personTroop(server, person, measure, range)] : []));
    return [...guards, ...troops].map((troop, index) => ({ ...troop, side: again(troop.side, `d${index}_`, true) }));
  };

  const settleFight = (war: War, record: PushFields<1801>, winner: Troop, loser: Troop) => {
    toWatchers(war, (player) => player.send(1801, record));
    war.kills.set(winner.rid, (war.kills.get(winner.rid) ?? 0) + 1);
    for (const [troop, points] of [
      [winner, Score.won],
      [loser, Score.lost],
    ] as const) {
      const player = personOf(server, troop.rid)?.player;
      if (!player || troop.shown.isShadow) continue;
      earnScore(player, points);
      if (troop === winner) player.send(1805, { type: 1, itemStr: SPOILS });
    }
  };

  const decide = (war: War, attackersWon: boolean) => {
    const { cityId, queue, attacker } = war;
    const city = citiesOf(server).get(cityId);
    const holder = city?.holder;
    const owner = attackersWon ? attacker : holder;
    wars.delete(cityId);
    changeCity(server, cityId, { holder: owner, inFight: false, declaredBy: undefined });
    if (attackersWon) endOrder(server, cityId);
    const { attackers, defenders, fallen } = queue;
    for (const player of war.watchers) {
      const won = attackersWon ? guildOf(server, player.rid) === attacker : false;
      if (won) earnScore(player, Score.city);
      player.send(1522, {
        cityId,
        ownerId: owner?.id ?? '0',
        ownerName: owner?.name ?? '',
        oldOwnerId: holder?.id ?? '0',
        ...{ atkDieNum: fallen.attackers, atkLastNum: attackers.length },
        ...{ defDieNum: fallen.defenders, defLastNum: defenders.length },
      });
      sendMine(player);
    }
  };

  // ---- a player's part

  const warsWith = (rid: string) =>
    [...wars.values()].filter(({ queue }) => [...queue.attackers, ...queue.defenders].some((one) => one.rid === rid));

  const citiesWith = ({ rid }: Player) => warsWith(rid).map(({ cityId }) => cityId);

  const sendMine = (player: Player) => player.send(1105, { myFightCity: citiesWith(player) });

  const secondsTo = (time: number) => Math.max(0, time - server.seconds());

  const show = (player: Player, war: War) => {
    const { queue, cityId } = war;
    const [first, second] = [queue.attackers[0], queue.defenders[0]];
    const waits = queue.record === null && first && second;
    const message: Partial<GC_1521> & { cityId: number; ownerId: string } = {
      cityId,
      ownerId: citiesOf(server).get(cityId)?.holder?.id ?? '0',
      fightCD: secondsTo(pausesOf(player).join),
      inFight: citiesWith(player).includes(cityId),
      scene: queue.lengths,
      countdown: queue.record ? 0 : Math.max(0, Math.ceil((queue.begins - server.now()) / 1000)),
      initdata: waits ? lineUps(first, second) : undefined,
      soloCD: secondsTo(pausesOf(player).solo),
      fightMax: CITIES_AT_ONCE,
      yuanjun: [],
      qixie: [],
    };
    player.send(1521, message as GC_1521);
    if (queue.record) player.send(1801, queue.record);
  };

  const lineUps = ({ side: left }: Troop, { side: right }: Troop) => ({
    attack: left.fighters.map(({ unit }) => unit),
    defense: right.fighters.map(({ unit }) => unit),
    ...{ atkInfo: left.info, defInfo: right.info },
    ...{ guideId: 0, fightOrder: [], atkFirst: true, roleSkills: [] },
  });

  /** Tokens, or ingots when they don't reach. */
  const pay = (player: Player, token: AttrId, [tokens, ingots]: readonly [number, number]): boolean => {
    const price = (row: number) => Number(server.row('jianghuconst', row)?.args ?? 0);
    if (take(player, [{ type: token, id: 0, num: price(tokens) }])) return true;
    return take(player, [{ type: AttrId.YuanBao, id: 0, num: price(ingots) }]);
  };

  /** The war that a request is about. */
  const warAt = (cityId: number) => wars.get(cityId);

  const holds = (player: Player, cityId: number) => {
    const own = guildOf(server, player.rid);
    return own !== undefined && citiesOf(server).get(cityId)?.holder === own;
  };

  /** Some of his guild come along. */
  const bringMates = (player: Player, war: War, attacks: boolean) => {
    const own = guildOf(server, player.rid);
    const mates = (own?.members ?? [])
      .map(({ rid }) => personOf(server, rid))
      .filter((person) => person && !person.player && warsWith(person.rid).length === 0)
      .slice(0, MATES);
    for (const [index, person] of mates.entries()) {
      const come = () => {
        if (!person || wars.get(war.cityId) !== war) return;
        const troop = personTroop(server, person, war.measure, Share.mate);
        war.queue.join(troop, attacks, BEGINS_AFTER);
      };
      setTimeout(come, (index + 1) * MATE_EVERY).unref();
    }
  };

  server.on(1521, (player, { cityId }) => {
    const war = warOf(player, cityId);
    if (!war) return;
    war.watchers.add(player);
    show(player, war);
  });

  server.on(1820, (player, { openId, cityId }) => {
    const war = warAt(cityId);
    const own = guildOf(server, player.rid);
    if (!war || citiesWith(player).includes(cityId)) return;
    if (!own) {
      tell(player, '攻城要有帮会，不然打下来谁看门？');
      return;
    }
    const attacks = !holds(player, cityId);
    if (attacks && war.attacker && war.attacker !== own) {
      tell(player, '别家帮会先到，正在排队。');
      return;
    }
    if (!pay(player, AttrId.JiangHuLing, JOIN)) return;
    const isFirst = war.queue.attackers.length === 0;
    if (attacks) war.attacker = own;
    war.queue.join(playerTroop(player), attacks, BEGINS_AFTER);
    player.send(1820, { openId, cityId, isAtk: attacks });
    sendMine(player);
    if (attacks && isFirst) {
      changeCity(server, cityId, { inFight: true });
      toWatchers(war, (watcher) => show(watcher, war));
      bringMates(player, war, attacks);
    }
  });

  server.on(1821, (player, { openId, cityId, type }) => {
    const war = warAt(cityId);
    if (!war || !pay(player, AttrId.YuanJunLing, AID)) return;
    const attacks = !holds(player, cityId);
    war.queue.join(guardTroop(server, MILITIA, war.measure, Share.aid, player), attacks, BEGINS_AFTER);
    player.send(1821, { openId, cityId, type });
    for (const other of war.watchers) if (other !== player) other.send(1827, { content: `${player.name}召来一队乡勇` });
  });

  server.on(1822, (player, { openId, cityId }) => {
    const war = warAt(cityId);
    if (!war) return;
    if (!war.queue.leave(player.rid)) {
      tell(player, '正在交手，打完再走。');
      return;
    }
    pausesOf(player).join = server.seconds() + JOIN_PAUSE;
    player.send(1822, { openId, cityId });
    player.send(1527, { cityId, cd: JOIN_PAUSE });
    sendMine(player);
  });

  server.on(1823, (player, { cityId }) => {
    const war = warAt(cityId);
    if (!war) return;
    war.listeners.add(player);
    player.send(1803, war.queue.list());
  });

  server.on(1824, (player, { cityId }) => void warAt(cityId)?.listeners.delete(player));

  server.on(1825, (player, { openId, cityId }) => {
    warAt(cityId)?.watchers.delete(player);
    player.send(1825, { openId, cityId });
  });

  // Somebody who waits on the other side is called out.
  server.on(1804, (player, { cityId }) => {
    const war = warAt(cityId);
    const pauses = pausesOf(player);
    if (!war || secondsTo(pauses.solo) > 0) return;
    const attacks = !holds(player, cityId);
    const waiting = (attacks ? war.queue.defenders : war.queue.attackers).filter((one) => !war.queue.isFighting(one));
    const enemy = waiting[Math.floor(server.random() * waiting.length)];
    if (!enemy) {
      tell(player, '对面没有人在排队。');
      return;
    }
    pauses.solo = server.seconds() + SOLO_PAUSE;
    const { won, best, ...played } = fightOut(
      server,
      again(ownSide(player), 'a', true),
      again(enemy.side, 'd', true),
      2,
    );
    const reward = won ? CHALLENGE_SPOILS : '';
    if (won) {
      earnScore(player, Score.challenge);
      player.send(1805, { type: 2, itemStr: reward });
    }
    player.send(1801, {
      ...played,
      result: {
        ...{ id: 0, starNumn: 0, win: won ? 1 : 0, otherKey: '', otherValue: '', reward: [] },
        ...{ bestUse: best?.id ?? '', bestInfo: '' },
      },
      ...{ warType: CHALLENGE, mapid: fieldOf(server, cityId), atkRid: player.rid, defRid: enemy.rid },
      ...{ sysguanQia: 0, roleLevel: player.level, qdlx: 0 },
    });
    player.send(1804, { atkWin: won, soloCd: SOLO_PAUSE });
    if (won) war.queue.fell(enemy);
  });

  // ---- declaration, lists, ranking

  server.on(1523, (player, { cityId }) => {
    const own = guildOf(server, player.rid);
    const city = citiesOf(server).get(cityId);
    if (!own || !city || city.holder === own) return;
    changeCity(server, cityId, { declaredBy: own });
    for (const { rid } of own.members) personOf(server, rid)?.player?.send(1523, { cityId: [cityId] });
  });

  server.on(1524, (player, { cityId }) => {
    const kills = [...(warAt(cityId)?.kills ?? [])].sort(([, a], [, b]) => b - a);
    const entry = (rank: number, rid: string, killNum: number): HaoLingRank | null => {
      const person = personOf(server, rid);
      const guild = guildOf(server, rid);
      return (
        (person && {
          ...{ rank, killNum, name: person.name, qulity: person.quality, lv: person.level },
          ...{ sectName: guild?.name ?? '', sectFlag: guild?.flag ?? 0, headId: person.head, headBox: person.frame },
        }) ??
        null
      );
    };
    const roleRanks = kills.flatMap(([rid, count], index) => entry(index + 1, rid, count) ?? []);
    const guilds = new Map<string, HaoLingRank>();
    for (const one of roleRanks) {
      const known = guilds.get(one.sectName);
      guilds.set(one.sectName, { ...one, killNum: one.killNum + (known?.killNum ?? 0) });
    }
    const sectRanks = [...guilds.values()]
      .sort((a, b) => b.killNum - a.killNum)
      .map((one, i) => ({ ...one, rank: i + 1 }));
    player.send(1524, {
      ...{ roleRanks, sectRanks },
      myRank: roleRanks.find(({ name }) => name === player.name),
      mySectRank: sectRanks.find(({ sectName }) => sectName === guildOf(server, player.rid)?.name),
    });
  });

  server.on(1108, (player) => {
    const armyList = warsWith(player.rid).flatMap(({ cityId, queue }) => {
      const { atkList, defList } = queue.list();
      return [...atkList, ...defList]
        .filter(({ rid }) => rid === player.rid)
        .map(({ status, isShadow }) => ({ cityId, status, isShadow, number: 1 }));
    });
    player.send(1108, { armyList });
  });

  server.on(1110, (player) => {
    const own = guildOf(server, player.rid);
    const running = [...wars.values()].filter(({ queue }) => queue.attackers.length > 0);
    const declared = [...citiesOf(server).values()].filter(({ declaredBy, holder }) => {
      return declaredBy !== undefined && (declaredBy === own || holder === own);
    });
    const time = server.seconds();
    player.send(1110, {
      warList: [
        ...declared.map(({ id, declaredBy }) => {
          const type = declaredBy === own ? 1 : 2;
          return { type, cityId: id, time, sectName: declaredBy?.name ?? '', joinCnt: 0 };
        }),
        ...running.map(({ cityId, attacker }) => {
          return { type: 4, cityId, time, sectName: attacker?.name ?? '', joinCnt: 0 };
        }),
      ],
    });
  });

  onMap(server, (player) => ({ myFightCity: citiesWith(player) }));
}
