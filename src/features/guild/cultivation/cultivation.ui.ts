/*
 * Describes the skill card, the window that lists the cards and the popup for one skill, each as a
 * layout with a class made from it. The classes are extended or opened in FactionXiuLian.ts, which
 * fills the empty texts, pictures and sprites by their child names. Renaming a child therefore
 * means changing that code too.
 */
import { box, htmlLabel, image, layout, layoutClass, panel, sprite } from '../../../engine';
import {
  body,
  helpButton,
  hint,
  innerPanel,
  mainButton,
  name,
  popupFrame,
  redDot,
  windowFrame,
} from '../../../ui/widgets/look';

/**
 * Smaller than the 408 by 186 grid cell used when the cards are placed, which leaves 24 points
 * between columns and 14 between rows.
 */
const CARD = { width: 384, height: 172 } as const;

/**
 * Only the ground and the two pictures sit inside spr_gray, so a locked skill keeps its name,
 * level and description in colour.
 */
const card = layout('uilayer/factionxiulian/FactionXLSkill.scene', CARD.width, CARD.height, {
  box_click: box(
    { ...CARD, mouseEnabled: true },
    {
      spr_gray: sprite(
        {},
        {
          _ground: innerPanel(CARD),
          img_bg: image('', { x: 14, y: 18, width: 112, height: 112 }),
          img_icon: image('', { x: 24, y: 28, width: 92, height: 92 }),
        },
      ),
      lb_lv: name('', { x: 14, y: 132, width: 112, align: 'center', fontSize: 26 }),
      lb_name: name('', { x: 142, y: 18, width: 196, fontSize: 28, overflow: 'shrink' }),
      lb_desc: body('', { x: 142, y: 58, width: 232, height: 106, wordWrap: true, overflow: 'shrink' }),
      img_recom: name('荐', { x: 342, y: 14, fontSize: 26, color: '#b33b2b' }),
      img_red: redDot(CARD.width),
    },
  ),
});
export class FactionXLSkillUI extends layoutClass<typeof card>('uilayer/factionxiulian/FactionXLSkill.scene') {}

/**
 * sp_items has no height here because it depends on the number of groups; the window sets it after
 * placing the cards. Two columns take 408 + 384 = 792 points and fit its width of 808.
 */
const ui = layout('uilayer/factionxiulian/FactionXiuLian.scene', 900, 1600, {
  root: windowFrame(
    '帮会修炼',
    {
      btn_tip: helpButton({ x: 820, y: 24 }),
      lb_own: name('', { x: 60, y: 530, width: 380, fontSize: 26 }),
      lb_lv: htmlLabel('', { x: 440, y: 530, width: 400, align: 'right', fontSize: 26, color: '#2b3538' }),
      pn_list: panel({ x: 46, y: 580, width: 808, height: 946, vertical: true }, { sp_items: sprite({ width: 808 }) }),
    },
    { paperY: 500, paperHeight: 1070, place: 'yard', placeHeight: 420, short: true },
  ),
});
export class FactionXiuLianUI extends layoutClass<typeof ui>('uilayer/factionxiulian/FactionXiuLian.scene') {}

const SIZE = { width: 720, height: 860 } as const;
/**
 * Both value panels share this size. The left one spans x 50 to 330, the arrow 330 to 390, the
 * right one 390 to 670, so 50 points stay free on each side of the popup.
 */
const LINES = { width: 280, height: 256 } as const;

/**
 * lb_lock lies in the area of box_upgrp, so only one of them may be visible at a time. box_eff
 * sits on the middle of img_bg, 60 + 120 / 2 = 120 and 110 + 120 / 2 = 170, and has to move with
 * it. lb_now stands outside its panel, at the panel's corner plus 18 and 46, the same offset that
 * lb_next has inside box_next.
 */
const tip = layout('uilayer/factionxiulian/FactionXLUpTip.scene', SIZE.width, SIZE.height, {
  root: popupFrame('修炼', SIZE, {
    img_bg: image('', { x: 60, y: 110, width: 120, height: 120 }),
    img_icon: image('', { x: 72, y: 122, width: 96, height: 96 }),
    box_eff: sprite({ x: 120, y: 170 }),
    lb_name: name('', { x: 210, y: 124, fontSize: 34 }),
    lb_lv: name('', { x: 210, y: 176, fontSize: 28, color: '#964a14' }),
    _now: innerPanel({ x: 50, y: 256, ...LINES }, { _text: hint('现在', { x: 18, y: 12 }) }),
    lb_now: htmlLabel('', { x: 68, y: 302, width: 244, fontSize: 26, leading: 14, color: '#2b3538' }),
    img_arrow: name('→', { x: 330, y: 340, width: 60, align: 'center', fontSize: 42 }),
    box_next: innerPanel(
      { x: 390, y: 256, ...LINES },
      {
        _text: hint('升级后', { x: 18, y: 12 }),
        lb_next: htmlLabel('', { x: 18, y: 46, width: 244, fontSize: 26, leading: 14, color: '#27693c' }),
      },
    ),
    lb_tupo: htmlLabel('', { x: 40, y: 530, width: 640, align: 'center', fontSize: 26, color: '#964a14' }),
    lb_lock: htmlLabel('', { x: 40, y: 660, width: 640, align: 'center', fontSize: 28, color: '#2b3538' }),
    box_upgrp: sprite(
      {},
      {
        sp_item: sprite({ x: 250, y: 632 }),
        lbl_cost: htmlLabel('', { x: 330, y: 616, width: 330, fontSize: 30, color: '#2b3538' }),
        btn_up: mainButton('升级', { x: 220, y: 728 }),
      },
    ),
  }),
});
export class FactionXLUpTipUI extends layoutClass<typeof tip>('uilayer/factionxiulian/FactionXLUpTip.scene') {}
