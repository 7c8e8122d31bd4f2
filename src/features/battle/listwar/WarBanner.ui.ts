/*
 * Lays out the banner as a plaque of 620 by 84 with one centred title. The title starts empty,
 * since WarBanner chooses its words, and it shrinks when a translation is too long for the width.
 */
import { layout, layoutClass } from '../../../engine';
import { plaque, title } from '../../../ui/widgets/look';

const ui = layout('uilayer/battle/listWar/WarBanner.scene', 620, 84, {
  img_ground: plaque(
    { width: 620, height: 84 },
    { lb_text: title('', { on: 'night', y: 18, width: 620, align: 'center', fontSize: 32, overflow: 'shrink' }) },
  ),
});
export default ui;
export class WarBannerUI extends layoutClass<typeof ui>('uilayer/battle/listWar/WarBanner.scene') {}
