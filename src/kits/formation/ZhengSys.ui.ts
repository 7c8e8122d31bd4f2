import { fontClip, hbox, htmlLabel, inner, layout, layoutClass, list } from '../../engine';
import { body, hint, name, namedSign, plaque, redDot, secondButton, windowFrame } from '../../ui/widgets/look';

import { upperScene } from '../../ui/widgets/upperScene.ui';
import type { ZhengGenGrid } from './ZhengGenGrid';
import heroCell from './ZhengGenGrid.ui';
import type { ZhengItem } from './ZhengItem';
import slot from './ZhengItem.ui';

const PAPER_Y = 910;
/** Left and top of the slots 1 to 6: the front line stands on the right, the farther ones above. */
const PLACES = [
  [630, 220],
  [480, 400],
  [590, 610],
  [250, 220],
  [90, 400],
  [200, 610],
] as const;
const slotAt = (index: number) => inner<ZhengItem>(slot, { x: PLACES[index]![0], y: PLACES[index]![1] });

/** The place with its six slots, above the paper of a formation's window. */
/* @__NO_SIDE_EFFECTS__ */
export function formationSlots() {
  return {
    // Its ground reaches under the farthest slots.
    _scene: upperScene('res/map/jingjie_zheng.jpg', PAPER_Y + 4, 440),
    item1: slotAt(0),
    item2: slotAt(1),
    item3: slotAt(2),
    item4: slotAt(3),
    item5: slotAt(4),
    item6: slotAt(5),
  };
}

/** The heroes to choose from, four in a row. */
/* @__NO_SIDE_EFFECTS__ */
export function heroList(y: number, height: number) {
  return list<ZhengGenGrid>({ x: 52, y, width: 796, height, cell: heroCell, spaceX: 15, spaceY: 12 });
}

const ui = layout('uilayer/zheng/ZhengSys.scene', 900, 1600, {
  root: windowFrame(
    '布阵',
    {
      ...formationSlots(),
      _power: plaque(
        { x: 20, y: 130, width: 250, height: 56 },
        {
          _row: hbox(
            { x: 20, width: 216, height: 56, space: 8 },
            {
              _caption: body('战力', { on: 'night', height: 56, valign: 'middle' }),
              fcZhanli: fontClip('res/common/number/vq_textnum_04.png', {
                y: 15,
                scaleX: 0.9,
                scaleY: 0.9,
                sheet: '0123456789()*/,.+-abcd',
              }),
            },
          ),
        },
      ),
      imgTip: plaque(
        { x: 540, y: 130, width: 340, height: 56 },
        { laTip: htmlLabel('', { y: 14, width: 340, align: 'center', fontSize: 26, color: '#e9e7dd' }) },
      ),
      btn_tuijian: namedSign('res/common/funcicon/mingdan.png', '阵容推荐', 92, { x: 28, y: 204 }),
      img_tuijianRed: redDot(120, { y: 200 }),
      _count: hbox(
        { x: 44, y: PAPER_Y + 28, width: 560, height: 50, space: 8 },
        {
          _caption: body('上阵', { y: 6 }),
          laNum: name('', { width: 88, fontSize: 32 }),
          _hint: hint('点按上阵或下阵，拖动换位', { y: 8 }),
        },
      ),
      btnOneKey: secondButton('一键上阵', { x: 616, y: PAPER_Y + 22, width: 236, height: 66, labelSize: 28 }),
      listGen: heroList(PAPER_Y + 100, 560),
    },
    // Below the few heroes of a beginner the court goes on; beside the paper it doesn't show.
    { paperY: PAPER_Y, paperHeight: 674, help: true, place: 'town', placeHeight: PAPER_Y - 104 },
  ),
});
export default ui;
export class ZhengSysUI extends layoutClass<typeof ui>('uilayer/zheng/ZhengSys.scene') {}
