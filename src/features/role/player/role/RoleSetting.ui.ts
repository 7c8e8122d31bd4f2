/*
 * Lays out the settings popup: a panel with two tick boxes and the version, a strip for the area
 * buttons, and two buttons at the foot.
 */
import { box, layout, layoutClass, row } from '../../../../engine';
import {
  body,
  divider,
  innerPanel,
  name,
  popupFrame,
  quietButton,
  secondButton,
  tabButton,
  tickBox,
} from '../../../../ui/widgets/look';

/**
 * Their order gives btn_area1 to btn_area3 their texts, and RoleSetting sends the place in it as
 * the area. The row below is built with a fixed 3, so another area needs that number raised too.
 */
const AREAS = ['台灣', '港澳', '新馬'];

/* @__NO_SIDE_EFFECTS__ */
function caption(text: string, row: number) {
  return name(text, { x: 28, y: row * 80, height: 80, valign: 'middle', fontSize: 28 });
}

/**
 * The area box covers y 412 to 482 and the divider lies at 440, within it; RoleSetting shows just
 * one of the two.
 */
const ui = layout('uilayer/roleinfo/RoleSetting.scene', 720, 690, {
  root: popupFrame(
    '设置',
    { height: 690 },
    {
      _options: innerPanel(
        { x: 50, y: 124, width: 620, height: 256 },
        {
          _rows: box(
            { y: 8, width: 620, height: 240 },
            {
              _music: caption('音乐与声响', 0),
              ck_music: tickBox({ x: 552, y: 20 }, -524),
              _voice: caption('侠客语音', 1),
              ck_voice: tickBox({ x: 552, y: 100 }, -524),
              _version: caption('版本', 2),
              lb_version: body('', { x: 292, y: 160, width: 300, height: 80, align: 'right', valign: 'middle' }),
            },
          ),
        },
      ),
      img_line: divider({ x: 80, y: 440 }),
      box_area: box(
        { x: 50, y: 412, width: 620, height: 70 },
        {
          _area: name('地区', { x: 28, height: 70, valign: 'middle', fontSize: 28 }),
          _areas: row('btn_area', 3, 162, (i) => tabButton(AREAS[i]!), { x: 126 }),
        },
      ),
      btn_cdkey: secondButton('兑换码', { x: 60, y: 532 }),
      btn_account: quietButton('换个账号', { x: 380, y: 532 }),
    },
  ),
});
export default ui;
export class RoleSettingUI extends layoutClass<typeof ui>('uilayer/roleinfo/RoleSetting.scene') {}
