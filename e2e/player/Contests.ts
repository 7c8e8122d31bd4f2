import { vi } from 'vitest';
import type { GameServer } from '../../sample/server/core/GameServer';
import { SysId } from '../../src/defs/SysId';
import type { MailInfo } from '../../src/proto/gen/types';
import type { DailyLife } from './DailyLife';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
/** Whoever loses, or has caught nothing, tries again so often. */
const TRIES = 16;

/** A row of table `mail`, and the letter's first word when others use the row, too. */
export type Letter = readonly [row: number, word?: string];
export const fits =
  ([row, word]: Letter) =>
  ({ mailSysId, params }: MailInfo): boolean =>
    mailSysId === row && (word === undefined || params[0] === word);

export interface Contest {
  readonly name: string;
  /** What a player has won so far, as he is told. */
  standing(life: DailyLife): number;
  /** One try at it. */
  play(life: DailyLife): void;
  /** What comes when it is over. */
  readonly letter: Letter;
  /** It is over after so many milliseconds. */
  readonly lasts: number;
  /** Below this standing places pay nothing. */
  readonly enough?: number;
}

const CITY = 30;
const ENTRANTS = 100;

interface Spot {
  readonly posX: number;
  readonly posY: number;
}
const between = (a: Spot, b: Spot) => Math.hypot(a.posX - b.posX, a.posY - b.posY);
/** One is as near to a guard as that before one fights him. */
const REACH = 200;
/** With the others' turns it is long enough to get one's breath back. */
const REST = 6 * SECOND;

/** Goes to the nearest guard, or fights him when he is near. */
function attackGuard<Guard extends Spot>(
  me: Spot,
  guards: readonly Guard[],
  walk: (route: string) => void,
  fight: (guard: Guard) => void,
): void {
  const guard = [...guards].sort((a, b) => between(a, me) - between(b, me))[0];
  if (guard && between(guard, me) > REACH) walk(`${me.posX}_${me.posY},${guard.posX}_${guard.posY}`);
  else if (guard) fight(guard);
  vi.advanceTimersByTime(REST);
}

/** Who has fought in a war is paid, though he may have lost. */
const fought = new Set<DailyLife>();

function meetGuard(life: DailyLife, attack: () => void): void {
  const before = life.client.all(1801).length;
  attack();
  if (life.client.all(1801).length > before) fought.add(life);
}

function hasWonDuel({ client, player }: DailyLife): boolean {
  return client.all(5515).some(({ atkRid, atkWin }) => atkWin === (atkRid === player.rid));
}

