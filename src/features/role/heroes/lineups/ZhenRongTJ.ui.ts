/*
 * Layouts of the line-up window, from the single hero up to the frame, each turned into a base
 * class whose nodes the code reaches by name. The sizes here and the constants in
 * ZhenRongXiakeItem.ts depend on each other: rows and groups compute their own heights from these
 * positions.
 */
import { box, button, htmlLabel, image, layout, layoutClass, panel, sprite, vbox } from '../../../../engine';
import { body, headCellNodes, innerPanel, listRow, name, popupFrame, quietButton } from '../../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';

/** A hero of a line-up. */
const hero = layout('uilayer/zhenrongtj/ZhenRongXiake.scene', 124, 156, {
  _head: box(
    { scaleX: 0.78, scaleY: 0.78 },
    {
      ...headCellNodes(),
      img_zhiyeBg: image('', { x: 4, y: 4, width: 44, height: 44 }),
      img_zhiye: image('', { x: 4, y: 4, width: 44, height: 44 }),
      img_zizhi: image('', { x: 29, y: 112 }),
      sp_lock: image(`${ELEMENT}vq_mask_02.png`, { x: 6, y: 6, width: 138, height: 138, alpha: 0.5 }),
    },
  ),
  lb_name: name('', { x: -4, y: 120, width: 124, align: 'center', fontSize: 26 }),
});
/**
 * The layout is 124 wide, and ZhenRongXiakeItem places heroes 128 apart, which leaves 4 between
 * them.
 */
export class ZhenRongXiakeUI extends layoutClass<typeof hero>('uilayer/zhenrongtj/ZhenRongXiake.scene') {}

/** A line-up with its likes. The explanation unfolds below the heroes. */
const lineUp = layout('uilayer/zhenrongtj/ZhenRongXiakeItem.scene', 780, 248, {
  img_bg: listRow({ width: 780, height: 248 }),
  panel_grp: panel({ x: 22, y: 14, width: 640, height: 164, horizontal: true, elastic: true }, { list_grp: sprite() }),
  btn_zan: button(`${ELEMENT}vq_zan.png`, { x: 690, y: 26, width: 60, height: 60 }),
  lb_zan: body('', { x: 660, y: 96, width: 120, align: 'center' }),
  btn_yulan: quietButton('怎么打', { small: true, x: 596, y: 180, width: 160, height: 58 }),
  box_grp: box({ y: 240 }),
});
/**
 * The hero panel is 640 wide, so five heroes at a pitch of 128 fill it and a sixth has to be
 * scrolled to. The folded height of 248 is repeated as HEIGHT in ZhenRongXiakeItem.ts; change both
 * together.
 */
export class ZhenRongXiakeItemUI extends layoutClass<typeof lineUp>('uilayer/zhenrongtj/ZhenRongXiakeItem.scene') {}

const explanation = layout('uilayer/zhenrongtj/ZhenRongJieShao.scene', 780, 40, {
  _ground: innerPanel({ x: 20, width: 740, height: 4 }),
  lb_des: htmlLabel('', { x: 36, y: 20, width: 708, fontSize: 26, color: '#2b3538', leading: 8 }),
});
/**
 * The y of lb_des is also the upper margin that explain() adds to the height of the text.
 */
export class ZhenRongJieShaoUI extends layoutClass<typeof explanation>('uilayer/zhenrongtj/ZhenRongJieShao.scene') {}

/** The line-ups of one kind. */
const group = layout('uilayer/zhenrongtj/ZhenRongTJItem.scene', 780, 60, {
  lb_title: name('', { width: 780, height: 52, align: 'center', valign: 'middle', fontSize: 32, letterSpacing: 4 }),
  box_grp: box({ y: 60 }),
});
/**
 * The height of 60 covers only the title; ZhenRongTJItem replaces it once its rows are in place.
 */
export class ZhenRongTJItemUI extends layoutClass<typeof group>('uilayer/zhenrongtj/ZhenRongTJItem.scene') {}

/**
 * The picture ends at 96 + 220 = 316 and the list starts at 340; it ends at 1360, 40 above the
 * lower edge.
 */
const ui = layout('uilayer/zhenrongtj/ZhenRongTJ.scene', 860, 1400, {
  root: popupFrame(
    '阵容推荐',
    { width: 860, height: 1400 },
    {
      _place: image('res/room/yard_780x220.jpg', { x: 40, y: 96, width: 780, height: 220 }),
      panel_grp: panel(
        { x: 40, y: 340, width: 780, height: 1020, vertical: true, elastic: true },
        { vbox_grp: vbox({ space: 16 }) },
      ),
    },
  ),
});
export default ui;
export class ZhenRongTJUI extends layoutClass<typeof ui>('uilayer/zhenrongtj/ZhenRongTJ.scene') {}
