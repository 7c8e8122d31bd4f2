import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { AdventurePlayerInfo, GC_5206 } from '../../../../../src/proto/gen/types';
import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perServer, tell } from '../../../core/Player';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { callOut } from '../../../state/people/cries';
import { type Person, personOf, personOfPlayer } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import { duel, npcId, type Story } from './stories';

const COMES_AFTER = 2500;
/** Somebody whose line has broken is back before. */
const GONE_AFTER = 60_000;
/** The leader sees his fight before his helpers hear how it has ended. */
const WATCHED = 30_000;
/** What a player has of a won fight in which he has helped. */
const FOR_HELPERS = '106_0_8000';
/** Rows of table `const`. */
const PLACES = 607;
const REWARDED_HELPS = 608;
/** What a member asks of his team. */
const Wish = { join: 1, leave: 2, putOut: 3, call: 4 } as const;

interface Team {
  readonly id: number;
  readonly story: Story;
  readonly npcId: number;
  members: Person[];
  /** Who looks at it and doesn't belong to it. */
  readonly guests: Set<Player>;
}

const teamsOf = perServer(() => ({ open: new Map<number, Team>(), last: 0 }));
/** Won fights of today in which a player has helped. */
const helpOf = perDay(() => ({ count: 0 }));

function recordOf({ id, story, npcId, members }: Team, player: Player, isFinish: boolean): GC_5206 {
  const playerInfos = members.map(({ rid, power: zl, head: avatar, name, level: lv }, i): AdventurePlayerInfo => {
    return { rid, isLeader: i === 0, zl, avatar, name, lv, teamId: id };
  });
  return { npcId, playerInfos, teamId: id, adventureId: story.id, todayAssistCnt: helpOf(player).count, isFinish };
}

function sendTeam(team: Team, isFinish = false): void {
  const players = team.members.flatMap(({ player }) => player ?? []);
  for (const player of new Set([...players, ...team.guests])) player.send(5206, recordOf(team, player, isFinish));
}

const teamLedBy = ({ server, rid }: Player): Team | undefined =>
  [...teamsOf(server).open.values()].find(({ members }) => members[0]?.rid === rid);

/** A leader who goes away takes his team with him. */
function breakUp(leader: Player): void {
  const team = teamLedBy(leader);
  if (!team) return;
  teamsOf(leader.server).open.delete(team.id);
  sendTeam({ ...team, members: team.members.slice(1) }, true);
}

/** A player gathers people for the fight of his story. */
export function openTeam(player: Player, story: Story): void {
  const teams = teamsOf(player.server);
  breakUp(player);
  const members = [personOfPlayer(player)];
  const team = { id: ++teams.last, story, npcId: npcId(story), members, guests: new Set<Player>() };
  teams.open.set(team.id, team);
  sendTeam(team);
}

function putOut(team: Team, rid: string): void {
  const gone = team.members.find((member) => member.rid === rid);
  team.members = team.members.filter((member) => member !== gone);
  sendTeam(team);
  if (gone) sendTeam({ ...team, members: [gone], guests: new Set() }, true);
}

function thank(helper: Player, leader: Player): void {
  const today = helpOf(helper);
  const rewarded = Number(helper.server.setting(REWARDED_HELPS));
  if (today.count < rewarded) give(helper, parseThings(FOR_HELPERS));
  today.count++;
  tell(helper, `多亏有你，${escapeHtml(leader.name)}打赢了。`);
}

/** Teams for the fights that are too much for one. */
export function encounterTeams(server: GameServer): void {
  const places = () => Number(server.setting(PLACES));
  const isFull = ({ members }: Team) => members.length >= places();

  /** The world hears the call, and somebody of the road comes. */
  const call = (player: Player, team: Team): void => {
    const link = `<font style='color:#118843;' href='event:qiyuteam_${SysId.QIYU}_${team.id}'>进入组队</font>`;
    callOut(server, `【奇遇】[${escapeHtml(player.name)}]欢迎加入队伍（${team.members.length}/${places()}）。${link}`);
    tell(player, '邀请已发送至世界频道，请耐性等候');
    setTimeout(() => {
      const free = travellersOf(server).find(({ rid }) => team.members.every((member) => member.rid !== rid));
      const helper = free && personOf(server, free.rid);
      if (!helper || !teamsOf(server).open.has(team.id) || isFull(team)) return;
      team.members.push(helper);
      sendTeam(team);
    }, COMES_AFTER).unref();
  };

  const join = (player: Player, team: Team): void => {
    if (isFull(team)) {
      tell(player, '这支队伍已经满了');
      return;
    }
    team.guests.delete(player);
    team.members.push(personOfPlayer(player));
    sendTeam(team);
  };

  server.on(5202, (player) => {
    const team = teamLedBy(player);
    if (team) call(player, team);
  });

  /** Whoever still sees it is led out. */
  const tellGone = (player: Player, teamId: number): void => {
    tell(player, '这支队伍已经散了');
    player.send(5206, { npcId: 0, playerInfos: [], teamId, adventureId: 0, todayAssistCnt: 0, isFinish: true });
  };

  server.on(5206, (player, { teamId }) => {
    const team = teamsOf(server).open.get(teamId);
    if (!team) {
      tellGone(player, teamId);
      return;
    }
    if (team.members.every(({ rid }) => rid !== player.rid)) team.guests.add(player);
    player.send(5206, recordOf(team, player, false));
  });

  server.on(5207, (player, { operation, teamId, targetRid }) => {
    const team = teamsOf(server).open.get(teamId);
    if (!team) {
      tellGone(player, teamId);
      return;
    }
    const isLeader = team.members[0]?.rid === player.rid;
    const isMember = team.members.some(({ rid }) => rid === player.rid);
    if (operation === Wish.call && isLeader) call(player, team);
    else if (operation === Wish.join && !isMember) join(player, team);
    else if (operation === Wish.leave && isMember && !isLeader) putOut(team, player.rid);
    else if (operation === Wish.putOut && isLeader && targetRid !== player.rid) putOut(team, targetRid);
  });

  server.on(5208, (player) => {
    const team = teamLedBy(player);
    if (!team) return;
    sendTeam(team, true);
    teamsOf(server).open.delete(team.id);
    player.send(5208, {});
    const helpers = team.members.flatMap(({ player: helper }) => (helper && helper !== player ? [helper] : []));
    for (const helper of helpers) tell(helper, `${escapeHtml(player.name)}动手了，你在后面压阵。`);
    if (!duel(player, team.story, team.members.length - 1)) return;
    setTimeout(() => {
      for (const helper of helpers) thank(helper, player);
    }, WATCHED).unref();
  });

  server.on(5209, () => {});

  // The leader can talk to the same person again.
  server.on(5210, (player) => {
    for (const { guests } of teamsOf(server).open.values()) guests.delete(player);
    breakUp(player);
  });

  server.afterLogout((player) => {
    setTimeout(() => {
      if (!player.connection) breakUp(player);
    }, GONE_AFTER).unref();
  });
}