export const CONTESTS: readonly Contest[] = [
  {
    name: 'the ladder of the season',
    letter: [197, '应季会武'],
    lasts: 28 * DAY,
    standing({ client }) {
      client.send(3841, {});
      return client.last(3841)!.score;
    },
    play({ client }) {
      const [weakest] = client.last(3841)!.playerInfos;
      client.send(3849, { targetRid: weakest?.rid ?? '', targetNpcId: weakest?.npcId ?? 0, isBuy: true });
    },
  },
  {
    name: 'the peak duel',
    letter: [197, '武道巅峰'],
    lasts: 28 * DAY,
    standing({ client }) {
      client.send(4551, {});
      const { partId, star } = client.last(4551)!;
      return 10 * (partId - 1) + star;
    },
    play({ client }) {
      // A month of duels lies behind him.
      client.send(1, { gmStr: 'duel 7 60' });
      for (let pos = 1; pos <= 6; pos++) client.send(4552, { pos, xiaKe: 31000 + pos });
      client.send(4557, {});
      vi.advanceTimersByTime(8 * SECOND);
    },
  },
  {
    name: 'the stairs of the week',
    letter: [172],
    lasts: 7 * DAY,
    enough: 5,
    standing({ client }) {
      client.send(5561, {});
      return client.last(5561)!.pass;
    },
    play: ({ client }) => client.send(5562, {}),
  },
  {
    name: 'the ring',
    letter: [185],
    lasts: DAY,
    standing({ client }) {
      client.send(3701, {});
      return client.last(3701)!.dayWin;
    },
    play: ({ client }) => client.send(3704, { sort: client.last(3701)!.fightList.at(-1)!.sort }),
  },
  {
    name: 'the water',
    letter: [186],
    lasts: DAY,
    enough: 100,
    standing({ client }) {
      client.send(3321, {});
      return client.last(3321)!.myPersonalInfo?.score ?? 0;
    },
    play({ client, server }) {
      server.turnClock(10 * MINUTE);
      client.send(3326, {});
    },
  },
  {
    name: 'the leader on his stage',
    letter: [23],
    lasts: 30 * MINUTE,
    standing({ client }) {
      client.send(3911, {});
      return client.last(3911)!.rankInfo?.myScore ?? 0;
    },
    play: ({ client }) => client.send(3917, {}),
  },
  {
    name: 'the quiz',
    letter: [187],
    lasts: 4 * MINUTE,
    standing({ client }) {
      client.send(5105, {});
      return client.last(5105)!.myRank?.point ?? 0;
    },
    play({ client, server }) {
      client.send(5101, {});
      vi.advanceTimersByTime(12 * SECOND);
      const { id = 0 } = client.last(5104) ?? {};
      client.send(5102, { chose: server.row('jtanswer', id)?.panduan === '1' ? 0 : 1 });
      vi.advanceTimersByTime(14 * SECOND);
    },
  },
  {
    name: 'the battle of the camps',
    letter: [194, '决战之夜'],
    lasts: 5 * MINUTE,
    standing({ client }) {
      client.send(1457, {});
      return client.last(1457)!.myRank?.score ?? 0;
    },
    play({ client }) {
      client.send(1450, {});
      vi.advanceTimersByTime(50 * SECOND);
      client.send(1458, {});
    },
  },
  {
    name: 'the wulin',
    letter: [192],
    lasts: 15 * MINUTE,
    standing({ client }) {
      client.send(1673, {});
      return client.last(1673)!.myRank?.score ?? 0;
    },
    play({ client }) {
      client.send(1670, {});
      const { cityList, groupId } = client.last(1670)!;
      const held = cityList.find((city) => city.groupId === groupId && city.cityId !== groupId)!;
      client.send(1681, { cityId: held.cityId, up: true });
      vi.advanceTimersByTime(MINUTE);
    },
  },
  {
    name: 'the war of the guilds',
    letter: [192],
    lasts: 5 * MINUTE,
    standing(life) {
      const { client, player } = life;
      client.send(5051, {});
      const { score } = client.last(5051)!.players.find(({ rid }) => rid === player.rid)!;
      return Math.max(score, Number(fought.has(life)));
    },
    play(life) {
      const { client, player } = life;
      const { players, npcs } = client.last(5051)!;
      attackGuard(
        players.find(({ rid }) => rid === player.rid)!,
        npcs,
        (route) => client.send(5054, { route }),
        ({ uid }) => meetGuard(life, () => client.send(5060, { npcUid: uid })),
      );
      client.send(5062, {});
    },
  },
  {
    name: 'the war over the big city',
    letter: [192],
    lasts: 10 * MINUTE,
    // Only the guilds' points are told.
    standing(life) {
      life.client.send(5504, {});
      const hasFought = fought.has(life) || hasWonDuel(life);
      return hasFought && life.client.last(5504)!.bsRankInfos.length > 0 ? 1 : 0;
    },
    play(life) {
      const { client, player } = life;
      client.send(1260, { openId: SysId.JIANGHU_BIG_WAR });
      attackGuard(
        client.last(1260)!.players.find(({ rid }) => rid === player.rid)!,
        client.last(5503)!.bsNpcInfo,
        (route) => client.send(1262, { route }),
        ({ uId }) => meetGuard(life, () => client.send(5509, { npcUId: uId })),
      );
      client.send(1264, {});
    },
  },
  {
    name: 'the day of wars',
    letter: [190],
    lasts: DAY,
    standing({ client }) {
      client.send(1107, {});
      return client.last(1107)!.myRank?.zhangong ?? 0;
    },
    play({ client }) {
      // A long day of wars lies behind him.
      client.send(1, { gmStr: 'merit 900' });
      client.send(1521, { cityId: CITY });
      client.send(1820, { openId: SysId.JIANGHU_MENPAIZHAN, cityId: CITY, isAtk: true });
      vi.advanceTimersByTime(2 * MINUTE);
    },
  },
  {
    name: 'the tournament',
    letter: [171],
    lasts: HOUR,
    // Those fight who hold one of the best places of the ring.
    standing({ client }) {
      const { contestRank = 0 } = client.last(3881) ?? {};
      return contestRank > 0 && contestRank <= ENTRANTS ? 1 : 0;
    },
    play({ client, server }) {
      client.send(3881, {});
      // It has been announced, and begins soon.
      if (!client.last(3881)) server.turnClock(MINUTE);
    },
  },
];

/** All take part by turns, until everybody has won enough. */
export function takePart(lives: readonly DailyLife[], { standing, play, enough = 1 }: Contest): void {
  for (let tries = 0; tries < TRIES; tries++) {
    for (const life of lives) if (standing(life) < enough) play(life);
  }
}

/** Contests of an evening go on by timers, longer ones by the clock. */
export function passOver(server: GameServer, { lasts }: Contest): void {
  fought.clear();
  if (lasts < HOUR) vi.advanceTimersByTime(lasts);
  else server.turnClock(lasts);
}
