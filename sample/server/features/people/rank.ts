/*
 * Ranks everybody, players and travellers alike, and hands out awards for targets that somebody
 * was the first to reach. No ranking is stored: entriesOf builds and sorts a board anew whenever
 * it is asked for. What is kept is the pioneer of each target, shared by the whole server, and the
 * set of awards that each player has claimed. A target is tested only while awards are looked at,
 * so its pioneer is whoever leads at the first look after it was reached. Claims go through the
 * same awardOf that fills the lists, and end by sending the marks again.
 */
import { SysId } from '../../../../src/defs/SysId';
import { create, type RankInfo, type RankRewardInfo } from '../../../../src/proto';
import { sendDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, perServer } from '../../core/Player';
import { give } from '../../state/bag';
import { figureOfRoad } from '../../state/forms';
import { parseThings } from '../../state/items';
import { hasSystem } from '../../state/offerDots';
import { guildOf, guildsOf, leaderOf } from '../../state/people/guilds';
import { everybody, type Person, personOf } from '../../state/people/people';
import { settle, travellersOf } from '../../state/people/travellers';
import { journalPoints } from '../../state/standing';
import { passedStage } from '../../state/story';
import { clearedFloor } from '../../state/tower';
import { worldLevel } from '../../state/worldLevel';

/**
 * Both the number of travellers settled at a reset and the most rows that a board sends.
 */
const ENTRIES = 40;
/**
 * The settled travellers take the ids from 910001 to 910040.
 */
const FIRST_RID = 910_001;
/**
 * Requests name a board by these numbers, and so does the type column of paihangbang.
 */
const Board = { level: 1, power: 2, guild: 3, campaign: 4, tower: 5, journal: 6 } as const;
/** The page of each board. */
const PAGES = new Map<number, SysId>([
  [Board.level, SysId.RANK_LV],
  [Board.power, SysId.RANK_POWER],
  [Board.guild, SysId.RANK_FACTION],
  [Board.campaign, SysId.RANK_TRUNK],
  [Board.tower, SysId.RANK_WANANSI],
  [Board.journal, SysId.RANK_JIANWEN],
]);
/** The level of somebody who has seen everything. */
const HIGHEST = 75;
const CLAIMABLE = 1;
const CLAIMED = 2;

