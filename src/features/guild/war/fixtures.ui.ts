import { image, layout, layoutClass, sprite } from '../../../engine';
import { name } from '../../../ui/widgets/look';

/** Something that lies on the field; its middle is the place. */
const resource = layout('uilayer/wendingjh/WenDingResource.scene', 96, 96, { spr_model: sprite({ x: 48, y: 48 }) });
export class WenDingResourceUI extends layoutClass<typeof resource>('uilayer/wendingjh/WenDingResource.scene') {}

/** How far the player has come with gathering. */
const gather = layout('uilayer/wendingjh/WenDingGather.scene', 148, 20, {
  pro_bg: image('res/common/element/vq_progressbg.png', { width: 148, height: 20, sliceGrid: '8,12,8,12' }),
  pn_pro: image('res/common/element/vq_progress_yellow.png', {
    x: 2,
    y: 2,
    width: 2,
    height: 16,
    sliceGrid: '5,1,5,1',
  }),
});
export class WenDingGatherUI extends layoutClass<typeof gather>('uilayer/wendingjh/WenDingGather.scene') {}

/** The board under the eaves over a camp's gate, and the flags that stand there. */
const army = layout('uilayer/wendingjh/WenDingArmy.scene', 0, 0, {
  spr_flags: sprite(),
  spr_model: sprite(),
  img_banner: image('', { x: -30, y: -102, width: 60, height: 46, sliceGrid: '8,12,8,14' }),
  lb_name: name('', { x: -30, y: -102, width: 60, height: 46, align: 'center', valign: 'middle', fontSize: 32 }),
});
export class WenDingArmyUI extends layoutClass<typeof army>('uilayer/wendingjh/WenDingArmy.scene') {}

/** Where flags are planted, or grain is handed in. */
const place = layout('uilayer/wendingjh/WenDingFlag.scene', 0, 0, {
  img_place: image('', { x: -75, y: -96, width: 150, height: 130 }),
  spr_model: sprite({ y: -96, visible: false }),
});
export class WenDingPlaceUI extends layoutClass<typeof place>('uilayer/wendingjh/WenDingFlag.scene') {}
