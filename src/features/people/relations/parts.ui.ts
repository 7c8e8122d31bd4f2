/*
 * Declares the layouts of the small pieces that the relations screens are put together from, with
 * a class for each. A layout is given under a scene path and its class repeats that path; the
 * constant itself reaches the class only as a type, so the two paths have to agree. Texts and many
 * of the pictures start empty, to be filled by whoever creates the piece. Several pieces spread to
 * both sides of x = 0, so that a parent can place them by their middle.
 */
import { box, htmlLabel, image, label, layout, layoutClass, sprite } from '../../../engine';
import { body, levelPill, name, title } from '../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';

// ---- attributes: rows stacked in columns, centred on their origin ----

const row = layout('uilayer/jianghuguanxi/JiangHuGuanXiAttrItem.scene', 0, 38, {
  lb_name: htmlLabel('', {
    x: -132,
    width: 132,
    height: 38,
    align: 'right',
    valign: 'middle',
    fontSize: 26,
    wordWrap: false,
  }),
  lb_num: htmlLabel('', { x: 0, width: 112, height: 38, valign: 'middle', fontSize: 26 }),
  img_up: image(`${ELEMENT}vq_arrow_up.png`, { x: 104, y: 7, width: 24, height: 24, visible: false }),
});
/**
 * The right-aligned name ends at x = 0, just where the number begins, so the seam between them
 * stays put however long either is. The arrow starts hidden.
 */
export class JiangHuGuanXiAttrItemUI extends layoutClass<typeof row>(
  'uilayer/jianghuguanxi/JiangHuGuanXiAttrItem.scene',
) {}

const column = layout('uilayer/jianghuguanxi/JiangHuGuanXiAttr.scene', 0, 0, { sp_attr: sprite() });
/**
 * It has no size and no content of its own: the rows are added to `sp_attr` at run time.
 */
export class JiangHuGuanXiAttrUI extends layoutClass<typeof column>('uilayer/jianghuguanxi/JiangHuGuanXiAttr.scene') {}

/**
 * Both texts run from -130 to 130, which puts their middle at x = 0. The attributes hang from y =
 * 100, below them.
 */
const levelColumn = layout('uilayer/jianghuguanxi/JiangHuGuanXiGiftLv.scene', 0, 0, {
  lb_exp_name: title('', { on: 'night', x: -130, width: 260, align: 'center', fontSize: 32 }),
  fc_exp_lv: body('', { on: 'night', x: -130, y: 50, width: 260, align: 'center', color: '#f0ddac' }),
  sp_attr: sprite({ y: 100 }),
});
export class JiangHuGuanXiGiftLvUI extends layoutClass<typeof levelColumn>(
  'uilayer/jianghuguanxi/JiangHuGuanXiGiftLv.scene',
) {}

// ---- skills ----

const SKILL = 104;
/**
 * Leaves a margin of 6 on each side of the background: 6 + 92 + 6 = 104.
 */
const PICTURE = { x: 6, y: 6, width: 92, height: 92 } as const;

/**
 * Measured from its top left corner, unlike the skill with its effect below. The background takes
 * the touches, and the lock shows until it is hidden.
 */
const slot = layout('uilayer/jianghuguanxi/JiangHuGuanXiSkillItem.scene', SKILL, SKILL, {
  img_bg: image('', { width: SKILL, height: SKILL, mouseEnabled: true }),
  img_icon: image('', PICTURE),
  img_open: image(`${ELEMENT}vq_lock.png`, { x: 28, y: 28, width: 48, height: 48 }),
  img_lv: levelPill({ x: 48, y: 74 }),
});
export class JiangHuGuanXiSkillItemUI extends layoutClass<typeof slot>(
  'uilayer/jianghuguanxi/JiangHuGuanXiSkillItem.scene',
) {}

/** A skill with its effect, centred on the origin. */
const skill = layout('uilayer/jianghuguanxi/JiangHuGuanXiSkillLv.scene', 0, 0, {
  img_bg: image('', { x: -SKILL / 2, width: SKILL, height: SKILL }),
  img_icon: image('', { x: PICTURE.x - SKILL / 2, y: PICTURE.y, width: PICTURE.width, height: PICTURE.height }),
  img_lv: levelPill({ x: -4, y: 74 }),
  lb_name: name('', { on: 'night', x: -140, y: 118, width: 280, align: 'center' }),
  lb_des: htmlLabel('', {
    x: -140,
    y: 164,
    width: 280,
    height: 84,
    align: 'center',
    fontSize: 26,
    color: '#e9e7dd',
    wordWrap: true,
    leading: 6,
  }),
});
/**
 * Picture and level pill keep their places from the slot, moved left by half its width: 6 - 52 =
 * -46 and 48 - 52 = -4.
 */
export class JiangHuGuanXiSkillLvUI extends layoutClass<typeof skill>(
  'uilayer/jianghuguanxi/JiangHuGuanXiSkillLv.scene',
) {}

// ---- the map ----

const HEAD = 130;

/** The place of a hero on the map, centred on the origin. */
const hero = layout('uilayer/jianghuguanxi/JiangHuGuanXiXiaKeAu.scene', 160, 190, {
  img_head: image('', { x: 15, width: HEAD, height: HEAD }),
  img_lock: image(`${ELEMENT}vq_lock.png`, { x: 56, y: 42, width: 48, height: 48 }),
  img_exp: image(`${ELEMENT}vq_respill.png`, { x: 52, y: 106, width: 56, height: 36, sliceGrid: '17,20,17,20' }),
  lb_exp: label('', {
    x: 52,
    y: 106,
    width: 56,
    height: 36,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    bold: true,
    color: '#f0ddac',
  }),
  // Trees stand behind it.
  lb_name: name('', {
    x: -20,
    y: 144,
    width: 200,
    align: 'center',
    fontSize: 28,
    stroke: 5,
    strokeColor: '#f3ead2',
  }),
  btn_exp: box({ width: 160, height: 190, mouseEnabled: true }),
});
/**
 * The parts share the middle x = 80, for example 15 + 130 / 2 for the head and -20 + 200 / 2 for
 * the name. `btn_exp` covers the whole 160 by 190, so a touch anywhere on the hero counts.
 */
export class JiangHuGuanXiXiaKeAuUI extends layoutClass<typeof hero>(
  'uilayer/jianghuguanxi/JiangHuGuanXiXiaKeAu.scene',
) {}

/** What joins two heroes, centred on the origin. */
const line = layout('uilayer/jianghuguanxi/JiangHuGuanXiLine.scene', 0, 0, {
  img_line: image('', { width: 200, height: 7, anchorX: 0.5, anchorY: 0.5, alpha: 0.75 }),
  img_tab: image('', { width: 95, height: 40, anchorX: 0.5, anchorY: 0.5, sliceGrid: '14,18,14,18' }),
  lb_name: htmlLabel('', { height: 40, valign: 'middle', overflow: 'shrink', fontSize: 26, bold: true }),
});
/**
 * Both pictures are anchored in their middle, so the line can be stretched and turned without
 * leaving its place. The name has neither x nor width here.
 */
export class JiangHuGuanXiLineUI extends layoutClass<typeof line>('uilayer/jianghuguanxi/JiangHuGuanXiLine.scene') {}
