/*
 * Describes the page of the great city: ground and picture above, and below them a panel with the
 * owner, a text and the button. BossPage fills the pictures and texts, most of which are blank
 * here.
 */
import { box, htmlLabel, image, layout, layoutClass } from '../../../engine';
import { body, innerPanel, mainButton, name } from '../../../ui/widgets/look';

/**
 * At x 100 a width of 700 is centred on 450, the middle of the 900 wide page.
 */
const CENTRED = { width: 700, align: 'center' } as const;

/** The great city, who holds it, and the way there. */
const ui = layout('uilayer/saiji2/wulinboss/WuLinBossOwner.scene', 900, 1600, {
  img_ground: image('', { x: 46, y: 430, width: 808, height: 780, sliceGrid: '40,40,40,40' }),
  img_city: image('', { x: 450, y: 800, width: 560, height: 500, anchorX: 0.5, anchorY: 0.5 }),
  lb_city: name('', { x: 100, y: 476, ...CENTRED, on: 'night', fontSize: 46 }),
  _panel: innerPanel({ x: 62, y: 1226, width: 776, height: 232 }),
  sp_owner: box(
    { x: 100, y: 1244, width: 700, height: 90 },
    {
      img_flag: image('', { x: 180, width: 54, height: 78 }),
      lb_owner: htmlLabel('', { y: 20, ...CENTRED, fontSize: 32, color: '#2b3538' }),
    },
  ),
  lb_text: body('', { x: 92, y: 1336, width: 500, wordWrap: true, fontSize: 26 }),
  btn_go: mainButton('前往', { x: 616, y: 1352, width: 200 }),
});
/**
 * The layout itself is exported beside the class, so another layout can take it in as a part.
 */
export default ui;
export class BossPageUI extends layoutClass<typeof ui>('uilayer/saiji2/wulinboss/WuLinBossOwner.scene') {}
