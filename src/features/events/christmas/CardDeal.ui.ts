/*
 * Lays out the deal window and the card place used in it twice. The window has just two empty
 * boxes for the places; CardDeal creates a CardSlot for each and adds it there.
 */
import { box, button, label, layout, layoutClass } from '../../../engine';
import { itemCell, listRow, mainButton, name, popupFrame } from '../../../ui/widgets/look';

/**
 * 290 is the full width of a place, so centred texts stand in its middle and long names shrink to
 * fit.
 */
const MIDDLE = { width: 290, align: 'center', overflow: 'shrink' } as const;

/** A card of the exchange, or the place for one. */
const slot = layout('uilayer/shengdan/ShengDanCardUpAu.scene', 290, 340, {
  _ground: listRow({ width: 290, height: 340 }),
  lb_title: name('', { ...MIDDLE, y: 18, fontSize: 26 }),
  sp_card: box({ x: 79, y: 74, width: 132, height: 132 }, { box_card: itemCell() }),
  lb_add: label('＋', { x: 79, y: 74, width: 132, height: 132, align: 'center', valign: 'middle', fontSize: 84 }),
  lb_name: name('', { ...MIDDLE, y: 224, fontSize: 26 }),
  lb_no: label('', { ...MIDDLE, y: 270, fontSize: 26, color: '#5e6462' }),
  btn_choose: button('', { width: 290, height: 340 }),
});
/**
 * sp_card and lb_add share one spot, and CardSlot.show makes one of them visible. btn_choose
 * covers the whole place, so a click anywhere chooses.
 */
export class CardSlotUI extends layoutClass<typeof slot>('uilayer/shengdan/ShengDanCardUpAu.scene') {}

/** One card for another. */
const deal = layout('uilayer/shengdan/ShengDanCardUpTip.scene', 720, 640, {
  root: popupFrame(
    '一张换一张',
    { height: 640 },
    {
      slot_given: box({ x: 50, y: 130, width: 290, height: 340, mouseThrough: true }),
      slot_wanted: box({ x: 380, y: 130, width: 290, height: 340, mouseThrough: true }),
      btn_ok: mainButton('', { x: 220, y: 506 }),
    },
  ),
});
/**
 * The places leave 50 at both edges and 40 between them: 50 + 290 + 40 + 290 + 50 = 720.
 */
export class CardDealUI extends layoutClass<typeof deal>('uilayer/shengdan/ShengDanCardUpTip.scene') {}
