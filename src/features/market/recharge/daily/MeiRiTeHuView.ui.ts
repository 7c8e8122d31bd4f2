import { box, button, image, layout, layoutClass, list, sprite } from '../../../../engine';
import { activityPage } from '../../../../ui/activity/activityFrame.ui';
import { body, listRow, name, plaque, redDot, secondButton } from '../../../../ui/widgets/look';

const night = { on: 'night' } as const;

const deal = layout('uilayer/activityfuli/meirith/MeiRiTeHuiItem.scene', 804, 190, {
  _ground: listRow({ width: 804, height: 184 }),
  img_quality: image('', { x: 8, y: 10, width: 400, height: 50 }),
  lb_name: name('', { x: 32, y: 10, width: 340, height: 48, valign: 'middle', fontSize: 28 }),
  sp_goods: sprite({ x: 28, y: 70 }),
  box_discount: box(
    { x: 430, y: 16, width: 160, height: 40 },
    { _off: body('只收', { y: 4 }), lb_discount: name('', { x: 56, y: -4, fontSize: 32, color: '#a62e24' }) },
  ),
  box_free: box({ x: 430, y: 16, width: 180, height: 40 }, { _free: body('每日白送一份', { y: 4 }) }),
  box_count: box({ x: 580, y: 20, width: 200, height: 34 }, { lb_count: body('', { width: 200, align: 'center' }) }),
  btn_ok: secondButton('', { x: 596, y: 84, small: true }),
  img_red: redDot(764, { y: 78 }),
  img_stamp: image('', { x: 612, y: 62, width: 136, height: 96 }),
});
export class MeiRiTeHuiItemUI extends layoutClass<typeof deal>('uilayer/activityfuli/meirith/MeiRiTeHuiItem.scene') {}

const ui = layout('uilayer/activityfuli/meirith/MeiRiTeHuView.scene', 900, 1600, {
  img_bg: activityPage({
    _banner: plaque(
      { x: 24, y: 24, width: 820, height: 130 },
      {
        _title: name('今日全包', { ...night, x: 40, y: 24, fontSize: 38 }),
        _text: body('一并买下更便宜，过了夜便收摊', { ...night, x: 40, y: 78 }),
        btn_all: button('', {
          x: 540,
          y: 24,
          width: 240,
          height: 82,
          sliceGrid: '24,24,24,24',
          labelSize: 34,
          labelFont: 'serif',
          labelBold: true,
          labelColors: '#fff6e2',
          labelPadding: '0,0,5,0',
        }),
      },
    ),
  }),
  lst_items: list({ x: 48, y: 428, width: 804, height: 912, cell: deal, vertical: true, elastic: true, spaceY: 6 }),
});
export default ui;
export class MeiRiTeHuViewUI extends layoutClass<typeof ui>('uilayer/activityfuli/meirith/MeiRiTeHuView.scene') {}
