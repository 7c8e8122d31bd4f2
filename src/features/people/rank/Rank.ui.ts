/*
 * Lays out the leaderboard page from top to bottom: title picture, three figures, column captions,
 * list and the player's own strip. The figures stand in the order second, first, third from left
 * to right, with the first 38 higher than its neighbours. The unit picture in the strip has no x
 * here, because Rank places it behind the measured value.
 */
import { image, inner, layout, layoutClass, list, sprite } from '../../../engine';
import { hint, innerPanel, mainButton, name, redDot, windowFrame } from '../../../ui/widgets/look';
import type { RankItem } from './RankItem';
import rankCell from './RankItem.ui';
import type { RankPlayerItem } from './RankPlayerItem';
import player from './RankPlayerItem.ui';

/**
 * Top of the paper, from which captions and list are measured: captions at 752, list from 790 to
 * 1400. The paper is 688 high and ends at 1418, just above the strip at 1428. The outer figures'
 * name plates end at 730 as well (214 + 424 + 92), so moving the paper means moving the figures
 * too.
 */
const PAPER_Y = 730;

const ui = layout('uilayer/rank/Rank.scene', 900, 1600, {
  // The title is a picture of four characters; the blanks keep its room between the ornaments.
  root: windowFrame(
    '　　　　',
    {
      img_title: image('', { x: 450, y: 54, height: 64, anchorX: 0.5, anchorY: 0.5 }),
      player2: inner<RankPlayerItem>(player, { x: 22, y: 214 }),
      player3: inner<RankPlayerItem>(player, { x: 608, y: 214 }),
      player1: inner<RankPlayerItem>(player, { x: 315, y: 176 }),
      lb_titleName: hint('', { x: 278, y: PAPER_Y + 22 }),
      lb_titleValue: hint('', { x: 640, y: PAPER_Y + 22, width: 150, align: 'right' }),
      list_rank: list<RankItem>({ x: 40, y: PAPER_Y + 60, width: 820, height: 610, cell: rankCell, spaceY: 4 }),
      _mine: innerPanel(
        { x: 16, y: 1428, width: 868, height: 150 },
        {
          _night: image('res/common/element/vq_plaque.png', { width: 868, height: 150, sliceGrid: '16,16,16,16' }),
          lb_myRank: name('', {
            x: 24,
            height: 146,
            width: 130,
            align: 'center',
            valign: 'middle',
            on: 'night',
            color: '#f0ddac',
            overflow: 'shrink',
          }),
          spr_myHead: sprite({ x: 168, y: 22 }),
          lb_myName: name('', { x: 296, y: 30, on: 'night', width: 280, overflow: 'shrink' }),
          lb_myValue: name('', { x: 296, y: 80, width: 180, on: 'night', fontSize: 27, color: '#f0ddac' }),
          img_myUnit: image('', { y: 78, width: 34, height: 34 }),
          btn_award: mainButton('榜赏', { x: 596, y: 34, width: 240 }),
          img_red: redDot(836, { y: 28 }),
        },
      ),
    },
    { paperY: PAPER_Y, paperHeight: 688, place: 'fame', placeHeight: 700 },
  ),
});
export default ui;
/**
 * Takes its type from ui, so the node names above are the ones Rank can address.
 */
export class RankUI extends layoutClass<typeof ui>('uilayer/rank/Rank.scene') {}
