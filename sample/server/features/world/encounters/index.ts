/*
 * Starts a player's stories as his level allows and answers what the client sends while he talks
 * them through. The number of the person who waits drives a story: the answer to a last line
 * reaches `endTalk`, which picks the next person, a duel, a team or the end. The stories are
 * shared mutable objects, so a step taken in a fight or a team shows here at once.
 */
import type { Adventure } from '../../../../../src/proto/gen/types';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';
import { countsAmongChallenges } from '../../../kits/challenges';
import {
  begin,
  branch,
  duel,
  encountersDone,
  finish,
  isForTeam,
  moveOn,
  npcId,
  People,
  running,
  type Story,
  showPeople,
  storiesOf,
} from './stories';
import { encounterTeams, openTeam } from './teams';

/** The chain has three tasks: the first talk, the fight, and what comes after. */
function taskOf({ id, person, isFinished }: Story): number {
  if (isFinished) return 0;
  // Story 7 with person 3 or 4 gives 702, and with person 5 it gives 703.
  return id * 100 + (person === People.start ? 1 : person < People.after ? 2 : 3);
}

/** The talk with somebody is over. */
function endTalk(player: Player, story: Story): void {
  const { person } = story;
  if (person === People.start) moveOn(player, story, People.before);
  else if (person === People.before) moveOn(player, story, branch(player, story, People.firstBranch));
  else if (person >= People.after) finish(player, story);
  else if (isForTeam(player, story)) openTeam(player, story);
  else duel(player, story, 0);
}

/** Encounters: talk, a choice, a fight, and how it ends. */
export function encounters(server: GameServer): void {
  countsAmongChallenges(server, (player) => ({ qiyu: encountersDone(player) }));
  encounterTeams(server);

  const met = perPlayer(() => ({ level: 0 }));
  server.afterLogin((player) => {
    met(player).level = player.level;
    begin(player, false);
  });
  // `begin` sends the list of people even when nobody is new, so it runs only after requests that
  // changed the level.
  server.afterRequest((player) => {
    if (met(player).level === player.level) return;
    met(player).level = player.level;
    begin(player, true);
  });

  server.on(5201, (player) => {
    const adventures = storiesOf(player).map((story): Adventure => {
      return { adventureId: story.id, curMission: taskOf(story), isFinished: story.isFinished };
    });
    player.send(5201, { adventures });
  });

  server.on(5205, (player, { adventureId, npcId: npc, operation }) => {
    const story = running(player).find(({ id }) => id === adventureId);
    // The number holds story and person, 702 for person 2 of story 7, so a late answer to somebody
    // already left behind is dropped.
    if (!story || npcId(story) !== npc) return;
    const [line = 0, answer = 0] = operation.split('_').map(Number);
    const [first = 0, last = 0] = (server.row('qynpc', npc)?.dh ?? '').split('_').map(Number);
    if (line < first || line > last || answer < 1) return;
    if (line === last) {
      // The choice must be stored before `endTalk`, because `branch` reads it: 3 + 2 - 1 leads to
      // person 4.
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
    // An id without a row leaves before the push, so no such story joins the player's list.
    if (!server.row('qy', story.id)) return;
    if (!known) stories.push(story);
    Object.assign(story, { person: People.firstBranch, progress: 0, isFinished: false });
    showPeople(player);
    endTalk(player, story);
  });
}
