/*
 * Lays out three popups around a single industry: its details, the levy with the hero who is sent,
 * and the list to pick that hero from. The first two share the picture of the site, built anew for
 * each by a small function, and the third repeats the hero cell defined before it. Only places,
 * fixed words and starting visibility are set here; the empty texts and skins wait for the window
 * code, which finds them by name.
 */
import { box, htmlLabel, image, label, layout, layoutClass, list, sprite } from '../../../../engine';
import {
  body,
  divider,
  headCellNodes,
  helpButton,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  plaque,
  popupFrame,
  quietButton,
  secondButton,
} from '../../../../ui/widgets/look';

const WIDTH = 720;
/**
 * Centres a text across the whole popup. Where it is spread first, later keys may narrow it, as
 * lb_text does with x 50 and width 620.
 */
const CENTRE = { width: WIDTH, align: 'center' } as const;
const INK = '#2b3538';
/**
 * Facts are set 50 apart at a height of 44, each centred in its line, so 6 stay free between two
 * of them.
 */
const FACT = { x: 360, width: 310, height: 44, valign: 'middle', fontSize: 26, color: INK } as const;
const COUNT = { fontSize: 28, height: 44, valign: 'middle', color: INK } as const;

/* @__NO_SIDE_EFFECTS__ */
const picture = () => ({
  _ground: image('res/saiji2/chanye_ground_640x250.jpg', { x: 40, y: 126, width: 640, height: 250 }),
  img_icon: image('', { x: 64, y: 132, width: 260, height: 240 }),
});

/**
 * The boxes box_yet and box_no lie on the same spot, so only one of them may be visible at a time.
 * The sprite sp_good has no size and marks the middle of its panel: 40 + 640 / 2 = 360 across and
 * 644 + 180 / 2 = 734 down. Whatever is put into it has to be arranged around that point, and
 * moving the panel means moving the sprite too.
 */
const info = layout('uilayer/saiji2/chanye/SaijiChanyeCollInfo2.scene', WIDTH, 1020, {
  root: popupFrame(
    '',
    { height: 1020 },
    {
      ...picture(),
      _facts: listRow({ x: 346, y: 140, width: 320, height: 222 }),
      lb_city: htmlLabel('', { ...FACT, y: 152 }),
      lb_output: htmlLabel('', { ...FACT, y: 202 }),
      lb_power: htmlLabel('', { ...FACT, y: 252 }),
      lb_count: htmlLabel('', { ...FACT, y: 302 }),
      lb_text: body('', { ...CENTRE, x: 50, width: 620, y: 396, height: 40, overflow: 'shrink' }),
      box_yet: box(
        { x: 60, y: 452, width: 600, height: 84 },
        {
          _own: name('归你照看', { height: 84, valign: 'middle', color: '#27693c' }),
          btn_drop: quietButton('放弃', { small: true, x: 400, y: 8 }),
        },
      ),
      box_no: box(
        { x: 60, y: 452, width: 600, height: 84 },
        {
          _free: name('有人占着', { height: 84, valign: 'middle' }),
          btn_pk: secondButton('占领', { small: true, x: 400, y: 8 }),
        },
      ),
      _line: divider({ x: 80, y: 556 }),
      _levy: name('征集', { x: 60, y: 590, width: 160 }),
      lbl_collNum: name('', { x: 460, y: 590, width: 200, align: 'right' }),
      _panel: innerPanel({ x: 40, y: 644, width: 640, height: 180 }),
      sp_good: sprite({ x: WIDTH / 2, y: 734 }),
      lb_cost: htmlLabel('', { ...COUNT, x: 60, y: 838, width: 600, align: 'center' }),
      btn_go: mainButton('去征集', { x: 220, y: 896 }),
      img_tip: helpButton({ x: 26, y: 40 }),
    },
  ),
});
/**
 * Found by its path at run time, so a renamed scene has to be renamed in the layout as well.
 */
export class SaijiChanyeCollInfo2UI extends layoutClass<typeof info>(
  'uilayer/saiji2/chanye/SaijiChanyeCollInfo2.scene',
) {}

/**
 * Side of the square for the hero's head. The plus picture is centred in it: 420 + 90 = 510 is
 * also 482 + 28.
 */
const HEAD = 180;

/**
 * Before a levy starts, box_nostart offers two columns, each with its cost above its button;
 * box_process takes the same place with the time left. The window code must show one and hide the
 * other. The order of the nodes matters at the head: sp_hero comes after the plus, so a chosen
 * hero covers it. The touch box reaches down to 146 + 224 = 370, the lower edge of the name plaque
 * at 330 + 40.
 */
