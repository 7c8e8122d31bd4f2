import { TableMng } from '../../../../core/data/TableMng';
import type { Node } from '../../../../engine';
import { showTip } from './GenSkillTip';
import { GenSkillTipUI } from './GenSkillTip.ui';

const GAP = 8;

/** What an attribute on a hero's page stands for. */
export const GenShuxTip = {
  /** `row` is the attribute's place on the page: a row of table `xiakesx`. */
  create(anchor: Node, row: number | string): void {
    const attribute = TableMng.v_n('xiakesx', row, 'sux');
    const text = TableMng.v_s('attrdefine', attribute, 'ms');
    if (!text) return;
    const tip = new GenSkillTipUI();
    tip.lb_name.text = TableMng.v_s('attrdefine', attribute, 'name');
    tip.lb_attr.html = text;
    showTip(tip, anchor, { x: 0, y: anchor.height + GAP });
  },
};
