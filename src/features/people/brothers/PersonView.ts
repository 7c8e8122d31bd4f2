import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { Box, Label, Sprite } from '../../../engine';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { PBroleSys } from '../../../login/PBroleSys';
import type { JIEYI_TEAM_DATA } from '../../../proto';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';

export const FIGURE_SCALE = 0.68;

/** The nodes that every row and card of a person has. */
interface PersonNodes {
  readonly img_head?: Box;
  /** Where he stands himself, instead of his head. */
  readonly spr_model?: Sprite;
  readonly lb_name: Label;
  readonly lb_power: Label;
  readonly lb_lv?: Label;
}

/** Shows somebody's head, level, name and power. */
export class PersonView {
  private readonly head;

  constructor(private readonly nodes: PersonNodes) {
    const { img_head } = nodes;
    this.head = img_head && HeadItemHelp.Create2(img_head, img_head.width);
  }

  show({ avatar, headBox, lv, roleName, quality, xiaKeId, zhanli }: JIEYI_TEAM_DATA): void {
    const { lb_lv, lb_name, lb_power, spr_model } = this.nodes;
    this.head?.updateIcon(avatar);
    this.head?.updateFrame(headBox);
    this.head?.updateLv(lv);
    spr_model?.destroyChildren();
    if (spr_model) SkeletonMng.addXiaKeZS(TableMng.v_n('xiake', xiaKeId, 'moxingid'), spr_model, 0, 0, FIGURE_SCALE);
    if (lb_lv) lb_lv.text = String(lv);
    lb_name.text = roleName;
    lb_name.color = GameColor.getColor(quality);
    lb_power.text = GameUtil.format(Lang.v('jieyi', 'zhanli'), GameUtil.numberShowM_LB(zhanli, true));
  }
}

/** The plate of a member's place: the first, second, third or fourth brother or sister. */
export function showRankBg(heroId: number, position: number): string {
  return `res/jieyi/jy_${heroId === RoleHelp.manId ? 'xiongdi' : 'jiemei'}0${position + 1}.png`;
}

export function openCard(person: JIEYI_TEAM_DATA | null): void {
  if (person?.rid) PBroleSys.openPlayerInfo(person.rid);
}
