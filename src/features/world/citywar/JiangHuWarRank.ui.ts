/*
 * Titles the shared ranks layout and takes its size from RANKS_SIZE, so scene and content are
 * measured alike.
 */
import { layout, layoutClass } from '../../../engine';
import { eventRanks, RANKS_SIZE } from '../../../ui/widgets/EventRanks.ui';

const { width, height } = RANKS_SIZE;
const ui = layout('uilayer/jianghu/war/JiangHuWarRank.scene', width, height, { root: eventRanks('号令排行') });
export default ui;
export class JiangHuWarRankUI extends layoutClass<typeof ui>('uilayer/jianghu/war/JiangHuWarRank.scene') {}
