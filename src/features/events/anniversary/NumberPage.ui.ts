/*
 * Lays out the page of the draw, one reel for a digit, the board of prizes and the list of
 * winners. On the page `sp_day` and `sp_draw` cover much the same ground and are shown in turn,
 * while reels, band and ticket lines below them stay. Many texts are empty because `NumberPage`
 * and `PrizeBoard` fill them, and the reels are added to `sp_reels` at run time.
 */
import { box, htmlLabel, image, label, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { body, itemCell, name, paper, plaque, popupFrame, quietButton, secondButton } from '../../../ui/widgets/look';
import offerRow from '../../../ui/widgets/OfferRow.ui';

/**
 * Both labels of a reel take this one style, so the old and the new digit match in size and place.
 */
const DIGIT = {
  width: 104,
  height: 130,
  align: 'center',
  valign: 'middle',
  font: 'serif',
  bold: true,
  fontSize: 84,
  color: '#a62e24',
} as const;

const reel = layout('uilayer/act2311/act231123/Act231123DJNum.scene', 104, 130, {
  _ground: image('res/common/element/vq_panel_08.png', { width: 104, height: 130, sliceGrid: '36,36,36,36' }),
  pn_cut: panel(
    { width: 104, height: 130, mouseEnabled: false },
    { lb_old: label('', DIGIT), lb_new: label('', DIGIT) },
  ),
});
export class ReelUI extends layoutClass<typeof reel>('uilayer/act2311/act231123/Act231123DJNum.scene') {}

/**
 * As wide as the page, so text is centred without an x of its own.
 */
const MIDDLE = { width: 900, align: 'center' } as const;
const GLOSS = { font: 'serif', bold: true, fontSize: 28, color: '#fbf6ea', stroke: 6, strokeColor: '#1b2326' } as const;

/** By day presents for the active, in the evening the draw; the numbers below belong to both. */
const ui = layout('uilayer/act2311/act231123/Act231123DaJiang.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { y: 440, width: 900, height: 1020, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      sp_day: box(
        { y: 60, width: 900, height: 480, mouseThrough: true },
        {
          lb_text: name('', { ...MIDDLE, on: 'night', fontSize: 32, stroke: 6, strokeColor: '#1b2326' }),
          _card: paper({ x: 60, y: 96, width: 780, height: 300 }),
          lb_points: name('', { ...MIDDLE, y: 120, fontSize: 30 }),
          sp_gifts: sprite({ x: 110, y: 196 }),
        },
      ),
      sp_draw: box(
        { width: 900, height: 550, mouseThrough: true, visible: false },
        {
          lb_prize: name('', { ...MIDDLE, on: 'night', fontSize: 46, stroke: 6, strokeColor: '#1b2326' }),
          sp_light: sprite({ x: 450, y: 246 }),
          sp_prize: box(
            { x: 351, y: 162, width: 198, height: 198 },
            { box_prize: itemCell({ scaleX: 1.5, scaleY: 1.5 }) },
          ),
          lb_about: htmlLabel('', { ...MIDDLE, y: 436, ...GLOSS }),
          lb_wait: name('', { ...MIDDLE, y: 482, on: 'night', fontSize: 40, stroke: 6, strokeColor: '#1b2326' }),
        },
      ),
      sp_reels: sprite({ x: 126, y: 580 }),
      _band: plaque({ x: 60, y: 742, width: 780, height: 112 }),
      lb_own: name('', { ...MIDDLE, y: 758, on: 'night', fontSize: 30 }),
      lb_result: body('', { ...MIDDLE, y: 804, on: 'night', fontSize: 27 }),
      btn_preview: quietButton('奖品', { x: 150, y: 894 }),
      btn_go: secondButton('去攒活跃', { x: 470, y: 894 }),
    },
  ),
});
export default ui;
/**
 * The prize box is 198 wide and starts at 351, so its middle is at 450, in line with the light
 * behind it. `lb_own` stands at 758, its place above a result at 804; `NumberPage` moves it to 780
 * when there is no result.
 */
export class NumberPageUI extends layoutClass<typeof ui>('uilayer/act2311/act231123/Act231123DaJiang.scene') {}

/**
 * The list starts at 39 and is 762 wide, which leaves 39 on the right too; it ends at 1196, inside
 * the 1240 of the frame.
 */
const board = layout('uilayer/act2311/act231123/Act231123DJYuLanEnd.scene', 840, 1240, {
  root: popupFrame(
    '灯下开奖',
    { width: 840, height: 1240 },
    {
      sp_head: sprite({ x: 60, y: 112 }),
      lb_winner: name('', { x: 170, y: 118, width: 620, fontSize: 30, overflow: 'shrink' }),
      lb_number: body('', { x: 170, y: 162, width: 620, fontSize: 27 }),
      lst_prizes: list({
        x: 39,
        y: 214,
        width: 762,
        height: 982,
        cell: offerRow,
        elastic: true,
        spaceY: 8,
      }),
    },
  ),
});
export class PrizeBoardUI extends layoutClass<typeof board>('uilayer/act2311/act231123/Act231123DJYuLanEnd.scene') {}

/**
 * Two of these with a gap of 10 make 630, exactly the width of the list of winners, so these
 * numbers must change together.
 */
const winner = layout('uilayer/act2311/act231123/Act231123WinItem.scene', 310, 60, {
  lb_name: label('', { width: 310, height: 60, align: 'center', valign: 'middle', fontSize: 27, overflow: 'shrink' }),
});
export class WinnerUI extends layoutClass<typeof winner>('uilayer/act2311/act231123/Act231123WinItem.scene') {}

const winners = layout('uilayer/act2311/act231123/Act231123WinYL.scene', 720, 900, {
  root: popupFrame(
    '中签的人',
    { height: 900 },
    {
      lb_count: name('', { y: 118, width: 720, align: 'center', fontSize: 28 }),
      lst_people: list({
        x: 45,
        y: 180,
        width: 630,
        height: 670,
        cell: winner,
        elastic: true,
        repeatX: 2,
        spaceX: 10,
      }),
    },
  ),
});
export class WinnersUI extends layoutClass<typeof winners>('uilayer/act2311/act231123/Act231123WinYL.scene') {}
