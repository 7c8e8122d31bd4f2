/*
 * Lays out the pet page and the pieces that fill it: skill slot, attribute rows and cost unit.
 * Each layout is paired with a class of the same scene path, and the names in the layout are the
 * fields that the page's code reads, so renaming one means changing its users. Names with a
 * leading underscore are surroundings that PetMain does not touch. In the lower half, heights
 * count from PAPER, so that paper, signs, rows and button shift together.
 */
import { box, hbox, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import { room } from '../../../../framework/places/room.ui';
import {
  body,
  divider,
  helpButton,
  hint,
  innerPanel,
  mainButton,
  name,
  paper,
  plaque,
  progressBar,
  quietButton,
  redDot,
  secondButton,
} from '../../../../ui/widgets/look';

/**
 * The page sets its slots 180 and 190 apart in a column, so a height of 160 keeps them from
 * touching; the button ends at 154.
 */
const slot = layout('uilayer/pet/develop/PetSkillItem.scene', 120, 160, {
  spr_item: sprite({ x: 8 }),
  img_type: image('', { x: -8, y: -10, width: 46, height: 46, sliceGrid: '14,14,14,14' }),
  lab_type: body('', {
    x: -8,
    y: -10,
    width: 46,
    height: 44,
    align: 'center',
    valign: 'middle',
    fontSize: 24,
    bold: true,
    color: '#fbf6ea',
  }),
  btn_xl: quietButton('洗练', { small: true, x: 10, y: 110, width: 100, height: 44, labelSize: 26 }),
  img_red: redDot(120),
});
/**
 * The path has to be the same as in the layout above, here and in the other pairs.
 */
export class PetSkillItemUI extends layoutClass<typeof slot>('uilayer/pet/develop/PetSkillItem.scene') {}

const attribute = layout('uilayer/pet/PetAttrItem.scene', 350, 40, {
  lbl_des: htmlLabel('', { x: 30, width: 170, height: 40, valign: 'middle', overflow: 'shrink' }),
  lbl_val: htmlLabel('', { x: 190, width: 130, height: 40, align: 'right', valign: 'middle' }),
});
export class PetAttrItemUI extends layoutClass<typeof attribute>('uilayer/pet/PetAttrItem.scene') {}

/** What an attribute becomes, and by how much it grows. */
const next = layout('uilayer/pet/PetNextItem.scene', 440, 40, {
  _arrow: image('res/common/element/jiantou_right.png', { y: 4, width: 32, height: 32 }),
  lbl_val: htmlLabel('', { x: 50, width: 150, height: 40, align: 'right', valign: 'middle' }),
  lbl_more: htmlLabel('', { x: 240, width: 170, height: 40, align: 'right', valign: 'middle' }),
});
export class PetNextItemUI extends layoutClass<typeof next>('uilayer/pet/PetNextItem.scene') {}

/** The page stands at (16, 204) of the window. */
export const PAPER_Y = 966;
/**
 * The paper's place within the page: 966 of the window less the 204 at which the page begins gives
 * 762.
 */
const PAPER = PAPER_Y - 204;

/** The name has its plaque to itself until a stage stands beside it. */
export const NAME = { asleep: { x: 284, width: 300 }, awake: { x: 300, width: 180 } } as const;

/**
 * A cell of 40 and a gap of 24 repeat every 64, like the panels of attributeRow, and starting 9
 * below a panel's top centres the 40 in its 58. Change these numbers together, or the texts drift
 * off their panels.
 */
const ATTRIBUTES = { y: PAPER + 167, height: 230, repeatX: 1, spaceY: 24 } as const;

/* @__NO_SIDE_EFFECTS__ */
const sign = (text: string, index: number) =>
  secondButton(text, { small: true, x: 30 + index * 204, y: PAPER + 26, width: 196, height: 66, labelSize: 27 });

/* @__NO_SIDE_EFFECTS__ */
const attributeRow = (index: number) => innerPanel({ x: 28, y: PAPER + 158 + index * 64, width: 812, height: 58 });

/**
 * Several numbers here depend on each other. Signs are 204 apart and 196 wide, so the red dot of
 * the second is placed by its right edge, 30 + 204 + 196 = 430, and that of the third by 634. The
 * awake name ends at 480, before the stage at 490. spr_eff2 shares the place of spr_ske, so the
 * stage effect plays where the figure stands. The costs begin at 34 and take the 440 of
 * COST_WIDTH, which ends at 474, just before the button at 484.
 */
const ui = layout('uilayer/pet/PetMain.scene', 868, 1100, {
  _place: room('garden', { x: -16, y: -96, height: 880 }, { rises: 'true' }),
  _paper: paper({ y: PAPER, width: 868, height: 618, fitAs: 'paper' }),
  btn_sm: helpButton({ x: 810, y: -180 }),
  _rock: image('res/room/pedestal_rock.png', { x: 274, y: PAPER - 222, width: 344, height: 156 }),
  spr_ske: sprite({ x: 446, y: 302, scaleX: 1.7, scaleY: 1.7 }),
  spr_ske2: sprite({ x: 446, y: PAPER - 196 }),
  _name: plaque({ x: 284, y: -66, width: 300, height: 66 }),
  lb_name: name('', { ...NAME.asleep, y: -66, height: 62, align: 'center', valign: 'middle', on: 'night' }),
  spr_act: sprite(
    {},
    {
      _stage: hbox(
        { x: 490, y: -54, width: 80, height: 44, space: 6, align: 'middle' },
        {
          lb_jie: name('', { on: 'night', color: '#f0ddac' }),
          _unit: body('阶', { on: 'night' }),
        },
      ),
      spr_skill0: sprite({ x: 0, y: -60 }),
      spr_skill1: sprite({ x: 0, y: 120 }),
      spr_skill2: sprite({ x: 0, y: 310 }),
      spr_skill3: sprite({ x: 748, y: -60 }),
      spr_skill4: sprite({ x: 748, y: 120 }),
      spr_skill5: sprite({ x: 748, y: 310 }),
    },
  ),
  spr_noact: plaque(
    { x: 224, y: 16, width: 420, height: 52 },
    {
      _wavers: hint('它还没拿定主意，你再哄哄它', {
        width: 420,
        height: 50,
        align: 'center',
        valign: 'middle',
        on: 'night',
      }),
    },
  ),
  btn_yulang: sign('主技能', 0),
  btn_skin: sign('换皮毛', 1),
  btn_yulan: sign('灵窍', 2),
  btn_attShow: sign('灵宠属性', 3),
  red_skin: redDot(30 + 204 + 196, { y: PAPER + 20 }),
  img_redYL: redDot(30 + 408 + 196, { y: PAPER + 20 }),
  _growth: hint('成长', { x: 44, y: PAPER + 112 }),
  _bar: progressBar({ x: 110, y: PAPER + 112, width: 724, height: 30 }),
  img_row0: attributeRow(0),
  img_row1: attributeRow(1),
  img_row2: attributeRow(2),
  list_attr0: list({ ...ATTRIBUTES, x: 28, width: 350, cell: attribute }),
  list_attr1: list({ ...ATTRIBUTES, x: 398, width: 440, cell: next }),
  _line: divider({ x: 154, y: PAPER + 366 }),
  spr_expend: sprite({ x: 34, y: PAPER + 424 }),
  img_max: hint('它什么都会了，就是不会自己倒水', {
    y: PAPER + 470,
    width: 868,
    align: 'center',
    fontSize: 28,
  }),
  btn_peiyang: mainButton('', { x: 484, y: PAPER + 430, width: 340, height: 104, labelSize: 44 }),
  img_red: redDot(824, { y: PAPER + 424 }),
  spr_eff2: sprite({ x: 446, y: 302 }),
});
export default ui;
export class PetMainUI extends layoutClass<typeof ui>('uilayer/pet/PetMain.scene') {}

/**
 * PetMain scales the unit as a whole when several share the row, so the parts keep their
 * proportions. The width of 300 decides when that happens: two units no longer fit in 440 at full
 * size.
 */
const cost = layout('uilayer/pet/PetUnit.scene', 300, 116, {
  spr_item: sprite({}),
  lb_name: name('', { x: 130, y: 14, width: 160, fontSize: 26, color: '#28619a', overflow: 'shrink' }),
  lb_num: htmlLabel('', { x: 130, y: 54, width: 110, height: 48, valign: 'middle', fontSize: 30, overflow: 'shrink' }),
  btn_add: box(
    { x: 240, y: 52, width: 48, height: 52, mouseEnabled: true },
    { _add: image('res/common/element/vq_add_01.png', { x: 4, y: 6, width: 40, height: 40 }) },
  ),
});
export class PetUnitUI extends layoutClass<typeof cost>('uilayer/pet/PetUnit.scene') {}
