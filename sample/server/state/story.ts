import type { ChapterSweep, MissionVo } from '../../../src/proto';
import { Added } from '../core/Added';
import type { GameServer } from '../core/GameServer';
import { type Player, perPlayer } from '../core/Player';

/** Where the roles begin who have long been on the road. */
const VETERAN_STAGE = 6005;
/** The last row of its story. */
const VETERAN_STORY = 6_005_511;

/** How far a role has come in the campaign. */
export const progressOf = perPlayer(({ isVeteran }) => ({
  pass: isVeteran ? VETERAN_STAGE : 0,
  rewards: [] as number[],
  // Veterans have seen the stories up to where they stand.
  plotId: isVeteran ? VETERAN_STORY : 0,
  shuiGe: 0,
  sweepDatas: [] as ChapterSweep[],
  missions: [] as MissionVo[],
  maxId: isVeteran ? 6 : 0,
  ygRew: [] as number[],
}));

type Follow = (player: Player, stage: number) => void;
const followers = new Added<Follow>();

/** Runs whenever somebody has passed a stage. */
export function afterStage(server: GameServer, follow: Follow): void {
  followers.add(server, follow);
}

export function tellPassed(player: Player, stage: number): void {
  for (const follow of followers.of(player.server)) follow(player, stage);
}

/** The last stage that a role has passed. */
export const passedStage = (player: Player): number => progressOf(player).pass;
