/*
 * Lays out the tree's screen of 900 by 1600: a plaque for the chase at the top, the tree in the
 * middle, and a sheet with progress, stock and the two watering buttons at the bottom. The two
 * sprites stand at x 450, the middle of the tree picture (160 + 580 / 2), so that an animation
 * played on them covers the tree.
 */
import { htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { body, mainButton, name, paper, plaque, progressBar, redDot, secondButton } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * The bar is 625 wide and starts at (840 - 621 - 4) / 2 = 107.5, centred on the sheet.
 * JiangHuDaoZei.ts scales the fill with its own 621, so both have to change together.
 */
const BAR = 621;
/**
 * Meant for the whole screen; lb_pro sets its width to 840 after the spread, because it is centred
 * on the narrower sheet.
 */
const CENTRE = { width: 900, align: 'center' } as const;

const ui = layout('uilayer/jianghudaozei/JiangHuDaoZei.scene', 900, 1600, {
  root: sceneFrame('江湖盗贼', 'res/room/whole_orchard.jpg', {
    img_tree: image('res/buyres/tree_01_580x700.png', { x: 160, y: 330, width: 580, height: 700 }),
    spr_eff: sprite({ x: 450, y: 700 }),
    spr_eff2: sprite({ x: 450, y: 700 }),
    _chase: plaque(
      { x: 40, y: 140, width: 820, height: 120 },
      {
        lb_chase: body('', {
          on: 'night',
          x: 34,
          width: 480,
          height: 120,
          valign: 'middle',
          fontSize: 27,
        }),
        btn_click: mainButton('前往', { x: 580, y: 20, width: 210 }),
        qw_red: redDot(790, { y: 12 }),
      },
    ),
    _low: low({
      _sheet: paper(
        { x: 30, y: 1126, width: 840, height: 430 },
        {
          lb_pro: htmlLabel('', { ...CENTRE, width: 840, y: 40, fontSize: 32, color: '#1b2326' }),
          bar: progressBar({ x: (840 - BAR - 4) / 2, y: 100, width: BAR + 4, height: 34 }),
          lb_num: htmlLabel('', { x: 110, y: 160, width: 320, fontSize: 28, color: '#2b3538' }),
          lb_time: htmlLabel('', { x: 430, y: 160, width: 320, align: 'right', fontSize: 28, color: '#2b3538' }),
          btn_free: secondButton('免费浇灌', { x: 110, y: 240 }),
          btn_all: mainButton('全力浇灌', { x: 450, y: 240 }),
          lb_count: htmlLabel('', { x: 450, y: 332, width: 280, align: 'center', fontSize: 30 }),
          _free: name('每日一次', { x: 110, y: 336, width: 280, align: 'center', fontSize: 26 }),
        },
      ),
    }),
  }),
});
export default ui;
export class JiangHuDaoZeiUI extends layoutClass<typeof ui>('uilayer/jianghudaozei/JiangHuDaoZei.scene') {}
