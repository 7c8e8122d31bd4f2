/*
 * Lays out the two pages of the harvest event, the fields and the card, on a canvas of 900 by
 * 1600. Texts and pictures left empty here are filled by FieldPage and CardPage, which reach the
 * parts by their names, so a renamed part has to be renamed there too. Parts whose names begin
 * with an underscore are mere background and aren't touched by the pages.
 */
import { box, htmlLabel, image, label, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { mainButton, name, paper, plaque, redDot, secondButton, title } from '../../../ui/widgets/look';

const FOLDER = 'uilayer/act2305/act230501';
const LIGHT = '#fbf6ea';

/** The fields on their slope; what they have filled stands above them. */
const fields = layout(`${FOLDER}/foison/Act230501Foison.scene`, 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  _bar: paper({ x: 46, y: 442, width: 808, height: 196 }),
  spr_items: sprite({ x: 130, y: 470 }),
  spr_tianx: box({
    x: 50,
    y: 706,
    width: 977,
    height: 609,
    scaleX: 0.82,
    scaleY: 0.82,
    mouseEnabled: true,
    ...spare({ sinks: 0.5 }),
  }),
  sp_foot: box(
    { y: 1270, width: 900, height: 200, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      _count: plaque({ x: 70, y: 0, width: 330, height: 56 }),
      lb_sh: label('', { x: 70, y: 13, width: 330, align: 'center', fontSize: 27, color: LIGHT }),
      _tools: plaque({ x: 70, y: 82, width: 420, height: 64 }),
      lb_tools: htmlLabel('', { x: 70, y: 90, width: 420, align: 'center', fontSize: 28, color: LIGHT }),
      btn_click: secondButton('', { x: 540, y: 76 }),
      img_red: redDot(820, { y: 70 }),
    },
  ),
});
/**
 * The box spr_tianx is 977 by 609, the largest x and y among the corners in FIELDS. Scaled by 0.82
 * it takes about 801 by 499, so from x 50 it ends near 851, inside the stage, which ends at 870.
 */
export default fields;
export class FieldPageUI extends layoutClass<typeof fields>(`${FOLDER}/foison/Act230501Foison.scene`) {}

/**
 * Everything is centred on x 450. The button (270 + 360 / 2) and img_receive (372 + 156 / 2) share
 * that middle and overlap, which works because CardPage shows just one of them at a time. The
 * goods start from the same point, as their cells are laid out centred.
 */
const card = layout(`${FOLDER}/jinka/Act230501Jinka.scene`, 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { width: 900, height: 1600, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      img_card: image('', { x: 140, y: 510, width: 620, height: 400 }),
      _value: plaque({ x: 250, y: 870, width: 400, height: 74 }),
      lb_value: name('', { on: 'night', x: 270, y: 888, width: 190, align: 'center', fontSize: 30 }),
      lb_fl: title('', { on: 'night', x: 460, y: 878, width: 170, align: 'center', fontSize: 44 }),
      _today: paper({ x: 110, y: 980, width: 680, height: 240 }),
      lb_today: name('', { x: 110, y: 1000, width: 680, align: 'center', fontSize: 29 }),
      spr_items: sprite({ x: 450, y: 1126 }),
      btn_chongzhi: mainButton('', { x: 270, y: 1264, width: 360 }),
      img_red: redDot(630, { y: 1258 }),
      img_receive: image('res/common/artword/vq_yz_ylq.png', { x: 372, y: 1250, width: 156, height: 110 }),
    },
  ),
});
export class GoldenCardUI extends layoutClass<typeof card>(`${FOLDER}/jinka/Act230501Jinka.scene`) {}
