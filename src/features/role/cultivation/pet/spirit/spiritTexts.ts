/*
 * Turns table rows and the state of the current pet into what the spirit windows display.
 * `attributeOf` splits a table entry and leaves the number to `valueText`, while `showSpiritSkill`
 * writes straight into nodes that the caller owns.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import { GameColor } from '../../../../../core/text/GameColor';
import { GameUtil } from '../../../../../core/text/GameUtil';
import { Lang } from '../../../../../core/text/Lang';
import type { Image, Label } from '../../../../../engine';
import { showSkillPicture } from '../../../../../ui/heroes/skillPicture';
import { getCurInfo } from '../petGrowth';
import { getSkillData } from '../petSkills';

const PLAIN_VALUE = 1;

export const spiritText = (key: string, ...values: readonly unknown[]): string =>
  GameUtil.format(Lang.v('petlingzhi', key), ...values);

/** The names of slots, as in a sentence. */
export const slotNames = (slots: readonly number[]): string =>
  slots.map((slot) => TableMng.v_s('cwexercise', slot, 'name')).join('、');

/**
 * The percent sign is the default: an attribute goes without it only if its `sjlx` is 1.
 */
export const valueText = (attribute: number, value: number): string =>
  GameUtil.numberShowM(value, true) + (TableMng.v_n('attrdefine', attribute, 'sjlx') === PLAIN_VALUE ? '' : '%');

/** "id_value" as the name of the attribute and its value. */
export function attributeOf(text: string): { name: string; value: string } {
  // "202_111" gives id 202 and value 111, shown with a plus in front; a part that is absent counts
  // as 0.
  const [id = 0, value = 0] = text.split('_').map(Number);
  return { name: TableMng.v_s('attrdefine', id, 'name'), value: `+${valueText(id, value)}` };
}

interface SkillNodes {
  readonly img_skin: Image;
  readonly img_icon: Image;
  readonly lb_name: Label;
  readonly lb_qhMsg: Label;
}

/** Shows the main skill, and how far the spirit has raised it. */
export function showSpiritSkill(nodes: SkillNodes, onNight = false): void {
  // The first entry counts as the main skill. Without skills or a current pet, row 0 is looked up
  // instead of failing.
  const skill = getSkillData()[0]?.id ?? 0;
  showSkillPicture(nodes.img_skin, nodes.img_icon, skill);
  nodes.lb_name.text = TableMng.v_s('skillsys', skill, 'name');
  const quality = TableMng.v_n('skillsys', skill, 'pinzhi');
  nodes.lb_name.color = GameColor.getColor(quality, onNight);
  nodes.lb_qhMsg.text = TableMng.v_s('cwgnosis', getCurInfo()?.gnosis ?? 0, 'skillDes');
}
