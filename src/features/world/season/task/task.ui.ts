/*
 * Lays out the mission window, the city row repeated in its list and the sign on the map, and
 * derives a base class from each layout. The row comes first because the window's list takes it as
 * its cell. Empty texts and pictures are filled by subclasses, as TaskSign does with img_pk and
 * lb_time.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import { hint, innerPanel, listRow, name, plaque, secondButton, windowFrame } from '../../../../ui/widgets/look';

/**
 * The ground of a row is 206 high, so 10 of the 216 stay bare below it.
 */
const ROW = { width: 800, height: 216 } as const;

/**
 * img_result (x 651 to 735, from y 28) lies inside the room of img_buff (x 590 to 780, from y 24),
 * so the two share one place in the row.
 */
const city = layout('uilayer/jianghuplus/task/JiangHuPlusTaskCity.scene', ROW.width, ROW.height, {
  _ground: listRow({ width: ROW.width, height: 206 }),
  img_city: image('', { x: 16, y: 26, width: 170, height: 130 }),
  img_power: image('', { x: 20, y: 20, width: 36, height: 52, visible: false }),
  lb_city: name('', { x: 12, y: 158, width: 180, align: 'center', fontSize: 26, overflow: 'shrink' }),
  img_kind: image('', { x: 200, y: 12, width: 46, height: 56 }),
  lb_title: htmlLabel('', { x: 254, y: 16, width: 330, height: 44, valign: 'middle', fontSize: 31 }),
  img_buff: hint('', { x: 590, y: 24, width: 190, align: 'center' }),
  sp_good: sprite({ x: 204, y: 82 }),
  btn_ok: secondButton('前往', { small: true, x: 600, y: 98 }),
  img_result: image('', { x: 651, y: 28, width: 84, height: 60, visible: false }),
});
export class JiangHuPlusTaskCityUI extends layoutClass<typeof city>(
  'uilayer/jianghuplus/task/JiangHuPlusTaskCity.scene',
) {}

/**
 * In list_item the height has to follow ...ROW, whose 216 it replaces; 610 / 216 shows about 2.8
 * rows at a time.
 */
const task = layout('uilayer/jianghuplus/task/JiangHuPlusTask.scene', 900, 1600, {
  root: windowFrame(
    '江湖悬赏',
    {
      _kills: innerPanel({ x: 40, y: 476, width: 820, height: 246 }),
      _count: name('杀敌', { x: 66, y: 492, fontSize: 28 }),
      lb_exp: name('', { x: 136, y: 488, width: 200, fontSize: 34, color: '#9a4a2f' }),
      lb_time: hint('', { x: 440, y: 496, width: 396, align: 'right', fontSize: 26 }),
      sp_exp: box({ x: 70, y: 552, width: 720, height: 150 }),
      list_item: list({ x: 50, y: 738, ...ROW, height: 610, cell: city, elastic: true }),
      img_list_no: hint('这一回没有派给本势力的城', {
        x: 100,
        y: 960,
        width: 700,
        align: 'center',
        fontSize: 28,
        visible: false,
      }),
    },
    { help: true, place: 'post', placeHeight: 400, paperY: 446, paperHeight: 1000 },
  ),
});
export class JiangHuPlusTaskUI extends layoutClass<typeof task>('uilayer/jianghuplus/task/JiangHuPlusTask.scene') {}

/** "19分11秒后结束" fits. */
const SIGN = { width: 212, height: 34 } as const;

/**
 * (212 - 52) / 2 = 80 centres the picture over the pill, and the pill's 118 + 34 gives the full
 * height of 152.
 */
const sign = layout('uilayer/jianghuplus/map/JiangHuPlusMapTask.scene', SIGN.width, 152, {
  img_pk: image('', { x: (SIGN.width - 52) / 2, y: 50, width: 52, height: 62 }),
  _pill: plaque(
    { ...SIGN, y: 118 },
    { lb_time: htmlLabel('', { ...SIGN, align: 'center', valign: 'middle', fontSize: 26, color: '#f0ddac' }) },
  ),
});
export class TaskSignUI extends layoutClass<typeof sign>('uilayer/jianghuplus/map/JiangHuPlusMapTask.scene') {}
