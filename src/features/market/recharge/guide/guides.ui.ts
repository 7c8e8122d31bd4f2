/*
 * Lays out the two small windows of the recharge guides, one with a picture to scan and one with
 * the role's id to copy. Their texts and picture are set by WxErwei and QQiosRecharge.
 */
import { htmlLabel, image, layout, layoutClass } from '../../../../engine';
import { body, innerPanel, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

const STEP = { x: 50, width: 620, fontSize: 28, color: '#2b3538', leading: 12 } as const;

/**
 * The picture of 400 stands 20 inside its frame of 440 on each side, so both have to move
 * together.
 */
const code = layout('uilayer/rechargeGuide/WxErwei.scene', 720, 900, {
  root: popupFrame(
    '扫码充值',
    { height: 900 },
    {
      lb_step1: htmlLabel('', { ...STEP, y: 110 }),
      lb_step2: htmlLabel('', { ...STEP, y: 170 }),
      _frame: innerPanel({ x: 140, y: 360, width: 440, height: 440 }),
      img_code: image('', { x: 160, y: 380, width: 400, height: 400 }),
    },
  ),
});
export class WxErweiUI extends layoutClass<typeof code>('uilayer/rechargeGuide/WxErwei.scene') {}

/**
 * The id's label has the same box as the field behind it, which centres the text in it.
 */
const copy = layout('uilayer/rechargeGuide/QQiosRecharge.scene', 720, 480, {
  root: popupFrame(
    '角色编号',
    { height: 480 },
    {
      _text: body('到充值处报上这个编号，银钱便记到你名下。', { y: 110, width: 720, align: 'center' }),
      _field: innerPanel({ x: 110, y: 180, width: 500, height: 84 }),
      lb_rid: name('', { x: 110, y: 180, width: 500, height: 84, align: 'center', valign: 'middle' }),
      btn_copy: mainButton('复制', { x: 220, y: 320 }),
    },
  ),
});
export class QQiosRechargeUI extends layoutClass<typeof copy>('uilayer/rechargeGuide/QQiosRecharge.scene') {}
export default [code, copy];
