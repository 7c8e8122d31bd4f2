/*
 * Leads players through encounters, from the first talk to the reward. Each player has a list of
 * stories, and `person` is where a story stands: 1, then 2, then 3 or 4 who fights, then 5 or 6
 * who ends it. Request 5205 carries the talk, and its last line calls `endTalk`, which moves on,
 * fights or opens a team. Teams are kept for the whole server and hold the leader's own story,
 * which 5208 fights and moves on. `finish` pays and lets new stories begin.
 */
import { SysId } from '../../src/defs/SysId';
import { escapeHtml } from '../../src/engine/text/escapeHtml';
import type { Adventure, AdventureNpc, AdventurePlayerInfo, GC_5206 } from '../../src/proto/gen/types';
import { give } from './bag';
import { FIELDS } from './battlefields';
import { callOut } from './chat';
import { perDay } from './days';
import { developerCommand } from './developer';
import { enemySide, fight, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';
import { type Person, personOf, personOfPlayer, tell, travellersOf } from './people';

const FIGHT = 100;
const LINE_UPS = 493000;
const STRENGTH = 0.6;
/** What a team fights is made for three. */
const TEAM_STRENGTH = 1.6;
const HELP = 0.5;
const COMES_AFTER = 2500;
/** What a player has of a won fight in which he has helped. */
const FOR_HELPERS = '106_0_8000';
/** Runs at once, and what a role that is there from the start has behind it. */
const AT_ONCE = 3;
const FINISHED = [1, 2];

/** Whom one meets in an encounter: the number within it. */
const People = { start: 1, before: 2, firstBranch: 3, after: 5 } as const;

/**
 * Kept for good once begun: a finished story stays in the list, so it doesn't begin a second time
 * by itself.
 */
interface Story {
  readonly id: number;
  /** Number of the one who waits now. */
  person: number;
  /**
   * The line that comes next in the talk, as last told to the client; back to 0 with each new
   * person.
   */
  progress: number;
  /**
   * Picks the person who fights as well as the one who ends the story.
   */
  choice: 1 | 2;
  isFinished: boolean;
}

interface Team {
  readonly id: number;
  /**
   * The same object as in the leader's list, not a copy, so moving it on moves the leader's story.
   */
  readonly story: Story;
  readonly npcId: number;
  /**
   * The leader is always the first. Members may be travellers, who have no `player`.
   */
  members: Person[];
}

const storiesOf = perPlayer((player): Story[] => {
  const behind = player.isVeteran ? FINISHED : [];
  return behind.map((id) => ({ id, person: 0, progress: 0, choice: 1, isFinished: true }));
});

/** The share of all encounters that a player has behind him. */
export function encountersDone(player: Player): number {
  const done = storiesOf(player).filter(({ isFinished }) => isFinished).length;
  return done / player.server.idsOf('qy').length;
}

/** Encounters: talk, a choice, a fight, and how it ends. */
export function encounters(server: GameServer): void {
  const teams = new Map<number, Team>();
  let lastTeam = 0;

  /** Won fights of today in which a player has helped. */
  const helpOf = perDay(() => ({ count: 0 }));

  server.atReset(() => {
    teams.clear();
    lastTeam = 0;
  });

  // Story 7 with person 2 is 702, also the key of the row in `qynpc`.
  const npcId = ({ id, person }: Story) => id * 100 + person;
  // First and last line of a talk: `12_18` gives 12 and 18. Without a row it is a lone 0, and the
  // last line counts as 0 too.
  const linesOf = (npc: number) => (server.row('qynpc', npc)?.dh ?? '').split('_').map(Number);
  const isForTeam = ({ id }: Story) => server.row('qy', id)?.team === '1';

  /** The chain has three tasks: the first talk, the fight, and what comes after. */
  const taskOf = (story: Story): number => {
    if (story.isFinished) return 0;
    // Story 7 gives 701 at the start, 702 for persons 2 to 4, and 703 from 5 on.
    return story.id * 100 + (story.person === People.start ? 1 : story.person < People.after ? 2 : 3);
  };

  const running = (player: Player) => storiesOf(player).filter(({ isFinished }) => !isFinished);

  const showPeople = (player: Player) => {
    const showNpc = running(player).map((story): AdventureNpc => {
      return { adventureId: story.id, npcId: npcId(story), curProgress: story.progress };
    });
    player.send(5203, { showEntrance: showNpc.length, showNpc });
  };

  /** New ones come with the level, a few at a time. */
  const begin = (player: Player, tells: boolean) => {
    const stories = storiesOf(player);
    // Takes those the level allows and the player never had, until three are running: with two
    // running, one more comes. A row without a level is left out.
    const fresh = server
      .idsOf('qy')
      .filter((id) => Number(server.row('qy', id)?.dengj) <= player.level && stories.every((story) => story.id !== id))
      .slice(0, Math.max(0, AT_ONCE - running(player).length));
    for (const id of fresh) stories.push({ id, person: People.start, progress: 0, choice: 1, isFinished: false });
    if (tells && fresh.length > 0) {
      player.send(5204, { popups: fresh.map((adventureId) => ({ adventureId, isFinish: false })) });
    }
    // Sent even when nothing new came, as `finish` relies on it to take the finished person off
    // the list.
    showPeople(player);
  };

  server.afterLogin((player) => begin(player, false));
  server.afterRequest((player, command) => {
    if (command === 1038) begin(player, true);
  });

  server.on(5201, (player) => {
    const adventures = storiesOf(player).map((story): Adventure => {
      return { adventureId: story.id, curMission: taskOf(story), isFinished: story.isFinished };
    });
    player.send(5201, { adventures });
  });

  const moveOn = (player: Player, story: Story, person: number) => {
    // The old person has to go first: his number is reckoned from `person`, which the next line
    // changes.
    player.send(5205, { adventureId: story.id, npcId: npcId(story), progress: 0, isDel: true });
    Object.assign(story, { person, progress: 0 });
    showPeople(player);
  };

  const finish = (player: Player, story: Story) => {
    player.send(5205, { adventureId: story.id, npcId: npcId(story), progress: 0, isDel: true });
    // Has to come before `begin`, which counts the running stories: only then is a place free for
    // a new one.
    story.isFinished = true;
    give(player, parseThings(server.row('qy', story.id)?.reward ?? ''), null);
    player.send(5204, { popups: [{ adventureId: story.id, isFinish: true }] });
    begin(player, true);
  };

  const duel = (player: Player, story: Story, helpers: number): boolean => {
    const own = ownSide(player);
    // Three in a team is meant to be enough: the share is 1.6 for a leader alone, 0.8 with one
    // helper and about 0.53 with two. A story for one player has 0.6.
    const share = isForTeam(story) ? TEAM_STRENGTH / (1 + HELP * helpers * 2) : STRENGTH;
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.market, rewards: [] };
    const { record, won } = fight(player, own, enemySide(server, LINE_UPS + story.id, own, share), rules);
    player.send(1801, record);
    return won;
  };

  // Choice 2 ends with person 6 if there is such a row, otherwise with 5 like choice 1.
  const branchAfter = ({ id, choice }: Story) => {
    const person = People.after + choice - 1;
    return server.row('qynpc', id * 100 + person) ? person : People.after;
  };

  /** The talk with somebody is over. */
  const endTalk = (player: Player, story: Story) => {
    // What is left after the first three cases is person 3 or 4, who fights. A lost duel doesn't
    // move the story, so the same talk can lead to another try.
    const { person } = story;
    if (person === People.start) moveOn(player, story, People.before);
    else if (person >= People.after) finish(player, story);
    else if (person === People.before) {
      // Choice 1 leads to person 3, choice 2 to person 4, or back to 3 if the table has no fourth.
      const branch = People.firstBranch + story.choice - 1;
      moveOn(player, story, server.row('qynpc', story.id * 100 + branch) ? branch : People.firstBranch);
    } else if (isForTeam(story)) openTeam(player, story);
    else if (duel(player, story, 0)) moveOn(player, story, branchAfter(story));
  };

  server.on(5205, (player, { adventureId, npcId: npc, operation }) => {
    const story = running(player).find(({ id }) => id === adventureId);
    // A late request for somebody the story has already left is passed over.
    if (!story || npcId(story) !== npc) return;
    const [line = 0, answer = 0] = operation.split('_').map(Number);
    const [first = 0, last = 0] = linesOf(npc);
    if (line < first || line > last || answer < 1) return;
    if (line === last) {
      // Has to be kept before `endTalk`, which picks the branch by it. Any answer but 2 counts as
      // 1.
      if (story.person === People.before) story.choice = answer === 2 ? 2 : 1;
      endTalk(player, story);
      return;
    }
    story.progress = line + 1;
    player.send(5205, { adventureId, npcId: npc, progress: story.progress, isDel: false });
  });

  /** `encounter 7`: the player stands before the fight of that story. */
  developerCommand(server, 'encounter', (player, id) => {
    const stories = storiesOf(player);
    const known = stories.find((one) => one.id === Number(id));
    const story = known ?? { id: Number(id), person: 0, progress: 0, choice: 1, isFinished: false };
    // Comes before the push, so a number without a row leaves nothing in the player's list.
    if (!server.row('qy', story.id)) return;
    if (!known) stories.push(story);
    Object.assign(story, { person: People.firstBranch, progress: 0, isFinished: false });
    showPeople(player);
    // With person 3 this opens a team or fights at once, without any talk. A finished story runs
    // again.
    endTalk(player, story);
  });

  // ---- teams ----

  const infoOf = ({ rid, power: zl, head: avatar, name, level: lv }: Person, index: number, teamId: number) => {
    return { rid, isLeader: index === 0, zl, avatar, name, lv, teamId } satisfies AdventurePlayerInfo;
  };

  const recordOf = ({ id, story, npcId, members }: Team, player: Player, isFinish = false): GC_5206 => {
    const playerInfos = members.map((member, i) => infoOf(member, i, id));
    // The count of helps is that of the receiver, so each member needs a record of his own.
    return { npcId, playerInfos, teamId: id, adventureId: story.id, todayAssistCnt: helpOf(player).count, isFinish };
  };
  const sendTeam = (team: Team, isFinish = false) => {
    for (const { player } of team.members) player?.send(5206, recordOf(team, player, isFinish));
  };

  // Finds only a team that the player leads, not one he has joined; fighting, calling and breaking
  // up rest on this.
  const teamOf = (player: Player) => [...teams.values()].find(({ members }) => members[0]?.rid === player.rid);

  const openTeam = (player: Player, story: Story) => {
    const old = teamOf(player);
    // A leader has one team at most, so talking to the same person again replaces the old one.
    if (old) teams.delete(old.id);
    const id = ++lastTeam;
    const team = { id, story, npcId: npcId(story), members: [personOfPlayer(player)] };
    teams.set(id, team);
    sendTeam(team);
  };

  const places = () => Number(server.row('const', 607)?.args ?? 1);

  server.on(5206, (player, { teamId }) => {
    const team = teams.get(teamId);
    if (team) player.send(5206, recordOf(team, player));
    else tell(player, '这支队伍已经散了');
  });

  /** The world hears the call, and somebody of the road comes. */
  const call = (player: Player, team: Team) => {
    const link = `<font style='color:#118843;' href='event:qiyuteam_${SysId.QIYU}_${team.id}'>进入组队</font>`;
    // The message is markup, so the name has to be escaped.
    callOut(server, `【奇遇】[${escapeHtml(player.name)}]欢迎加入队伍（${team.members.length}/${places()}）。${link}`);
    tell(player, '邀请已发送至世界频道，请耐性等候');
    // The team may be gone or full by the time the traveller comes, so both are checked then and
    // not at the call. Each call brings one who isn't in the team yet. The timer doesn't keep the
    // process running.
    setTimeout(() => {
      const free = travellersOf(server).find(({ rid }) => team.members.every((member) => member.rid !== rid));
      const helper = free && personOf(server, free.rid);
      if (!helper || !teams.has(team.id) || team.members.length >= places()) return;
      team.members.push(helper);
      sendTeam(team);
    }, COMES_AFTER).unref();
  };

  // 1 joins, 2 leaves, 3 puts somebody out and 4 calls for help. The leader can't leave or put
  // himself out, as the first member has to stay the leader; he breaks up the team with 5210.
  server.on(5207, (player, { operation, teamId, targetRid }) => {
    const team = teams.get(teamId);
    if (!team) return;
    const isLeader = team.members[0]?.rid === player.rid;
    const isMember = team.members.some(({ rid }) => rid === player.rid);
    if (operation === 4 && isLeader) call(player, team);
    else if (operation === 1 && !isMember && team.members.length < places()) {
      team.members.push(personOfPlayer(player));
      sendTeam(team);
    } else if (operation === 2 && isMember && !isLeader) putOut(team, player.rid);
    else if (operation === 3 && isLeader && targetRid !== player.rid) putOut(team, targetRid);
  });

  const putOut = (team: Team, rid: string) => {
    const gone = team.members.find((member) => member.rid === rid);
    team.members = team.members.filter((member) => member !== gone);
    sendTeam(team);
    // The one who is gone isn't in the team any more, so he gets a copy with himself alone, marked
    // as finished. The team itself isn't touched.
    if (gone?.player) sendTeam({ ...team, members: [gone] }, true);
  };

  const thank = (helper: Player, leader: Player) => {
    const today = helpOf(helper);
    // Compared before counting: with a limit of 3, the first three helps of a day are paid, and
    // later ones are only counted.
    if (today.count < Number(server.row('const', 608)?.args)) give(helper, parseThings(FOR_HELPERS));
    today.count++;
    tell(helper, `多亏有你，${escapeHtml(leader.name)}打赢了。`);
  };

  server.on(5208, (player) => {
    const team = teamOf(player);
    if (!team) return;
    sendTeam(team, true);
    // The team is gone before the fight, won or lost; after a defeat the leader has to open a new
    // one by talking again.
    teams.delete(team.id);
    player.send(5208, {});
    // Travellers count as helpers here too, though only real players are thanked below.
    if (!duel(player, team.story, team.members.length - 1)) return;
    moveOn(player, team.story, branchAfter(team.story));
    for (const { player: helper } of team.members) if (helper && helper !== player) thank(helper, player);
  });

  server.on(5202, (player) => {
    const team = teamOf(player);
    if (team) call(player, team);
  });

  server.on(5209, () => {});

  /** A leader who goes away takes the team with him; he can talk to the same person again. */
  server.on(5210, (player) => {
    const team = teamOf(player);
    if (!team) return;
    teams.delete(team.id);
    for (const { player: other } of team.members) {
      if (other && other !== player) other.send(5206, recordOf(team, other, true));
    }
  });
}
