/*
 * Builds the nodes of a 250 by 420 scroll card and its UI class; skins and texts start empty until
 * data is set.
 */
import { image, label, layout, layoutClass } from '../../../../../engine';

/**
 * Both texts are centred on the card: 14 + 222 + 14 and, for the message, 22 + 206 + 22 give 250.
 */
const TEXT = { x: 14, width: 222, align: 'center' } as const;

/* @__NO_SIDE_EFFECTS__ */
export function scrollNodes() {
  return {
    img_bg: image('', { width: 250, height: 420 }),
    img_icon: image('', { x: 65, y: 34, width: 120, height: 120 }),
    lb_name: label('', { ...TEXT, y: 172, fontSize: 30, font: 'serif', bold: true }),
    lb_msg: label('', {
      ...TEXT,
      x: 22,
      y: 224,
      width: 206,
      fontSize: 26,
      leading: 8,
      wordWrap: true,
      color: '#2b3538',
    }),
  };
}

const ui = layout('uilayer/zhanyi/ZhanYiCanjuanItem.scene', 250, 420, scrollNodes());
export default ui;
export class ZhanYiCanjuanItemUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiCanjuanItem.scene') {}
