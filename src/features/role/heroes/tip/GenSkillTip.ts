import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { clock, type Node, type Point, stage } from '../../../../engine';
import { TipsRootHelp } from '../../../../framework/TipsRootHelp';
import { GenSkillTipUI } from './GenSkillTip.ui';

const PLACE = { x: -85, y: -240 };
const ENDS = ['click', 'mouseup', 'mouseout'] as const;

let shown: Node | null = null;

/** Shows a small tip beside a node until the next touch; there is one at a time. */
export function showTip(tip: Node, anchor: Node, place: Point): void {
  shown?.destroy();
  shown = TipsRootHelp.getTipsRoot().addChild(tip);
  const { x, y } = anchor.localToGlobal({ x: 0, y: 0 });
  tip.pos(Math.max(0, Math.min(x + place.x, stage.width - tip.width)), y + place.y);
  const end = (): void => {
    stage.offAllCaller(tip);
    tip.destroy();
  };
  // The touch that opens it must not close it.
  clock.afterFrames(1, tip, () => {
    for (const type of ENDS) stage.once(type, tip, end);
  });
}

/** What a skill does. */
export class GenSkillTip extends GenSkillTipUI {
  static create(skillId: number, anchor: Node): void {
    const tip = new GenSkillTip();
    tip.lb_name.text = TableMng.v_s('skillsys', skillId, 'name');
    tip.lb_name.color = GameColor.getColor(TableMng.v_n('skillsys', skillId, 'pinzhi'));
    tip.lb_attr.html = TableMng.v_s('skillsys', skillId, 'des');
    showTip(tip, anchor, PLACE);
  }
}
