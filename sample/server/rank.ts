import { AttrId } from '../../src/defs/GameEnum';
import type { RankInfo, RankRewardInfo } from '../../src/proto/gen/types';
import { give } from './bag';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';
import { looksOf } from './role';

const ENTRIES = 40;
const FIRST_RID = 910_001;
const GUILDS = ['听雨楼', '铁秧庄', '青竹帮', '摆渡会', '扫阶社'];

/** By type: the value of the first place, and how much each next one has less. */
const BOARDS: readonly (readonly [type: number, first: number, step: number])[] = [
  [1, 92, 1],
  [2, 3_268_500, 71_300],
  [3, 12, 1],
  [4, 7004, 0],
  [5, 180, 4],
  [6, 4_620, 105],
];
const OWN_ATTRIBUTES: Readonly<Record<number, AttrId>> = { 1: AttrId.Lv, 2: AttrId.Power };
const CLAIMABLE = 1;
const CLAIMED = 2;

/** The leaderboards: travellers who have come far, and the role among them. */
export function rank(server: GameServer): void {
  const boards = new Map<number, RankInfo[]>();

  server.atReset(() => {
    const heroes = server.idsOf('toux');
    for (const [type, first, step] of BOARDS) {
      const count = type === 3 ? GUILDS.length : ENTRIES;
      boards.set(
        type,
        Array.from({ length: count }, (_, index) => ({
          rank: index + 1,
          value: String(Math.max(1, first - index * step)),
          rid: String(FIRST_RID + index),
          name: server.randomName(),
          title: index < 3 ? index + 1 : 0,
          touxian: 0,
          head: heroes[(index * 7 + type * 3) % heroes.length] ?? 0,
          lv: Math.max(30, 92 - index),
          power: String(3_268_500 - index * 71_300),
          army: GUILDS[index % GUILDS.length]!,
          zizhi: 2 + ((index + type) % 5),
          headBox: 0,
        })),
      );
    }
  });

  /** The board with the role in its place, when the board counts something that a role has. */
  const boardFor = (player: Player, type: number): { rankList: RankInfo[]; myRank?: RankInfo } => {
    const others = boards.get(type) ?? [];
    const attribute = OWN_ATTRIBUTES[type];
    if (attribute === undefined) return { rankList: others };
    const { head, frame, title } = looksOf(player);
    const value = player.get(attribute);
    const mine: RankInfo = {
      rank: 0,
      value: String(value),
      rid: player.rid,
      name: player.name,
      title,
      touxian: 0,
      head,
      lv: player.level,
      power: String(player.get(AttrId.Power)),
      army: '',
      zizhi: 2,
      headBox: frame,
    };
    const sorted = [...others, mine].sort((a, b) => Number(b.value) - Number(a.value));
    const rankList = sorted.map((entry, index) => ({ ...entry, rank: index + 1 })).slice(0, ENTRIES);
    const place = sorted.indexOf(mine) + 1;
    return { rankList, myRank: { ...mine, rank: place } };
  };

  const claimedBy = perPlayer(() => new Set<number>());
  const awardOf = (player: Player, id: number): RankRewardInfo => {
    const row = server.row('paihangbang', id);
    const first = boards.get(Number(row?.type))?.[0];
    const target = Number(row?.mubiao);
    const reached = Number(row?.type) === 4 ? Number(first?.value) >= target * 1000 : Number(first?.value) >= target;
    return {
      id,
      playerName: reached ? (first?.name ?? '') : '',
      armyName: reached ? (first?.army ?? '') : '',
      zizhi: first?.zizhi ?? 0,
      state: reached ? (claimedBy(player).has(id) ? CLAIMED : CLAIMABLE) : 0,
    };
  };

  server.on(3301, (player, { type }) => player.send(3301, { type, ...boardFor(player, type) }));
  server.on(3302, (player) => player.send(3302, { worldLv: 64 }));

  server.on(3303, (player, { type }) => {
    const ids = server
      .idsOf('paihangbang')
      .filter((id) => type < 0 || Number(server.row('paihangbang', id)?.type) === type);
    player.send(3303, { rewardList: ids.map((id) => awardOf(player, id)) });
  });

  server.on(3304, (player, { id }) => {
    if (awardOf(player, id).state !== CLAIMABLE) return;
    claimedBy(player).add(id);
    give(player, parseThings(server.row('paihangbang', id)?.jiangli ?? ''));
    player.send(3304, { rewardInfo: awardOf(player, id) });
  });

  server.on(3305, (player) => {
    const simpleInfos = BOARDS.flatMap(([type]) => {
      const first = boardFor(player, type).rankList[0];
      return first ? [{ ...first, type, armyName: first.army }] : [];
    });
    player.send(3305, { simpleInfos });
  });
}
