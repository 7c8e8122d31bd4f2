/*
 * Fills the icon, frame and name of a wudao skill from its row in `jxwd`, with the quality
 * choosing both the frame and the colour of the name.
 */
import { TableMng } from '../../../../core/data/TableMng';
import type { Image, Label } from '../../../../engine';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';

/**
 * Any view with these three children fits, whatever its class.
 */
interface SkillHead {
  readonly img_icon: Image;
  readonly img_skin: Image;
  readonly lb_name: Label;
}

/** Shows a wudao skill with the colour of its quality. */
export function showWudaoSkill(head: SkillHead, id: number): void {
  const quality = TableMng.v_n('jxwd', id, 'pinzhi');
  head.img_icon.skin = XiakeHelp.getSkillIconRes(TableMng.v_s('jxwd', id, 'tubiao'));
  // A quality without a frame of its own gets that of quality 1.
  head.img_skin.skin = `res/common/element/${XiakeHelp.skillBgDict[quality] ?? XiakeHelp.skillBgDict[1]}`;
  head.lb_name.text = `${TableMng.v_s('jxwd', id, 'cengshu')}·${TableMng.v_s('jxwd', id, 'mingzi')}`;
  head.lb_name.color = XiakeHelp.getShowPinzColor(quality);
}
