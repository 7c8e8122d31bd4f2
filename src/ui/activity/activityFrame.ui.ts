import { box, type Children, image, list } from '../../engine';
import { paper, windowFrame } from '../widgets/look';
import type { ActivityTab } from './ActivityTab';
import tabCell from './ActivityTab.ui';

/**
 * An activity window: title bar, a row of tabs and room for their pages. `text` is the title of pages that bring no
 * title picture.
 */
/* @__NO_SIDE_EFFECTS__ */
export function activityFrame(text: string) {
  return windowFrame(text, {
    img_title: image('', { x: 450, y: 56, anchorX: 0.5, anchorY: 0.5 }),
    sp_main: box({ width: 900, height: 1600, mouseThrough: true }),
    list_tab: list<ActivityTab>({ x: 50, y: 180, height: 80, cell: tabCell }),
  });
}

/** The ground of a page. It is opaque: the page shown before stays visible until the new one has its pictures. */
/* @__NO_SIDE_EFFECTS__ */
export function activityPage<C extends Children>(children: C) {
  return paper({ x: 16, y: 256, width: 868, height: 1110 }, children);
}
