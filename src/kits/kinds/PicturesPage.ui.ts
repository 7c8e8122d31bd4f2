/*
 * Lays out the painting page and the tile that is repeated in it. sp_steps and sp_prize share the
 * band above the painting, at 432 and 428, and sp_prize stays hidden unless the page has draws.
 * Below them the body holds the mat, a sprite for the tiles and the token row, and sp_draws takes
 * the bar for drawing. The sprites are empty here and get their children from the page.
 */
import { box, button, htmlLabel, image, label, layout, layoutClass, panel, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { body, itemCell, mainButton, quietButton, redDot } from '../../ui/widgets/look';

/** One piece of the painting; the page gives it its size. */
const piece = layout('uilayer/kinds/PicturePiece.scene', 260, 195, {
  pn_cut: panel({ width: 260, height: 195, mouseEnabled: false }, { img_painting: image('') }),
  // The painting shimmers through the paper that still covers it.
  img_veil: image('res/common/element/vq_listbg_01.png', {
    sliceGrid: '20,20,20,20',
    alpha: 0.86,
    mouseEnabled: false,
  }),
  lb_no: label('', {
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 56,
    color: '#85632b',
    mouseEnabled: false,
  }),
  btn_choose: button(''),
  img_red: image('res/main/tips_01.png', { y: 4, width: 28, height: 28, visible: false, mouseEnabled: false }),
});
/**
 * The order of the nodes matters: the veil lies over the painting, the number over the veil, and
 * the button over both. The other nodes let the mouse pass, so a press anywhere on the tile, even
 * on the dot, reaches btn_choose.
 */
export class PicturePieceUI extends layoutClass<typeof piece>('uilayer/kinds/PicturePiece.scene') {}

/** A painting in pieces, what it brings above it, and how pieces are won below. */
const ui = layout('uilayer/kinds/PicturesPage.scene', 900, 1600, {
  sp_steps: sprite({ x: 100, y: 432, ...spare({ sinks: 0.2 }) }),
  sp_prize: box(
    { x: 60, y: 428, width: 780, height: 150, visible: false, ...spare({ sinks: 0.2 }) },
    {
      box_cell: itemCell({ x: 6, y: 6 }),
      lb_prize: htmlLabel('', { x: 160, y: 30, width: 400, fontSize: 27, color: '#2b3538', leading: 10 }),
      btn_preview: quietButton('预览', { x: 606, y: 42, small: true }),
    },
  ),
  sp_body: box(
    { y: 588, width: 900, height: 880, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      _mat: image('res/common/element/vq_plaque.png', { x: 50, width: 800, height: 790, sliceGrid: '16,16,16,16' }),
      sp_pieces: sprite({ x: 60, y: 10 }),
      sp_token: box(
        { y: 800, width: 900, height: 80, mouseThrough: true, ...spare({ sinks: 0.5 }) },
        {
          img_token: image('', { x: 60, y: 10, width: 60, height: 60 }),
          lb_token: body('', { x: 132, y: 24, width: 420, fontSize: 27 }),
          btn_tasks: mainButton('', { x: 570, y: -2, height: 80 }),
          img_red: redDot(850, { y: -6 }),
        },
      ),
    },
  ),
  sp_draws: sprite({ y: 1300, ...spare({ sinks: 1 }) }),
});
export default ui;
/**
 * The token row ends at 800 + 80 = 880, which is the height of sp_body.
 */
export class PicturesPageUI extends layoutClass<typeof ui>('uilayer/kinds/PicturesPage.scene') {}
