import { AttrId } from '../../../../../../src/defs/GameEnum';
import type { ContestRankEntityVo, ContestReportVo } from '../../../../../../src/proto/gen/types';
import type { GameServer } from '../../../../core/GameServer';
import { type Player, perPlayer, perServer } from '../../../../core/Player';
import { qualityOf } from '../../../../state/heroes';
import { usualLevel } from '../../../../state/people/travellers';
import { looksOf } from '../../../../state/role';

const PLACES = 400;
const START = 386;
const VETERAN_START = 46;
/** The power of the first, and how much of it each next one has. */
const STRONGEST = 450_000;
const NEXT = 0.99;
const ABOUT = 0.12;

/** Somebody of the road, who only lives here. */
type Stranger = Omit<ContestRankEntityVo, 'sort'>;
export type Holder = Player | Stranger;

interface Climber {
  best: number;
  calledAt: number;
  reports: ContestReportVo[];
  /** Whom he has seen last, by their places. */
  seen: ReadonlyMap<number, Holder>;
}

/** Who holds the places, the same for everybody. */
export const holdersOf = perServer((server): Holder[] => strangers(server));
export const isPlayer = (holder: Holder | undefined): holder is Player => holder !== undefined && 'rid' in holder;

/** Whoever comes for the first time gets the first place from his start on that nobody of the server holds. */
export const climberOf = perPlayer((player): Climber => {
  const holders = holdersOf(player.server);
  const start = player.isVeteran ? VETERAN_START : START;
  const free = holders.findIndex((holder, index) => index >= start - 1 && !isPlayer(holder));
  const place = free < 0 ? holders.length : free;
  holders[place] = player;
  return { best: place + 1, calledAt: player.server.seconds(), reports: [], seen: new Map() };
});

/** The place that a role holds on the ladder. */
export function ringRank(player: Player): number {
  climberOf(player);
  return holdersOf(player.server).indexOf(player) + 1;
}

export function changePlaces(server: GameServer, one: number, other: number): void {
  const holders = holdersOf(server);
  [holders[one - 1], holders[other - 1]] = [holders[other - 1]!, holders[one - 1]!];
}

export const recordOf = (player: Player): ContestRankEntityVo => ({
  sort: ringRank(player),
  roleName: player.name,
  rolePower: String(player.get(AttrId.Power)),
  head: looksOf(player).head,
  npcId: 0,
  quality: qualityOf(player),
  lv: player.level,
});

export function recordAt(server: GameServer, rank: number): ContestRankEntityVo {
  const holder = holdersOf(server)[rank - 1]!;
  return isPlayer(holder) ? recordOf(holder) : { sort: rank, ...holder };
}

function strangers(server: GameServer): Stranger[] {
  const heads = server.idsOf('toux');
  const zhanl = (id: number) => server.number('battleout', id, 'zhanl');
  const others = server.idsOf('wanans').map((floor) => Number(server.row('wanans', floor)?.xingji));
  // Who comes back stronger has another name behind the dot.
  const nameOf = (id: number) => server.row('battleout', id)?.name?.split('·')[0] ?? '';
  const here = new Set<string>();
  return Array.from({ length: PLACES }, (_, index) => {
    const power = Math.round(STRONGEST * NEXT ** index);
    // Some places are held by people of the tower who are about as strong as their neighbours, one by each.
    const fits = (id: number) => Math.abs(zhanl(id) / power - 1) < ABOUT && !here.has(nameOf(id));
    const npcId = index % 3 === 0 ? (others.find(fits) ?? 0) : 0;
    if (npcId) here.add(nameOf(npcId));
    return {
      roleName: server.randomName(),
      rolePower: String(npcId ? zhanl(npcId) : power),
      head: heads[(index * 7) % heads.length] ?? 0,
      npcId,
      quality: Math.max(2, 6 - Math.floor(index / 12)),
      lv: usualLevel(power),
    };
  });
}
