import { list, sprite } from '../../engine';
import rankRow from './EventRankRow.ui';
import { hint, innerPanel, name, popupFrame, tabButton } from './look';

export const RANKS_SIZE = { width: 840, height: 1260 } as const;

/** The ranking of an event: players and guilds in two tabs, and the own place below. */
/* @__NO_SIDE_EFFECTS__ */
export function eventRanks(title: string) {
  return popupFrame(title, RANKS_SIZE, {
    btn_rankgr: tabButton('个人', { x: 60, y: 96 }),
    btn_rankbh: tabButton('帮会', { x: 222, y: 96 }),
    lb_column: hint('', { x: 256, y: 182 }),
    _award: hint('奖励', { x: 590, y: 182 }),
    lst_cnt: list({ x: 40, y: 216, width: 760, height: 790, cell: rankRow, spaceY: 2 }),
    _own: name('我的名次', { x: 46, y: 1020, fontSize: 26 }),
    _mine: innerPanel({ x: 32, y: 1060, width: 776, height: 152 }),
    sp_my: sprite({ x: 40, y: 1072 }),
  });
}
