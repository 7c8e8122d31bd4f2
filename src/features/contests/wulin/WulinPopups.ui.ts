/*
 * Declares the node trees of the ranking, the first greeting, a city row and the list of such
 * rows, and makes from each a class that its view extends. Views reach nodes by the keys given
 * here, so renaming img_camp or btn_yes means changing the view as well. The row comes before the
 * list because the list takes it as its cell.
 */
import { box, image, layout, layoutClass } from '../../../engine';
import { askListFrame } from '../../../ui/widgets/askListFrame.ui';
import { eventRanks, RANKS_SIZE } from '../../../ui/widgets/EventRanks.ui';
import { body, hint, listRow, name, quietButton, secondButton, title } from '../../../ui/widgets/look';

const { width, height } = RANKS_SIZE;
const ranks = layout('uilayer/wulinfenzheng/WulinfzWarScore.scene', width, height, { root: eventRanks('武林排行') });
export class WulinfzWarScoreUI extends layoutClass<typeof ranks>('uilayer/wulinfenzheng/WulinfzWarScore.scene') {}

/**
 * Picture and name of the group start empty and are filled in by the view. box_click is the last
 * child and as large as the whole box, so it lies over the rest and a press anywhere reaches it.
 */
const first = layout('uilayer/wulinfenzheng/WulinFirstEnter.scene', 900, 900, {
  root: box(
    { width: 900, height: 900 },
    {
      _place: image('res/scene/siege_840x560.jpg', { x: 30, y: 120, width: 840, height: 560 }),
      img_camp: image('', { x: 370, y: 250, width: 160, height: 240 }),
      lb_camp: title('', {
        y: 496,
        width: 900,
        align: 'center',
        on: 'night',
        fontSize: 56,
        stroke: 6,
        strokeColor: '#1f323b',
      }),
      _text: name('这一回，你替他们争', {
        y: 582,
        width: 900,
        align: 'center',
        on: 'night',
        stroke: 5,
        strokeColor: '#1f323b',
      }),
      _close: name('点一下继续', { y: 760, width: 900, align: 'center', on: 'night', fontSize: 28 }),
      box_click: box({ width: 900, height: 900 }),
    },
  ),
});
export class WulinFirstEnterUI extends layoutClass<typeof first>('uilayer/wulinfenzheng/WulinFirstEnter.scene') {}

/**
 * The card is 144 high in a row of 152, which leaves 8 between two cards. Both buttons stand at
 * 600, 38, so whoever fills the row must show one and hide the other.
 */
const row = layout('uilayer/wulinfenzheng/WulinDefendItem.scene', 792, 152, {
  _row: listRow({ width: 792, height: 144 }),
  img_city: image('', { x: 16, y: 8, width: 168, height: 126 }),
  lbl_name: name('', { x: 204, y: 26, width: 240, fontSize: 32 }),
  img_manzu: hint('散兵守着', { x: 450, y: 34, width: 140, visible: false }),
  lbl_denNum: body('', { x: 204, y: 82, width: 150, color: '#27693c' }),
  lbl_atkNum: body('', { x: 360, y: 82, width: 150, color: '#a62e24' }),
  btn_yes: secondButton('驻守', { small: true, x: 600, y: 38 }),
  btn_cancle: quietButton('撤下', { small: true, x: 600, y: 38 }),
});
export class WulinDefendItemUI extends layoutClass<typeof row>('uilayer/wulinfenzheng/WulinDefendItem.scene') {}

const defend = layout('uilayer/wulinfenzheng/WulinDefendCity.scene', 900, 1600, {
  root: askListFrame('守城', { place: 'yard', cell: row, empty: '自家还没有城要守' }),
});
export class WulinDefendCityUI extends layoutClass<typeof defend>('uilayer/wulinfenzheng/WulinDefendCity.scene') {}
