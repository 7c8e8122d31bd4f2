import { box, fontClip, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import {
  body,
  divider,
  helpButton,
  hint,
  mainButton,
  name,
  progressBar,
  quietButton,
  redDot,
} from '../../../../ui/widgets/look';

const slot = layout('uilayer/pet/develop/PetSkillItem.scene', 120, 160, {
  spr_item: sprite({ x: 8 }),
  lab_type: body('', {
    y: 74,
    width: 44,
    align: 'center',
    fontSize: 22,
    bold: true,
    color: '#fbf6ea',
    stroke: 6,
    strokeColor: '#7c2319',
  }),
  btn_xl: quietButton('洗练', { small: true, x: 10, y: 110, width: 100, height: 44, labelSize: 22 }),
  img_red: redDot(120),
});
export class PetSkillItemUI extends layoutClass<typeof slot>('uilayer/pet/develop/PetSkillItem.scene') {}

const attribute = layout('uilayer/pet/PetAttrItem.scene', 350, 40, {
  lbl_des: htmlLabel('', { width: 190, height: 40, align: 'right', valign: 'middle' }),
  lbl_val: htmlLabel('', { x: 194, width: 156, height: 40, valign: 'middle' }),
});
export class PetAttrItemUI extends layoutClass<typeof attribute>('uilayer/pet/PetAttrItem.scene') {}

const ATTRIBUTES = { y: 680, width: 350, height: 200, cell: attribute, repeatX: 1 } as const;

/* @__NO_SIDE_EFFECTS__ */
const sign = (text: string, index: number) =>
  quietButton(text, { small: true, x: 62 + index * 190, y: 518, width: 174, height: 60, labelSize: 25 });

const ui = layout('uilayer/pet/PetMain.scene', 868, 1100, {
  btn_sm: helpButton({ x: 560, y: 20 }),
  spr_ske: sprite({ x: 434, y: 280 }),
  spr_ske2: sprite({ x: 434, y: 480 }),
  lb_name: name('', { y: 24, width: 868, align: 'center', fontSize: 34 }),
  spr_act: sprite(
    {},
    {
      font_jie: fontClip('res/common/number/vq_textnum_04.png', {
        x: 354,
        y: 76,
        width: 80,
        align: 'right',
        sheet: '0123456789()*/,.+-abcd',
      }),
      _stage: body('阶', { x: 440, y: 76 }),
      spr_skill0: sprite({ x: 28, y: 20 }),
      spr_skill1: sprite({ x: 28, y: 184 }),
      spr_skill2: sprite({ x: 28, y: 348 }),
      spr_skill3: sprite({ x: 720, y: 20 }),
      spr_skill4: sprite({ x: 720, y: 184 }),
      spr_skill5: sprite({ x: 720, y: 348 }),
    },
  ),
  spr_noact: hint('它还在睡，鱼干的香味能叫醒它', { y: 76, width: 868, align: 'center', fontSize: 24 }),
  btn_yulang: sign('主技能', 0),
  btn_skin: sign('换皮毛', 1),
  btn_yulan: sign('灵窍', 2),
  btn_attShow: sign('灵窍属性', 3),
  red_skin: redDot(62 + 190 + 174, { y: 512 }),
  img_redYL: redDot(62 + 380 + 174, { y: 512 }),
  _bar: progressBar({ x: 157, y: 604, width: 554, height: 32 }),
  _line: divider({ x: 154, y: 656 }),
  list_attr0: list({ ...ATTRIBUTES, x: 50 }),
  img_jintou: image('res/common/element/jiantou_right.png', { x: 412, y: 720, width: 40, height: 40 }),
  list_attr1: list({ ...ATTRIBUTES, x: 470 }),
  spr_expend: sprite({ x: 434, y: 884 }),
  img_max: hint('它什么都会了，就是不会自己倒水', { y: 960, width: 868, align: 'center', fontSize: 28 }),
  btn_peiyang: mainButton('', { x: 294, y: 990 }),
  img_red: redDot(574, { y: 984 }),
  spr_eff2: sprite({ x: 434, y: 280 }),
});
export default ui;
export class PetMainUI extends layoutClass<typeof ui>('uilayer/pet/PetMain.scene') {}

const cost = layout('uilayer/pet/PetUnit.scene', 250, 96, {
  spr_item: sprite({}),
  lb_num: htmlLabel('', { x: 106, width: 110, height: 96, valign: 'middle', fontSize: 28, overflow: 'shrink' }),
  btn_add: box(
    { x: 206, y: 22, width: 48, height: 52, mouseEnabled: true },
    { _add: image('res/common/element/vq_add_01.png', { x: 4, y: 6, width: 40, height: 40 }) },
  ),
});
export class PetUnitUI extends layoutClass<typeof cost>('uilayer/pet/PetUnit.scene') {}
