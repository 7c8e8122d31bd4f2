/*
 * Lays out the hub window: a picture as title, three tab buttons with their red dots, and the list
 * whose cells use the layout of TiaozhanItem.
 */
import { image, layout, layoutClass, list } from '../../../../engine';
import { redDot, tabButton, windowFrame } from '../../../../ui/widgets/look';
import type { TiaozhanItem } from './TiaozhanItem';
import entry from './TiaozhanItem.ui';

/**
 * The x values below are worked out from this by hand: a button at 48 ends at 248, where its dot
 * sits, and the next one starts 8 further on. A new width means changing them too.
 */
const TAB_WIDTH = 200;

const ui = layout('uilayer/tiaozhan/TiaozhanSys.scene', 900, 1600, {
  // The title is a picture of four characters; the blanks keep its room between the ornaments.
  root: windowFrame(
    '　　　　',
    {
      img_title: image('', { x: 450, y: 54, height: 64, anchorX: 0.5, anchorY: 0.5 }),
      btn_type2: tabButton('擂台', { x: 48, y: 138, width: TAB_WIDTH }),
      btn_type1: tabButton('挑战', { x: 256, y: 138, width: TAB_WIDTH }),
      btn_type3: tabButton('限时', { x: 464, y: 138, width: TAB_WIDTH }),
      img_red2: redDot(248, { y: 132 }),
      img_red1: redDot(456, { y: 132 }),
      img_red3: redDot(664, { y: 132 }),
      list_entry: list<TiaozhanItem>({ x: 32, y: 224, width: 836, height: 1334, cell: entry, spaceY: 6 }),
    },
    { paperY: 206, paperHeight: 1370, place: 'seats' },
  ),
});
export default ui;
export class TiaozhanSysUI extends layoutClass<typeof ui>('uilayer/tiaozhan/TiaozhanSys.scene') {}
