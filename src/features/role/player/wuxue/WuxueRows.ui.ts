/*
 * Lays out the small rows of the martial study, each with a class that the item files extend and
 * fill.
 */
import { image, label, layout, layoutClass } from '../../../../engine';
import { body, name } from '../../../../ui/widgets/look';

const level = layout('uilayer/roleinfo/wuxue/RoleWuxueLvItem.scene', 560, 60, {
  lbl_desc: body('', { width: 560, height: 60, valign: 'middle' }),
});
export class RoleWuxueLvItemUI extends layoutClass<typeof level>('uilayer/roleinfo/wuxue/RoleWuxueLvItem.scene') {}

/**
 * Looks the same as the level row, but has its own path, under which its own item class is
 * registered.
 */
const condition = layout('uilayer/roleinfo/wuxue/RoleWuxueTiaojianItem.scene', 560, 60, {
  lbl_desc: body('', { width: 560, height: 60, valign: 'middle' }),
});
export class RoleWuxueTiaojianItemUI extends layoutClass<typeof condition>(
  'uilayer/roleinfo/wuxue/RoleWuxueTiaojianItem.scene',
) {}

/**
 * The picture is centred, 14 + 104 + 14 = 132, and ends at 118, which leaves 10 above the name.
 */
const skill = layout('uilayer/roleinfo/wuxue/RoleWuxueItem0.scene', 132, 170, {
  img_icon: image('', { x: 14, y: 14, width: 104, height: 104 }),
  lbl_name: name('', { y: 128, width: 132, align: 'center', fontSize: 26 }),
});
export class RoleWuxueItem0UI extends layoutClass<typeof skill>('uilayer/roleinfo/wuxue/RoleWuxueItem0.scene') {}

/**
 * The label covers the whole item, so the stage name sits in its middle.
 */
const stage = layout('uilayer/xiulian/wuxue/WuxueJieduanItem.scene', 146, 70, {
  lbl_name: label('', {
    width: 146,
    height: 70,
    align: 'center',
    valign: 'middle',
    font: 'serif',
    bold: true,
    fontSize: 29,
  }),
});
export class WuxueJieduanItemUI extends layoutClass<typeof stage>('uilayer/xiulian/wuxue/WuxueJieduanItem.scene') {}
