/*
 * Lays out the testers' console and the two small parts it creates in numbers: the cell of the
 * things list and the drop-down of a command form. The panel for forms and the list for things lie
 * over the same area, and GmNew shows one at a time. Fields and buttons without an underscore in
 * their names are the ones GmNew reaches through `ui`.
 */
import {
  box,
  comboBox,
  image,
  label,
  layout,
  layoutClass,
  list,
  panel,
  sprite,
  type TextInputProps,
  textInput,
} from '../../engine';
import { quietButton, secondButton, windowFrame } from '../../ui/widgets/look';

/**
 * Shared by the tabs, the panel, the search fields and the list, so they move together. It ends at
 * 1450, above the row of buttons at 1478.
 */
const FORM = { x: 190, y: 150, width: 680, height: 1300 } as const;

/**
 * Three cells of 224 make 672 and fit the form's width of 680. The ground is 6 smaller each way,
 * which leaves the gap between neighbours.
 */
const cell = layout('uilayer/gm/GmButtonItemNew.scene', 224, 116, {
  _ground: image('res/common/element/vq_innerpanel.png', { width: 218, height: 110, sliceGrid: '16,16,16,16' }),
  box_icon: sprite({ x: 5, y: 5 }),
  lbl_name: label('', {
    x: 110,
    y: 5,
    width: 104,
    height: 100,
    valign: 'middle',
    fontSize: 23,
    bold: true,
    wordWrap: true,
    overflow: 'shrink',
  }),
});
export class GmButtonItemNewUI extends layoutClass<typeof cell>('uilayer/gm/GmButtonItemNew.scene') {}

/**
 * The size equals that of a text field in GmNew, so either can stand in the same place of a form.
 */
const combo = layout('uilayer/gm/GmComboItem.scene', 260, 40, { com_sel: comboBox({ width: 260, height: 40 }) });
export class GmComboItemUI extends layoutClass<typeof combo>('uilayer/gm/GmComboItem.scene') {}

/**
 * The given props are spread last and so win over the defaults, as the width of input_num does.
 */
const field = (props: TextInputProps) =>
  textInput({
    width: 240,
    height: 56,
    fontSize: 26,
    skin: 'res/common/element/vq_listbg_01.png',
    sliceGrid: '20,20,20,20',
    ...props,
  });

/**
 * The list starts 140 below the top of the area to make room for the search fields, whose second
 * row ends at 122. The amount is preset to 10 and takes digits only, since it goes into the
 * command as typed.
 */
const ui = layout('uilayer/gm/GmNew.scene', 900, 1600, {
  root: windowFrame(
    '试灯台',
    {
      box_type: box({ x: 30, y: FORM.y, width: 150, height: FORM.height }),
      panel_cont: panel({ ...FORM, vertical: true, elastic: true }, { box_cont: box({ width: FORM.width }) }),
      spt_fit: sprite(
        { x: FORM.x, y: FORM.y },
        {
          input_name: field({ prompt: '名字' }),
          btn_confirm0: quietButton('搜名', { small: true, x: 246, width: 110, height: 56 }),
          input_id: field({ y: 66, prompt: '编号' }),
          btn_confirm1: quietButton('搜号', { small: true, x: 246, y: 66, width: 110, height: 56 }),
          _count: label('数量', { x: 420, y: 14, fontSize: 26, color: '#2b3538' }),
          input_num: field({ x: 486, width: 186, text: '10', restrict: '0-9' }),
        },
      ),
      list_item: list({
        x: FORM.x,
        y: FORM.y + 140,
        width: FORM.width,
        height: FORM.height - 140,
        cell,
        repeatX: 3,
        elastic: true,
      }),
      btn_god: secondButton('一步登檐', { small: true, x: 30, y: 1478, width: 160 }),
      btn_other: quietButton('奖励弹窗', { small: true, x: 200, y: 1478, width: 160 }),
      btn_eff: quietButton('特效测试', { small: true, x: 370, y: 1478, width: 160 }),
      btn_guide: quietButton('指引测试', { small: true, x: 540, y: 1478, width: 160 }),
      btn_talk: quietButton('对白测试', { small: true, x: 710, y: 1478, width: 160 }),
    },
    { paperY: 126, paperHeight: 1440 },
  ),
});
export class GmNewUI extends layoutClass<typeof ui>('uilayer/gm/GmNew.scene') {}
