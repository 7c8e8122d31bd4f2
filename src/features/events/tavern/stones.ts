/*
 * Works out what is left of a turn and describes the chests won by the day's best score.
 */
import { type Chests, readyChests } from '../../../ui/widgets/Chests';
import { idsOf, rows, setting } from '../../../ui/widgets/rows';
import { PBact231010 as store } from './PBact231010';

/** All stones of a turn before the first answer. */
export const stonesLeft = () => Number(setting('jhxy_const', 4)) - (store.info?.turnShotTimes ?? 0);
export const turnsLeft = () => Number(setting('jhxy_const', 6)) - (store.info?.resetTimes ?? 0);

export const bowlSteps: Chests = {
  ...rows('jhxy_reward', { point: 'ljhs', reward: 'jl' }),
  value: () => store.info?.todayHighScore ?? 0,
  taken: () => store.info?.claimedShotIds ?? [],
  claim: store.reqSJRew,
  bar: 'long',
};

/**
 * True for a chest ready to open, or for a turn left while some chest is unclaimed; after the last
 * claim spare turns no longer count.
 */
export const hasStoneNews = () =>
  readyChests(bowlSteps).length > 0 || (turnsLeft() > 0 && bowlSteps.taken().length < idsOf(bowlSteps).length);