/** The leaderboards, made of what everybody has reached. */
export function rank(server: GameServer): void {
  server.atReset(() => {
    // Counted before the loop, so that the figures go on from the travellers already there: with
    // 10 of them, the new ones take figures 10 to 49.
    const travellers = travellersOf(server).length;
    for (let index = 0; index < ENTRIES; index++) {
      settle(server, {
        rid: String(FIRST_RID + index),
        name: server.randomName(),
        modelId: figureOfRoad(server, travellers + index),
        zizhi: 2 + (index % 5),
        title: index % 9 === 0 ? 1 + (index % 3) : 0,
        touxian: 0,
        jieyiTitle: '',
      });
    }
  });

  /** How far in a row of things somebody of the road has come, by his level. */
  const reachedIn = (table: string, level: number): number => {
    const ids = server.idsOf(table);
    // With 150 rows, level 30 gives floor(150 * 30 / 75) = 60 and so the 60th id. From level 75 on
    // it is the last id, and a level too low for the first row gives 0.
    return ids[Math.min(ids.length, Math.floor((ids.length * level) / HIGHEST)) - 1] ?? 0;
  };
  // Only players have real progress in stages, floors and journal; for travellers it is derived
  // from their level. Guilds don't come through here, as entriesOf takes them from guildEntries.
  const worthOf = ({ player, level, power }: Person, type: number): number => {
    if (type === Board.level) return level;
    if (type === Board.power) return Number(power);
    if (type === Board.campaign) return player ? passedStage(player) : reachedIn('trunk_event', level);
    if (type === Board.tower) return player ? clearedFloor(player) : reachedIn('wanans', level);
    return player ? journalPoints(player).sum : level * 20;
  };

  const entryOf = (person: Person, value: number): RankInfo => {
    const { rid, name, title, badge, head, frame, level, power, quality } = person;
    const looks = { title, touxian: badge, head, headBox: frame, lv: level, power, zizhi: quality };
    return create('RankInfo', { value: String(value), rid, name, ...looks, army: guildOf(server, rid)?.name ?? '' });
  };

  /** A guild stands for itself, with its leader's face. */
  const guildEntries = (): RankInfo[] =>
    guildsOf(server).flatMap((guild) => {
      // A guild whose leader is not found among the people gets no row. The guild's own name is
      // set after the spread, over the one looked up for the leader.
      const leader = personOf(server, leaderOf(guild)?.rid ?? '');
      return leader ? [{ ...entryOf(leader, guild.level), army: guild.name }] : [];
    });

  const entriesOf = (type: number): RankInfo[] => {
    const entries =
      type === Board.guild ? guildEntries() : everybody(server).map((person) => entryOf(person, worthOf(person, type)));
    // Values are strings in the message and must be compared as numbers, or "9" would stand above
    // "10". Whoever has nothing is left out, and equal values keep the order in which they came,
    // each with a rank of its own.
    const placed = entries.filter(({ value }) => Number(value) > 0).sort((a, b) => Number(b.value) - Number(a.value));
    return placed.map((entry, index) => ({ ...entry, rank: index + 1 }));
  };

  const boardFor = (player: Player, type: number): { rankList: RankInfo[]; myRank: RankInfo } => {
    const all = entriesOf(type);
    const guild = guildOf(server, player.rid)?.name;
    // Sought in the whole board before it is cut, so somebody in place 57 still learns his rank.
    // Without a guild the name is undefined, which matches no row, and the answer is the entry
    // with value 0.
    const own = all.find(({ rid, army }) => (type === Board.guild ? army === guild : rid === player.rid));
    const nowhere = create('RankInfo', { rid: player.rid, name: player.name, value: '0' });
    return { rankList: all.slice(0, ENTRIES), myRank: own ?? nowhere };
  };

  /** Who has long been on the road has claimed what others had reached by then. */
  const claimedBy = perPlayer(({ isVeteran }) => {
    // This runs when a player's set is first made, not while rank is being set up, so it may use
    // helpers that are declared further down. Looking also records pioneers. Targets that are
    // reached after that moment stay claimable for veterans too.
    const reached = (id: number) => pioneerOf(id, entriesOf(boardOf(id))[0]) !== undefined;
    return new Set(isVeteran ? server.idsOf('paihangbang').filter(reached) : []);
  });
  // The target of a campaign award is a chapter, while the board counts stages, so the chapter is
  // turned into its last stage. This relies on the ids being in story order.
  const lastStageOf = (chapter: number) =>
    server.idsOf('trunk_event').findLast((id) => server.number('trunk_event', id, 'chapter') === chapter) ?? 0;
  const boardOf = (id: number) => Number(server.row('paihangbang', id)?.type);
  /** Who was the first to reach a target stays so, whoever leads later. */
  const pioneers = perServer(() => new Map<number, RankInfo>());
  // Tests a target and records its pioneer in one go. Without a leader the value becomes NaN,
  // which is not >= anything, so nothing is recorded. The entry is stored as it was then, with the
  // name and guild of that moment.
  const pioneerOf = (id: number, leader: RankInfo | undefined): RankInfo | undefined => {
    const target = server.number('paihangbang', id, 'mubiao');
    const needed = boardOf(id) === Board.campaign ? lastStageOf(target) : target;
    const isNew = !pioneers(server).has(id) && Number(leader?.value) >= needed;
    if (leader && isNew) pioneers(server).set(id, leader);
    return pioneers(server).get(id);
  };
  // State 0 means that nobody has reached the target, 1 that the award waits for this player, 2
  // that he has it. The default leader costs a full ranking, so lists pass in theirs.
  const awardOf = (player: Player, id: number, leader = entriesOf(boardOf(id))[0]): RankRewardInfo => {
    const pioneer = pioneerOf(id, leader);
    return {
      id,
      playerName: pioneer?.name ?? '',
      armyName: pioneer?.army ?? '',
      zizhi: pioneer?.zizhi ?? 0,
      state: pioneer ? (claimedBy(player).has(id) ? CLAIMED : CLAIMABLE) : 0,
    };
  };

  const awardsOf = (player: Player, type: number): RankRewardInfo[] => {
    // The board is ranked once here and its leader shared by all its awards.
    const first = entriesOf(type)[0];
    const ids = server.idsOf('paihangbang').filter((id) => boardOf(id) === type);
    return ids.map((id) => awardOf(player, id, first));
  };
  /** Each board has a mark for its awards, and all of them have one together. */
  const showDots = (player: Player): void => {
    // A board whose page is not open counts 0, and that 0 is sent as well. Thus the mark of RANK
    // is the sum of the open pages alone.
    const counts = [...PAGES].map(([type, page]): [SysId, number] => {
      const awards = hasSystem(player, page) ? awardsOf(player, type) : [];
      return [page, awards.filter(({ state }) => state === CLAIMABLE).length];
    });
    const all = counts.reduce((sum, [, count]) => sum + count, 0);
    for (const [system, count] of [...counts, [SysId.RANK, all] as const]) sendDot(player, system, count);
  };

  server.afterLogin((player) => {
    if (hasSystem(player, SysId.RANK)) showDots(player);
  });

  server.on(3301, (player, { type }) => player.send(3301, { type, ...boardFor(player, type) }));
  server.on(3302, (player) => player.send(3302, { worldLv: worldLevel(server) }));

  server.on(3303, (player, { type }) => {
    // A negative type asks for the awards of all boards in one list.
    const types = type < 0 ? [...PAGES.keys()] : [type];
    player.send(3303, { rewardList: types.flatMap((one) => awardsOf(player, one)) });
  });

  server.on(3304, (player, { id }) => {
    // A second claim finds the state at 2 and ends here without an answer. The id is entered
    // before the answer is built, so that the answer already shows the award as claimed.
    if (awardOf(player, id).state !== CLAIMABLE) return;
    claimedBy(player).add(id);
    give(player, parseThings(server.row('paihangbang', id)?.jiangli ?? ''));
    player.send(3304, { rewardInfo: awardOf(player, id) });
    showDots(player);
  });

  server.on(3305, (player) => {
    const simpleInfos = Object.values(Board).flatMap((type) => {
      // Only the leader of each board is sent, and a board without entries is left out.
      const first = entriesOf(type)[0];
      return first ? [{ ...first, type, armyName: first.army }] : [];
    });
    player.send(3305, { simpleInfos });
  });
}