const levy = layout('uilayer/saiji2/chanye/SaijiChanyeGoColl2.scene', WIDTH, 990, {
  root: popupFrame(
    '征集',
    { height: 990 },
    {
      ...picture(),
      _who: listRow({ x: 420, y: 146, width: HEAD, height: HEAD }),
      _add: image('res/common/element/vq_add_01.png', { x: 482, y: 208, width: 56, height: 56 }),
      sp_hero: sprite({ x: 420, y: 146 }),
      // The name below calls for the touch, too.
      box_clickHead: box({ x: 410, y: 146, width: 200, height: 224, mouseEnabled: true }),
      _name: plaque({ x: 410, y: 330, width: 200, height: 40 }),
      lb_hero: name('', {
        on: 'night',
        x: 410,
        y: 330,
        width: 200,
        height: 40,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        overflow: 'shrink',
      }),
      lb_name: name('', { ...CENTRE, y: 396, fontSize: 34 }),
      lbl_collNum: body('', { x: 60, y: 462, width: 200, fontSize: 27 }),
      lbl_cost1: body('', { x: 460, y: 462, width: 200, align: 'right', fontSize: 27 }),
      _panel: innerPanel({ x: 40, y: 510, width: 640, height: 190 }),
      sp_good: sprite({ x: WIDTH / 2, y: 605 }),
      lb_bonus: hint('品级越高的侠客，带回来的越多', { ...CENTRE, y: 716 }),
      box_nostart: box(
        { y: 760, width: WIDTH, height: 240 },
        {
          lb_cost: htmlLabel('', { ...COUNT, x: 60, y: 26, width: 280, align: 'center' }),
          btn_ok: mainButton('派去征集', { x: 60, y: 80 }),
          lbl_cost0: htmlLabel('', { ...COUNT, x: 380, y: 26, width: 280, align: 'center' }),
          btn_quick: secondButton('立即完成', { x: 380, y: 80 }),
        },
      ),
      box_process: box(
        { y: 760, width: WIDTH, height: 240 },
        {
          lbl_time: name('', { ...CENTRE, y: 16, fontSize: 42 }),
          btn_quick2: mainButton('', { x: 220, y: 80 }),
        },
      ),
    },
  ),
});
export class SaijiChanyeGoColl2UI extends layoutClass<typeof levy>('uilayer/saiji2/chanye/SaijiChanyeGoColl2.scene') {}

/**
 * The nodes of the common head come first, so the plate, the job and the mask lie above them. The
 * job picture sits inside the plate with a margin of 4 on each side. The mask covers the full head
 * of 150 and, like img_my, stays hidden until the code that fills the cell shows it.
 */
const hero = layout('uilayer/saiji2/chanye/SaijiXiaKeItem2.scene', 176, 246, {
  btn_head: box(
    { x: 10, width: 150, height: 150, mouseEnabled: true },
    {
      ...headCellNodes(),
      img_plate: image('', { x: 4, y: 4, width: 44, height: 44 }),
      img_job: image('', { x: 8, y: 8, width: 36, height: 36 }),
      img_mask: image('res/common/element/vq_mask_02.png', {
        width: 150,
        height: 150,
        sliceGrid: '2,2,2,2',
        visible: false,
      }),
      img_my: image('', { x: 48, y: 48, width: 54, height: 54, visible: false }),
    },
  ),
  lb_name: label('', { y: 156, width: 170, height: 34, align: 'center', fontSize: 26, overflow: 'shrink' }),
  lb_nl: htmlLabel('', { y: 194, width: 170, align: 'center', fontSize: 26, color: INK }),
});
export class SaijiXiaKeItem2UI extends layoutClass<typeof hero>('uilayer/saiji2/chanye/SaijiXiaKeItem2.scene') {}

/**
 * Four cells of 176 take 704 of the list's 710; a wider cell would no longer fit four times. The
 * hero layout must be defined above, since it is read while the module loads.
 */
const heroes = layout('uilayer/saiji2/chanye/SaijiXiaKe2.scene', 800, 1120, {
  root: popupFrame(
    '派谁去',
    { width: 800, height: 1120 },
    {
      list_item: list({
        x: 48,
        y: 136,
        width: 710,
        height: 940,
        cell: hero,
        repeatX: 4,
        elastic: true,
      }),
      img_list_no: hint('侠客都出门了', { width: 800, y: 500, align: 'center', fontSize: 28, visible: false }),
    },
  ),
});
export class SaijiXiaKe2UI extends layoutClass<typeof heroes>('uilayer/saiji2/chanye/SaijiXiaKe2.scene') {}
