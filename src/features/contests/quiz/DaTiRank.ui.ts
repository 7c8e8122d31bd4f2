/*
 * Declares the ranking window, 840 by 1260, as the shared eventRanks layout with its title.
 */
import { layout, layoutClass } from '../../../engine';
import { eventRanks } from '../../../ui/widgets/EventRanks.ui';

const ui = layout('uilayer/dati/DaTiRank.scene', 840, 1260, { root: eventRanks('问答排行') });
export default ui;
export class DaTiRankUI extends layoutClass<typeof ui>('uilayer/dati/DaTiRank.scene') {}
