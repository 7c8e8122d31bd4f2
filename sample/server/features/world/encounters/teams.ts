import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { AdventurePlayerInfo, GC_5206 } from '../../../../../src/proto/gen/types';
import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, perServer, tell } from '../../../core/Player';
import { parseThings } from '../../../state/items';
import { titleOf } from '../../../state/offerDots';
import { callOut } from '../../../state/people/cries';
import { bring } from '../../../state/people/mail';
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
const GONE = '这支队伍已经散了';
/** What a member asks of his team. */
const Wish = { join: 1, leave: 2, putOut: 3, call: 4 } as const;

interface Team {
  readonly id: number;
  readonly story: Story;
  readonly npcId: number;
  /** Who leads it comes first. */
  members: Person[];
}

const teamsOf = perServer(() => ({ open: new Map<number, Team>(), last: 0 }));
/** A window shows one team at a time. Members may have closed it, and others may look in. */
const lookedAt = perPlayer((): { team?: Team | undefined } => ({}));
/** Won fights of today in which a player has helped. */
const helpOf = perDay(() => ({ count: 0 }));

function recordOf({ id, story, npcId, members }: Team, player: Player, isFinish: boolean): GC_5206 {
  const playerInfos = members.map(({ rid, power: zl, head: avatar, name, level: lv }, i): AdventurePlayerInfo => {
    return { rid, isLeader: i === 0, zl, avatar, name, lv, teamId: id };
  });
  return { npcId, playerInfos, teamId: id, adventureId: story.id, todayAssistCnt: helpOf(player).count, isFinish };
}

const playersOf = ({ members }: Team): Player[] => members.flatMap(({ player }) => player ?? []);
const lookersAt = (server: GameServer, team: Team): Player[] =>
  server.online.filter((player) => lookedAt(player).team === team);

function sendTeam(server: GameServer, team: Team): void {
  for (const player of lookersAt(server, team)) player.send(5206, recordOf(team, player, false));
}

/** It is over for them: their windows close, and they hear why. */
function leadOut(team: Team, players: Iterable<Player>, why = ''): void {
  for (const player of players) {
    const view = lookedAt(player);
    if (view.team === team) {
      view.team = undefined;
      player.send(5206, recordOf(team, player, true));
    }
    if (why) tell(player, why);
  }
}

const teamLedBy = ({ server, rid }: Player): Team | undefined =>
  [...teamsOf(server).open.values()].find(({ members }) => members[0]?.rid === rid);

/** A leader who goes away takes his team with him. */
function breakUp(leader: Player): void {
  const team = teamLedBy(leader);
  if (!team) return;
  const { server } = leader;
  teamsOf(server).open.delete(team.id);
  const others = new Set([...playersOf(team), ...lookersAt(server, team)]);
  others.delete(leader);
  leadOut(team, others, GONE);
}

/** A player gathers people for the fight of his story. */
export function openTeam(player: Player, story: Story): void {
  const teams = teamsOf(player.server);
  breakUp(player);
  const members = [personOfPlayer(player)];
  const team = { id: ++teams.last, story, npcId: npcId(story), members };
  teams.open.set(team.id, team);
  lookedAt(player).team = team;
  sendTeam(player.server, team);
}

function putOut(server: GameServer, team: Team, rid: string, why?: string): void {
  const gone = team.members.find((member) => member.rid === rid);
  team.members = team.members.filter((member) => member !== gone);
  if (gone?.player) leadOut(team, [gone.player], why);
  sendTeam(server, team);
}

function thank(helper: Player, leader: Player): void {
  const { server } = helper;
  const today = helpOf(helper);
  const rewarded = Number(server.setting(REWARDED_HELPS));
  if (today.count < rewarded) bring(helper, titleOf(server, SysId.QIYU), parseThings(FOR_HELPERS));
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
      sendTeam(server, team);
    }, COMES_AFTER).unref();
  };

  const join = (player: Player, team: Team): void => {
    if (isFull(team)) {
      tell(player, '这支队伍已经满了');
      return;
    }
    team.members.push(personOfPlayer(player));
    sendTeam(server, team);
  };

  server.on(5202, (player) => {
    const team = teamLedBy(player);
    if (team) call(player, team);
  });

  /** Whoever still sees it is led out. */
  const tellGone = (player: Player, teamId: number): void => {
    tell(player, GONE);
    player.send(5206, { npcId: 0, playerInfos: [], teamId, adventureId: 0, todayAssistCnt: 0, isFinish: true });
  };

  server.on(5206, (player, { teamId }) => {
    const team = teamsOf(server).open.get(teamId);
    if (!team) {
      tellGone(player, teamId);
      return;
    }
    lookedAt(player).team = team;
    player.send(5206, recordOf(team, player, false));
  });

  server.on(5207, (player, { operation, teamId, targetRid }) => {
    const team = teamsOf(server).open.get(teamId);
    if (!team) {
      tellGone(player, teamId);
      return;
    }
    lookedAt(player).team = team;
    const isLeader = team.members[0]?.rid === player.rid;
    const isMember = team.members.some(({ rid }) => rid === player.rid);
    if (operation === Wish.call && isLeader) call(player, team);
    else if (operation === Wish.join && !isMember) join(player, team);
    else if (operation === Wish.leave && isMember && !isLeader) putOut(server, team, player.rid);
    else if (operation === Wish.putOut && isLeader && targetRid !== player.rid) {
      putOut(server, team, targetRid, `${escapeHtml(player.name)}请你先回去，这一回不用你了。`);
    }
  });

  server.on(5208, (player) => {
    const team = teamLedBy(player);
    if (!team) return;
    const helpers = playersOf(team).slice(1);
    const guests = lookersAt(server, team).filter((one) => one !== player && !helpers.includes(one));
    const name = escapeHtml(player.name);
    leadOut(team, [player]);
    leadOut(team, helpers, `${name}动手了，你在后面压阵。`);
    leadOut(team, guests, `${name}已经动手了，下回早些来。`);
    teamsOf(server).open.delete(team.id);
    player.send(5208, {});
    const won = duel(player, team.story, team.members.length - 1);
    setTimeout(() => {
      for (const helper of helpers) {
        if (won) thank(helper, player);
        else tell(helper, `${name}没打赢，说改天再请你。`);
      }
    }, WATCHED).unref();
  });

  server.on(5209, () => {});

  // The leader can talk to the same person again.
  server.on(5210, (player) => {
    lookedAt(player).team = undefined;
    breakUp(player);
  });

  // His helpers still wait, though he has begun with an empty screen.
  server.afterLogin((player) => {
    const team = teamLedBy(player);
    if (team) player.send(5206, recordOf(team, player, false));
  });
  server.afterLogout((player) => {
    setTimeout(() => {
      if (!player.connection) breakUp(player);
    }, GONE_AFTER).unref();
  });
}
