import { UIOpen } from '../../../core/data/registry/openers';
import type { Rect } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { Marker } from '../../../kits/map/MarkerSet';
import { QiYuMapNpcUI } from './QiYu.ui';
import type { QiYuNpcVo } from './QiYuHelp';

const SCALE = 0.55;
/** What somebody wants: talk, trade, a duel, or quiet. */
const SIGNS = ['', 'jqicon_duihua', 'jqicon_jiaoyi', 'jqicon_duizhan', 'jqicon_dazuo'];

/** Somebody in the city who has a story to tell. */
export class QiYuMapNpc extends QiYuMapNpcUI implements Marker<QiYuNpcVo> {
  constructor({ data, name, mxId, type }: QiYuNpcVo) {
    super();
    this.lb_name.text = name;
    this.img_sign.skin = `res/story/${SIGNS[type] ?? SIGNS[1]}.png`;
    UIHelp.getActionUnitNoShadow(null, this.spr_model, 0, 0, mxId, SCALE);
    UIHelp.AddClick(this.btn_talk, this, () => UIOpen.QiYuTalkShow?.(data.adventureId, data.npcId));
  }

  /** What sign and name cover, in the points of the road. */
  get signArea(): Rect {
    const { lb_name, img_sign } = this;
    const width = Math.max(lb_name.textWidth, img_sign.width);
    return { x: this.x + (this.width - width) / 2, y: this.y, width, height: lb_name.y + lb_name.height };
  }

  /** Whoever changes is somebody else. */
  update(): void {}
}
