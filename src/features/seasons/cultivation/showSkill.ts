/*
 * Turns the id of a row in table `yuanjunms` into a picture path, a name with its level and a
 * description, and writes them into nodes handed in by the caller.
 */
import { TableMng } from '../../../core/data/TableMng';
import type { HtmlLabel, Image } from '../../../engine';

/**
 * Asks for three nodes and no particular class, so whatever layout has them fits.
 */
interface SkillNodes {
  readonly img_icon: Image;
  readonly lb_name: HtmlLabel;
  readonly lb_text: HtmlLabel;
}

export const skillPicture = (id: number): string => `res/saiji2/yuanjun/${TableMng.v_s('yuanjunms', id, 'tubiao')}.png`;

/** "路上有汤 Lv.1". */
export const skillName = (id: number): string =>
  `${TableMng.v_s('yuanjunms', id, 'mingcheng')} Lv.${TableMng.v_s('yuanjunms', id, 'dengji')}`;

/** `note` follows the name. */
export function showSkill({ img_icon, lb_name, lb_text }: SkillNodes, id: number, note = ''): void {
  img_icon.skin = skillPicture(id);
  lb_name.html = skillName(id) + note;
  lb_text.html = TableMng.v_s('yuanjunms', id, 'miaoshu');
}
