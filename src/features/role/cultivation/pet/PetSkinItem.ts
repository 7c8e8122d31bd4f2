/*
 * Shows one pet skin as a picture with a quality frame and a sign of its status. setData sets the
 * pictures and what is visible from the skin's id and status, so the same item can be given
 * another skin later.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { tweens } from '../../../../engine';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { PetSkinItemUI } from './PetWindows.ui';
import { type PetSkinVo, SkinStatus } from './petSkins';

const SELECTED_SCALE = 1.2;
const MARKS: Partial<Record<SkinStatus, string>> = { [SkinStatus.worn]: 'pf_cdz', [SkinStatus.missing]: 'pf_wjh' };

/** A skin in the strip; the selected one is larger. */
export class PetSkinItem extends PetSkinItemUI {
  setData({ skinId, status }: PetSkinVo, isSelected: boolean, time: number): void {
    const scale = isSelected ? SELECTED_SCALE : 1;
    const mark = MARKS[status];
    tweens.to(this.spr_scale, { scaleX: scale, scaleY: scale }, time, null, null, 0, true);
    this.img_canact.visible = this.img_red.visible = status === SkinStatus.canActivate;
    this.img_sel.visible = isSelected;
    // Only worn and missing have a mark; for the other statuses the picture is hidden and keeps
    // its last skin.
    this.img_status.visible = mark !== undefined;
    if (mark) this.img_status.skin = `res/general/pifu/${mark}.png`;
    const frame = XiakeHelp.pinzHeadBgImgDict[TableMng.v_n('cwskin', skinId, 'quality')];
    this.img_qua.skin = `res/common/element/${frame}`;
    this.img_icon.skin = `res/icon/head/squarebig/${skinId}.png`;
  }
}
