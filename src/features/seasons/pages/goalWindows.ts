/*
 * Opens the windows of milestones and missions, each with a single page. Both use GoalsPage and
 * differ in the goals they give it and in the store they ask.
 */
import { PBsaiji } from '../../../state/season/PBsaiji';
import { milestones } from './milestones';
import { missions } from './missions';
import { PBwulinz } from './PBwulinz';
import { mainTimeText, showSeasonWindow } from './seasonWindow';

export function showMilestones(): void {
  const store = { ask: PBsaiji.reqLiCheng, hears: PBsaiji };
  const page = {
    name: 'SaiJiLiCheng',
    id: 1,
    tab: '里程',
    sign: 'flag',
    store,
    // The page's code is loaded only when make is called; the request is what the page repeats
    // after a goal has ended.
    make: async () => new (await import('./GoalsPage')).GoalsPage(milestones, PBsaiji.reqLiCheng),
  };
  showSeasonWindow({ name: 'SaiJiLiCheng', rules: 88, time: mainTimeText, pages: [page] });
}

export function showMissions(): void {
  const store = { ask: PBwulinz.reqWuLinInfo, hears: PBwulinz };
  const page = {
    name: 'WuLinZItem',
    id: 1,
    tab: '武林',
    sign: 'book',
    store,
    make: async () => new (await import('./GoalsPage')).GoalsPage(missions, PBwulinz.reqWuLinInfo),
  };
  showSeasonWindow({ name: 'WuLinZ', rules: 16, pages: [page] });
}
