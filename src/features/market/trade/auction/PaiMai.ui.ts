import { box, hbox, image, inner, layout, layoutClass, list, panel, sprite } from '../../../../engine';
import { goodsItem1 } from '../../../../ui/widgets/GoodsItem.ui';
import {
  body,
  divider,
  helpButton,
  hint,
  innerPanel,
  listRow,
  name,
  plaque,
  quietButton,
  secondButton,
  tabButton,
  title,
} from '../../../../ui/widgets/look';
import type { PaiMaiUnit } from './PaiMaiUnit';

const YUANBAO = 'res/common/resicon/105.png';
const CELL_SCALE = 105 / 132;
const TAB = { y: 492, width: 176, height: 66 } as const;
const HEADING = { on: 'night', width: 168, height: 40, valign: 'middle' } as const;
const SHARE = { x: 340, width: 332, height: 72, align: 'right', valign: 'middle' } as const;
const PRICE = { y: 26, width: 168, height: 40, valign: 'middle', fontSize: 28, overflow: 'shrink' } as const;

const unit = layout('uilayer/paimai/PaiMaiUnit.scene', 876, 180, {
  _ground: listRow({ x: 8, y: 4, width: 860, height: 172 }),
  item_goods: inner(goodsItem1, { x: 30, y: 37, scaleX: CELL_SCALE, scaleY: CELL_SCALE }),
  lb_name: name('', { x: 154, y: 32, width: 230, height: 40, valign: 'middle', overflow: 'shrink' }),
  _time: hbox(
    { x: 154, y: 94, width: 230, height: 36, space: 8 },
    {
      lb_timestatus: hint('', { height: 36, valign: 'middle' }),
      lb_time: body('', { height: 36, valign: 'middle' }),
    },
  ),
  img_status: image('', { x: 382, y: 64, width: 92, height: 44 }),
  _coin1: image(YUANBAO, { x: 486, y: 28, width: 36, height: 36 }),
  lb_price1: name('', { x: 530, ...PRICE, width: 130 }),
  btn_pm1: secondButton('竞价', { small: true, x: 484, y: 84 }),
  _coin2: image(YUANBAO, { x: 678, y: 28, width: 36, height: 36 }),
  lb_price2: name('', { x: 722, ...PRICE, width: 130 }),
  btn_pm2: quietButton('一口价', { small: true, x: 674, y: 84 }),
});
export class PaiMaiUnitUI extends layoutClass<typeof unit>('uilayer/paimai/PaiMaiUnit.scene') {}

/** Stands on the common frame of half-screen views; the paper begins at y 420. */
const ui = layout('uilayer/paimai/PaiMai.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      btn_qfpm: tabButton('全服拍卖', { x: 24, ...TAB }),
      btn_bhpm: tabButton('帮会拍卖', { x: 208, ...TAB }),
      btn_sx: quietButton('筛选', { small: true, x: 456, y: 488, width: 150 }),
      btn_log: quietButton('记录', { small: true, x: 618, y: 488, width: 150 }),
      btn_wfsm: helpButton({ x: 804, y: 490 }),
      spr_title: plaque(
        { x: 20, y: 574, width: 860, height: 40 },
        {
          _goods: hint('货品', { x: 134, ...HEADING }),
          _bid: hint('当前价', { x: 464, ...HEADING, align: 'center' }),
          _now: hint('一口价', { x: 654, ...HEADING, align: 'center' }),
        },
      ),
      lst_cnt: list<PaiMaiUnit>({
        x: 12,
        y: 620,
        width: 876,
        height: 850,
        cell: unit,
        elastic: true,
      }),
      img_mywp: sprite(
        { x: 120, y: 900, width: 660, visible: false },
        {
          _text: title('台上空着，锤子在打盹', { width: 660, align: 'center', fontSize: 32 }),
          _more: hint('过一阵再来，货总会到的', { y: 58, width: 660, align: 'center' }),
        },
      ),
      none: sprite(
        { y: 730, visible: false },
        {
          lb_nothing: hint('近来没有帮会拍卖', { x: 60, y: 120, width: 780, align: 'center', fontSize: 28 }),
          box_next: sprite(
            {},
            {
              _caption: hint('打完这一场，帮会就开拍', { x: 60, y: 40, width: 780, align: 'center', fontSize: 26 }),
              lb_time: title('', { x: 60, y: 84, width: 780, align: 'center', fontSize: 44 }),
              lb_name: name('', { x: 60, y: 152, width: 780, align: 'center' }),
              _line: divider({ x: 170, y: 212 }),
              spr_none_nofh: sprite(
                { y: 250 },
                {
                  _caption: hint('预计每人分红', { x: 60, width: 380, height: 44, align: 'right', valign: 'middle' }),
                  _coin: image(YUANBAO, { x: 454, y: 4, width: 36, height: 36 }),
                  lb_fh: name('', { x: 500, width: 340, height: 44, valign: 'middle' }),
                },
              ),
              _goods: hint('可能上台的货', { x: 60, y: 330, width: 780, align: 'center' }),
              pn_noneitem: panel({ x: 60, y: 376, width: 780, height: 100, horizontal: true, elastic: true }),
            },
          ),
        },
      ),
      h_fh: innerPanel(
        { x: 180, y: 1490, width: 696, height: 72 },
        {
          _caption: body('帮会分红', { x: 24, height: 72, valign: 'middle' }),
          _coin: image(YUANBAO, { x: 142, y: 18, width: 36, height: 36 }),
          lb_fhnum: name('', { x: 188, width: 140, height: 72, valign: 'middle' }),
          spr_cyhd: body('散场后分到各人手里', { ...SHARE, color: '#27693c' }),
          spr_hmcy: hint('参与过活动的人才有', SHARE),
        },
      ),
    },
  ),
});
export default ui;
export class PaiMaiUI extends layoutClass<typeof ui>('uilayer/paimai/PaiMai.scene') {}
