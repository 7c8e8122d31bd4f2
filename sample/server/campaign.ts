/*
 * Keeps how far each player has come in the story and answers the messages that fight a stage,
 * claim chapter rewards and note what has been seen. Nearly everything hangs on `pass`: it decides
 * which stage may be fought next, and through that which chapters count as cleared. The whole
 * record goes to the client at login.
 */
import type { ChapterSweep, MissionVo } from '../../src/proto/gen/types';
import { give } from './bag';
import { enemySide, fight, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';

const CAMPAIGN_FIGHT = 3;
const EVERY_REWARD = -1;
const ENEMY_SHARE = 0.6;
/** Where the roles begin who have long been on the road. */
const VETERAN_LEVEL = 30;
/**
 * Roles below level 30 begin with nothing passed; the others go on with the stage that follows
 * this one.
 */
const VETERAN_STAGE = 6005;

const progressOf = perPlayer(({ level }) => ({
  pass: level < VETERAN_LEVEL ? 0 : VETERAN_STAGE,
  rewards: [] as number[],
  plotId: 0,
  shuiGe: 0,
  sweepDatas: [] as ChapterSweep[],
  missions: [] as MissionVo[],
  maxId: level < VETERAN_LEVEL ? 0 : 6,
  ygRew: [] as number[],
}));

/** The last stage that a role has passed. */
export const passedStage = (player: Player): number => progressOf(player).pass;

/** The story campaign: its stages are fought one after the other. */
export function campaign(server: GameServer): void {
  const numberIn = (table: string, id: number, column: string) => Number(server.row(table, id)?.[column] ?? 0);

  // The order comes from column `next`, not from counting ids up. A `pass` of 0 means that nothing
  // is passed yet, so the table's first stage is due.
  const nextStage = (player: Player): number => {
    const { pass } = progressOf(player);
    return pass ? numberIn('trunk_event', pass, 'next') : (server.idsOf('trunk_event')[0] ?? 0);
  };

  /** The last chapter whose every stage is passed. */
  const clearedChapter = (player: Player): number => {
    const { pass } = progressOf(player);
    const chapter = numberIn('trunk_event', pass, 'chapter');
    const next = nextStage(player);
    // If the passed stage and the next one both lie in chapter 3, only 2 is cleared; if the next
    // one opens chapter 4, or there is none, 3 is.
    return next && numberIn('trunk_event', next, 'chapter') === chapter ? chapter - 1 : chapter;
  };

  server.atLogin((player) => ({ trunkData: progressOf(player) }));

  server.on(3742, (player, { id }) => {
    // Only the stage that is due can be fought, so a repeated request for a passed one brings no
    // second reward.
    if (id !== nextStage(player)) return;
    const row = server.row('trunk_event', id);
    const rewards = parseThings(row?.reward ?? '');
    const own = ownSide(player);
    const enemies = enemySide(server, Number(row?.npc), own, ENEMY_SHARE);
    const { record, won } = fight(player, own, enemies, { warType: CAMPAIGN_FIGHT, stage: id, rewards });
    player.send(1801, record);
    if (won) {
      progressOf(player).pass = id;
      give(player, rewards, null);
    }
    // Sent after a defeat as well; the unchanged `pass` then tells the client that the stage is
    // still to be won.
    player.send(3742, { pass: progressOf(player).pass });
  });

  server.on(3745, (player, { id }) => {
    const progress = progressOf(player);
    const open = server
      .idsOf('trunk_chapter')
      .filter((chapter) => chapter <= clearedChapter(player) && !progress.rewards.includes(chapter));
    // An id of -1 claims all open chapters at once; a single id counts only if it is among the
    // open ones.
    const claimed = id === EVERY_REWARD ? open : open.filter((chapter) => chapter === id);
    if (!claimed.length) return;
    // Noted as claimed along with the giving, which keeps these chapters out of `open` the next
    // time.
    progress.rewards.push(...claimed);
    give(
      player,
      claimed.flatMap((chapter) => parseThings(server.row('trunk_chapter', chapter)?.reward ?? '')),
    );
    player.send(3745, { rewards: progress.rewards });
  });

  server.on(3746, (player, { plotId }) => {
    // The larger number stays, so a late or repeated message can't set the story back.
    progressOf(player).plotId = Math.max(progressOf(player).plotId, plotId);
  });

  server.on(4292, (player, { id }) => {
    if (id > clearedChapter(player)) return;
    progressOf(player).maxId = Math.max(progressOf(player).maxId, id);
    player.send(4292, { id: progressOf(player).maxId });
  });
}
