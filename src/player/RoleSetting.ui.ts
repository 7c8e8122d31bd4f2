/*
 * Lays out the settings window: sound switches, a choice of area, and buttons for a code and for
 * changing the account.
 */
import { box, layout, layoutClass, row } from '../engine';
import {
  body,
  hint,
  innerPanel,
  name,
  popupFrame,
  quietButton,
  secondButton,
  tabButton,
  tickBox,
} from '../ui/widgets/look';

/**
 * The row of tabs reads these by index with a fixed count of 3: a fourth needs that count raised,
 * and a missing one would give an undefined label.
 */
const AREAS = ['台灣', '港澳', '新馬'];

const ui = layout('uilayer/roleinfo/RoleSetting.scene', 720, 820, {
  root: popupFrame(
    '设置',
    { height: 820 },
    {
      _sounds: innerPanel(
        { x: 50, y: 130, width: 620, height: 190 },
        {
          _music: name('音乐与声响', { x: 28, y: 30 }),
          ck_music: tickBox({ x: 550, y: 30 }),
          _voice: name('侠客语音', { x: 28, y: 112 }),
          ck_voice: tickBox({ x: 550, y: 112 }),
        },
      ),
      box_area: box(
        { x: 50, y: 348, width: 620, height: 90 },
        {
          _area: body('地区', { x: 28, height: 70, valign: 'middle' }),
          _areas: row('btn_area', 3, 162, (i) => tabButton(AREAS[i]!), { x: 126 }),
        },
      ),
      btn_cdkey: secondButton('兑换码', { x: 60, y: 480 }),
      btn_account: quietButton('换个账号', { x: 380, y: 480 }),
      lb_version: hint('', { y: 740, width: 720, align: 'center' }),
    },
  ),
});
export default ui;
/**
 * The type argument vanishes at run time, so the path alone is what `layoutClass` receives.
 */
export class RoleSettingUI extends layoutClass<typeof ui>('uilayer/roleinfo/RoleSetting.scene') {}
