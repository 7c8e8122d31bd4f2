/*
 * Lays out the tab where the stage's weapon is forged, and a second small scene that holds one
 * line of large text. The main scene is 900 by 1600: the stage picture lies at the back, the body
 * with weapon and progress bar above it, and the foot with the two forging buttons below. These
 * three carry different `spare` settings, so extra height moves or stretches them differently.
 * Texts left empty here wait for the page to fill them.
 */
import { box, htmlLabel, image, label, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { mainButton, name, progressBar, redDot, secondButton } from '../../../ui/widgets/look';

const MIDDLE = { width: 900, align: 'center', on: 'night', stroke: 6, strokeColor: '#1b2326' } as const;
/**
 * A cost line is 340 wide and its button 300, so it starts 20 further left: 90 against 110, and
 * 470 against 490. Line and button then share a middle, at 260 and at 640.
 */
const COST = { y: 118, width: 340, align: 'center', fontSize: 30, color: '#fbf6ea' } as const;

/** The furnace with the weapon of the stage. */
const ui = layout('uilayer/activityshenbingdz/duanzao/ShenbingDuanzao.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { y: 446, width: 900, height: 800, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      lb_weapon: name('', { ...MIDDLE, y: 10, fontSize: 44 }),
      img_furnace: image('', { x: 190, y: 90, width: 520, height: 520 }),
      box_mox: sprite({ x: 450, y: 250 }),
      sp_prize: sprite({ x: 760, y: 150 }),
      sp_words: sprite({ x: 450, y: 330 }),
      box_exp: progressBar({ x: 200, y: 650, width: 500, height: 34 }, 'yellow'),
    },
  ),
  sp_foot: box(
    { y: 1196, width: 900, height: 270, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      btn_one: secondButton('锻一下', { x: 110, y: 20, width: 300 }),
      img_red1: redDot(410, { y: 14 }),
      lbl_cost1: htmlLabel('', { ...COST, x: 90 }),
      btn_five: mainButton('', { x: 490, y: 20, width: 300 }),
      img_red5: redDot(790, { y: 14 }),
      lbl_cost5: htmlLabel('', { ...COST, x: 470 }),
    },
  ),
});
export default ui;
export class ForgePageUI extends layoutClass<typeof ui>('uilayer/activityshenbingdz/duanzao/ShenbingDuanzao.scene') {}

/**
 * `lb_num` is as wide as the scene, 500, so its centred text stays in the middle however long the
 * number is.
 */
const word = layout('uilayer/activityshenbingdz/duanzao/ShenbingFlyOrWord.scene', 500, 80, {
  lb_num: label('', {
    width: 500,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 56,
    color: '#ffd98a',
    stroke: 8,
    strokeColor: '#7c2319',
  }),
});
export class ForgeWordUI extends layoutClass<typeof word>(
  'uilayer/activityshenbingdz/duanzao/ShenbingFlyOrWord.scene',
) {}
