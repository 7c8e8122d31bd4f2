import { SysId } from '../../../../../src/defs/SysId';
import type { AdventureNpc } from '../../../../../src/proto/gen/types';
import { type Player, perPlayer } from '../../../core/Player';
import { FIELDS, fieldOfScene } from '../../../kits/battle/battlefields';
import { enemySide, fight, ownSide } from '../../../kits/battle/fight';
import { give, times } from '../../../state/bag';
import { hasIcon } from '../../../state/icons';
import { parseThings } from '../../../state/items';

const FIGHT = 100;
const LINE_UPS = 493000;
const STRENGTH = 0.6;
/** What a team fights is made for three. */
const TEAM_STRENGTH = 1.6;
const HELP = 0.5;
/** Runs at once, and what a role that is there from the start has behind it. */
const AT_ONCE = 3;
const FINISHED = [1, 2];

const STREET = fieldOfScene(204);
/** Where each story has its fight. */
const GROUNDS: Readonly<Record<number, number>> = {
  1: STREET,
  2: FIELDS.inn,
  3: FIELDS.bamboo,
  4: STREET,
  5: FIELDS.market,
  6: FIELDS.harbour,
  7: FIELDS.ferry,
  8: FIELDS.inn,
};

/** Whom one meets in an encounter: the number within it. */
export const People = { start: 1, before: 2, firstBranch: 3, after: 5 } as const;

export interface Story {
  readonly id: number;
  /** Number of the one who waits now. */
  person: number;
  progress: number;
  choice: 1 | 2;
  isFinished: boolean;
}

export const storiesOf = perPlayer((player): Story[] => {
  const behind = player.isVeteran ? FINISHED : [];
  return behind.map((id) => ({ id, person: 0, progress: 0, choice: 1, isFinished: true }));
});

/** The share of all encounters that a player has behind him. */
export function encountersDone(player: Player): number {
  const done = storiesOf(player).filter(({ isFinished }) => isFinished).length;
  return done / player.server.idsOf('qy').length;
}

export const npcId = ({ id, person }: Story): number => id * 100 + person;

export const isForTeam = ({ server }: Player, { id }: Story): boolean => server.row('qy', id)?.team === '1';

export const running = (player: Player): Story[] => storiesOf(player).filter(({ isFinished }) => !isFinished);

export function showPeople(player: Player): void {
  const showNpc = running(player).map((story): AdventureNpc => {
    return { adventureId: story.id, npcId: npcId(story), curProgress: story.progress };
  });
  player.send(5203, { showEntrance: showNpc.length, showNpc });
}

/** New ones come with the level, a few at a time. */
export function begin(player: Player, tells: boolean): void {
  const { server } = player;
  const stories = storiesOf(player);
  const fresh = server
    .idsOf('qy')
    .filter((id) => Number(server.row('qy', id)?.dengj) <= player.level && stories.every((story) => story.id !== id))
    .slice(0, Math.max(0, AT_ONCE - running(player).length));
  for (const id of fresh) stories.push({ id, person: People.start, progress: 0, choice: 1, isFinished: false });
  if (tells && fresh.length > 0) {
    player.send(5204, { popups: fresh.map((adventureId) => ({ adventureId, isFinish: false })) });
  }
  showPeople(player);
}

const leave = (player: Player, story: Story): void =>
  player.send(5205, { adventureId: story.id, npcId: npcId(story), progress: 0, isDel: true });

export function moveOn(player: Player, story: Story, person: number): void {
  leave(player, story);
  Object.assign(story, { person, progress: 0 });
  showPeople(player);
}

export function finish(player: Player, story: Story): void {
  leave(player, story);
  story.isFinished = true;
  const presents = hasIcon(player, SysId.ACTIVITY_QIYUFANBEI) ? 2 : 1;
  give(player, times(parseThings(player.server.row('qy', story.id)?.reward ?? ''), presents), null);
  player.send(5204, { popups: [{ adventureId: story.id, isFinish: true }] });
  begin(player, true);
}

/** Of two people of whom the choice decides, the second may be missing: then it is always the first. */
export function branch({ server }: Player, { id, choice }: Story, first: number): number {
  const person = first + choice - 1;
  return server.row('qynpc', id * 100 + person) ? person : first;
}

/** The fight of the story. Who wins it meets the next one. */
export function duel(player: Player, story: Story, helpers: number): boolean {
  const own = ownSide(player);
  const share = isForTeam(player, story) ? TEAM_STRENGTH / (1 + HELP * helpers * 2) : STRENGTH;
  const rules = { warType: FIGHT, stage: 0, map: GROUNDS[story.id] ?? FIELDS.market, rewards: [] };
  const { record, won } = fight(player, own, enemySide(player.server, LINE_UPS + story.id, own, share), rules);
  player.send(1801, record);
  if (won) moveOn(player, story, branch(player, story, People.after));
  return won;
}
