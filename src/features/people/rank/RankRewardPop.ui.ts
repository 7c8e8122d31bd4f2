import { image, layout, layoutClass, list } from '../../../engine';
import { body, hint, listRow, name, popupFrame, redDot } from '../../../ui/widgets/look';
import type { RankRewardItem } from './RankRewardItem';

const item = layout('uilayer/rank/RankRewardItem.scene', 640, 124, {
  img_bg: listRow({ width: 640, height: 116, mouseEnabled: true }),
  lb_des: name('', { x: 24, y: 20, width: 480, fontSize: 27, overflow: 'shrink' }),
  lb_caption: hint('', { x: 24, y: 66, fontSize: 23 }),
  lb_name: body('', { x: 140, y: 66, fontSize: 23 }),
  img_get: image('res/common/element/vq_yz_ylq.png', { x: 524, y: 20, width: 96, height: 72 }),
  img_red: redDot(634),
});
export class RankRewardItemUI extends layoutClass<typeof item>('uilayer/rank/RankRewardItem.scene') {}

const ui = layout('uilayer/rank/RankRewardPop.scene', 720, 860, {
  root: popupFrame(
    '榜赏',
    { height: 860 },
    { list_award: list<RankRewardItem>({ x: 40, y: 120, width: 640, height: 690, cell: item, spaceY: 6 }) },
  ),
});
export default ui;
export class RankRewardPopUI extends layoutClass<typeof ui>('uilayer/rank/RankRewardPop.scene') {}
