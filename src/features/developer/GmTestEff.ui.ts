/*
 * Lays out the effect tester: a stage above and a grid of inputs and buttons on the paper below.
 * The helpers `field` and `test` turn a row number into a height, so a row can be added without
 * counting pixels. GmTestEff finds the action buttons by "act" and the action's name, which ties
 * those keys to its list.
 */
import { layout, layoutClass, sprite, type TextInputProps, textInput } from '../../engine';
import { body, quietButton, tickBox, windowFrame } from '../../ui/widgets/look';

/**
 * Row n starts at 1010 + 74n, so row 3 lies at 1232.
 */
const FIRST = 1010;
const ROW = 74;
/**
 * Both stage sprites have their origin here, 190 above the paper's edge at 970.
 */
const FEET = 780;

/**
 * Extra props come last and override the defaults.
 */
const field = (x: number, row: number, prompt: string, props: TextInputProps = {}) =>
  textInput({
    x,
    y: FIRST + row * ROW,
    width: 196,
    height: 60,
    fontSize: 26,
    prompt,
    skin: 'res/common/element/vq_listbg_01.png',
    sliceGrid: '20,20,20,20',
    ...props,
  });
/**
 * At a width of 156, columns 166 apart leave a gap of 10.
 */
const test = (text: string, x: number, row: number) =>
  quietButton(text, { small: true, x, y: FIRST + row * ROW, width: 156, height: 60, labelSize: 25 });

const ui = layout('uilayer/gm/GmTestEff.scene', 900, 1600, {
  root: windowFrame(
    '特效测试',
    {
      unit_spt: sprite({ x: 450, y: FEET }),
      unit: sprite({ x: 450, y: FEET }),
      boLeft: sprite({ y: 240 }),
      boRight: sprite({ y: 240 }),
      la_eff: field(40, 0, '编号'),
      la_time: field(246, 0, '时间'),
      inp_px: field(452, 0, '横移'),
      inp_py: field(658, 0, '纵移'),
      laSkill: field(40, 1, '招式'),
      laAction: field(246, 1, '动作'),
      laReverse: field(452, 1, '1为反向'),
      btnTest: test('特效', 40, 2),
      btn_ske: test('骨骼', 206, 2),
      btnAct: test('动作', 372, 2),
      btnSkill: test('演练', 538, 2),
      btnSkillName: test('招名', 704, 2),
      actstand: test('站', 40, 3),
      actwalk: test('走', 206, 3),
      actrun: test('跑', 372, 3),
      acthit1: test('挨打', 538, 3),
      actxuanyun: test('眩晕', 704, 3),
      cb_pm00: tickBox({ x: 40, y: FIRST + 4 * ROW + 10 }),
      _whole: body('骨骼放全屏', { x: 92, y: FIRST + 4 * ROW + 16 }),
      cb_skefull: tickBox({ x: 300, y: FIRST + 4 * ROW + 10 }),
      _file: body('编号是文件名', { x: 352, y: FIRST + 4 * ROW + 16 }),
    },
    { paperY: 970, paperHeight: 600, place: 'yard' },
  ),
});
export class GmTestEffUI extends layoutClass<typeof ui>('uilayer/gm/GmTestEff.scene') {}
