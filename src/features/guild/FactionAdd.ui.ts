/*
 * Lays out the window for finding a guild and the row for one guild in its list. The texts in a
 * row are placeholders or captions, and the row class overwrites the variable ones with the
 * guild's data. The note for an empty list lies over the list's own area, so its visibility has to
 * follow the list's content.
 */
import { box, htmlLabel, image, layout, layoutClass, list, textInput } from '../../engine';
import { room } from '../../framework/places/room.ui';
import { helpButton, hint, innerPanel, mainButton, name, quietButton, secondButton } from '../../ui/widgets/look';
import { flag, INK, night } from './parts.ui';

/**
 * The background is 168 high in a row of 178, which leaves a gap of 10 between rows. `flag`
 * contributes the nodes `img_flag` and `lb_sname`, which the row class fills although they aren't
 * spelled out here. `img_power` starts hidden, as not every guild has a mark.
 */
const unit = layout('uilayer/faction/FactionAddUnit.scene', 886, 178, {
  img_bg: image('res/common/element/vq_textbg_04.png', {
    x: 10,
    width: 866,
    height: 168,
    sliceGrid: '20,20,20,20',
  }),
  ...flag(26, 24, 116),
  lb_lg_name: name('', { x: 168, y: 26, width: 330, fontSize: 33, overflow: 'shrink' }),
  img_power: image('', { x: 520, y: 20, width: 56, height: 56, visible: false }),
  _leader: hint('帮主', { x: 168, y: 96 }),
  lb_lg_lead: htmlLabel('', { x: 222, y: 92, width: 210, fontSize: 26, color: INK }),
  _lv: hint('等级', { x: 436, y: 96 }),
  lb_lg_lv: name('', { x: 490, y: 90, fontSize: 27 }),
  _num: hint('人数', { x: 544, y: 96 }),
  lb_lg_num: name('', { x: 598, y: 90, fontSize: 27 }),
  btn_op: secondButton('申请', { x: 694, y: 50, small: true }),
});
export class FactionAddUnitUI extends layoutClass<typeof unit>('uilayer/faction/FactionAddUnit.scene') {}

/**
 * Shared by both lower buttons. The list ends at 574 + 894 = 1468, so 18 remain between them.
 */
const BUTTONS_Y = 1486;

/**
 * The input sits 18 inside its panel on both sides: 30 + 18 = 48 and 420 - 36 = 384. Moving one
 * means moving the other, as they are siblings.
 */
const ui = layout('uilayer/faction/FactionAdd.scene', 900, 1600, {
  _night: night,
  root: box(
    { width: 900, height: 1600 },
    {
      _field: innerPanel({ x: 30, y: 484, width: 420, height: 70 }),
      inp_text: textInput({
        x: 48,
        y: 484,
        width: 384,
        height: 70,
        prompt: '按名字找帮会',
        promptColor: '#74746a',
        color: INK,
        fontSize: 26,
        maxChars: 12,
      }),
      btn_search: secondButton('寻找', { x: 464, y: 486, small: true }),
      btn_beinvite: quietButton('来帖', { x: 644, y: 486, width: 140, small: true }),
      btn_sm: helpButton({ x: 806, y: 489 }),
      lst_mem: list({ x: 7, y: 574, width: 886, height: 894 }),
      lb_zwbh: box(
        { y: 620, width: 900, height: 620 },
        {
          _yard: room('yard', { x: 36, y: 0, width: 828, height: 430 }),
          _text: hint('这条路上还没有这样的帮会。\n院子空着，不如自己立一个。', {
            y: 470,
            width: 900,
            align: 'center',
            fontSize: 28,
            leading: 10,
          }),
        },
      ),
      btn_create: secondButton('自己立帮', { x: 140, y: BUTTONS_Y }),
      btn_addauto: mainButton('一键申请', { x: 480, y: BUTTONS_Y }),
    },
  ),
});
export default ui;
export class FactionAddUI extends layoutClass<typeof ui>('uilayer/faction/FactionAdd.scene') {}
