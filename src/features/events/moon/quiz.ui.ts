/*
 * Describes the screens of the roof quiz: the page with question, time bar and answer line, and
 * the red packet that is opened separately. Each layout is paired with a class whose type is taken
 * from it, so code using the class sees the children under the names given here. Renaming a child
 * therefore changes the fields of its class.
 */
import { box, button, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { hint, inputField, mainButton, name, paper, progressBar } from '../../../ui/widgets/look';

/**
 * The question card covers x 60 to 840 and y 436 to 736. The text is inset by 30 on both sides,
 * and the comments begin at y 752, 16 below the card, so moving the card means moving these too.
 */
const CARD = { x: 60, y: 436, width: 780, height: 300 } as const;

/** Everybody on the roof answers the same question. */
const ui = layout('uilayer/act2309/act230912/Act230912DaTi.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 416, width: 840, height: 1060, ...spare({ grows: 1 }) }),
  sp_crowd: sprite({ mouseEnabled: false, ...spare({ sinks: 1 }) }),
  sp_comments: sprite({ y: 752, mouseEnabled: false }),
  _card: paper(CARD),
  lb_no: name('', { x: 90, y: 456, width: 200, fontSize: 26, color: '#a62e24' }),
  lb_first: htmlLabel('', { x: 300, y: 458, width: 510, align: 'right', fontSize: 26, color: '#2b3538' }),
  lb_text: htmlLabel('', {
    x: 90,
    y: 500,
    width: 720,
    height: 130,
    align: 'center',
    valign: 'middle',
    wordWrap: true,
    font: 'serif',
    bold: true,
    fontSize: 34,
    color: '#2b3538',
  }),
  sp_time: progressBar({ x: 139, y: 650, width: 621, height: 26 }, 'yellow'),
  lb_time: htmlLabel('', { x: 90, y: 686, width: 720, align: 'center', fontSize: 26, color: '#2b3538' }),
  sp_foot: box(
    { y: 1370, width: 900, height: 100, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      _bar: paper({ x: 44, y: -8, width: 812, height: 100 }),
      btn_comments: button('res/common/element/vq_danmu_01.png', { x: 62, y: 8, width: 68, height: 68 }),
      _line: inputField('请输入答案', { x: 146, y: 8, width: 500, height: 68 }),
      btn_send: mainButton('喊出来', { x: 664, y: 8, small: true }),
    },
  ),
});
export default ui;
/**
 * The type argument disappears at run time, so the scene path is all that ties the class to its
 * layout; it has to be the same text in both calls.
 */
export class RoofQuizUI extends layoutClass<typeof ui>('uilayer/act2309/act230912/Act230912DaTi.scene') {}

/**
 * The closing button starts hidden because it shares y 700 with lb_time, so the two are not meant
 * to be seen together. The effect sits at 310, 510, the middle of the opening button: 200 + 110
 * and 400 + 110.
 */
const packet = layout('uilayer/act2309/act230912/Act230912DaTiHongbao.scene', 620, 900, {
  root: box(
    { width: 620, height: 900 },
    {
      img_packet: image('res/factionrp/hongbao.png', { width: 620, height: 860 }),
      box_head: box({ x: 235, y: 110, width: 150, height: 150 }),
      lb_name: name('', { y: 290, width: 620, align: 'center', fontSize: 34, color: '#f0ddac' }),
      btn_open: image('res/factionrp/btn_kai.png', { x: 200, y: 400, width: 220, height: 220, mouseEnabled: true }),
      lb_time: hint('', { y: 700, width: 620, align: 'center', fontSize: 26, color: '#f0ddac' }),
      sp_effect: sprite({ x: 310, y: 510 }),
      sp_goods: sprite({ x: 310, y: 500 }),
      btn_close: mainButton('收下', { x: 170, y: 700, visible: false }),
    },
  ),
});
export class RoofPacketUI extends layoutClass<typeof packet>('uilayer/act2309/act230912/Act230912DaTiHongbao.scene') {}
