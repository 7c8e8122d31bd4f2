/*
 * Lays out the popup for one bandit on a sheet of 760 by 1060, from his figure and health at the
 * top to the possible drops and the chase button at the bottom. The type of the layout becomes the
 * base class below, so renaming a part here changes the fields that a window sees.
 */
import { htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { body, innerPanel, mainButton, name, popupFrame, progressBar } from '../../../ui/widgets/look';

const WIDTH = 760;
/**
 * The progress bar is built 4 wider than this, 625, and starts at (760 - 621 - 4) / 2 = 67.5,
 * which centres it.
 */
const BAR = 621;
const CENTRE = { width: WIDTH, align: 'center' } as const;

const ui = layout('uilayer/jianghudaozei/JiangHuDZBoss.scene', WIDTH, 1060, {
  root: popupFrame(
    '',
    { width: WIDTH, height: 1060 },
    {
      img_title: image('', { x: WIDTH / 2 - 110, y: 10, width: 220, height: 50 }),
      img_figure: sprite({ x: 160, y: 330 }),
      lb_name: name('', { x: 300, y: 136, width: 410, fontSize: 38 }),
      lb_taunt: body('', { x: 300, y: 200, width: 410, height: 80, wordWrap: true, fontSize: 26 }),
      _hp: body('气血', { x: 300, y: 288, width: 80 }),
      lb_hp: name('', { x: 380, y: 284, width: 330 }),
      bar: progressBar({ x: (WIDTH - BAR - 4) / 2, y: 356, width: BAR + 4, height: 30 }, 'red'),
      _lineup: innerPanel({ x: 34, y: 410, width: WIDTH - 68, height: 340 }),
      spr_npc: sprite({ x: 70, y: 430 }),
      _drops: name('可能得到', { ...CENTRE, y: 766, fontSize: 26 }),
      spr_item: sprite({ x: WIDTH / 2, y: 872 }),
      lb_xh: htmlLabel('', { x: 60, y: 962, width: 270, height: 60, valign: 'middle', fontSize: 28, color: '#2b3538' }),
      btn_click: mainButton('追击', { x: 420, y: 950 }),
    },
  ),
});
export default ui;
export class JiangHuDZBossUI extends layoutClass<typeof ui>('uilayer/jianghudaozei/JiangHuDZBoss.scene') {}
