/*
 * Shows a skill's name and description near a given node. A static field holds the latest tip,
 * which a new one destroys first; a tip also destroys itself on the first click, release or
 * mouse-out on the stage.
 */
import { GameColor } from '../../core/GameColor';
import { TableMng } from '../../core/TableMng';
import { clock, type Node, stage } from '../../engine';
import { TipsRootHelp } from '../../ui/framework/TipsRootHelp';
import { GenSkillTipUI } from './GenSkillTip.ui';

const PLACE = { x: -85, y: -240 };
const ENDS = ['click', 'mouseup', 'mouseout'] as const;

/** What a skill does, above its picture, until the next touch. */
export class GenSkillTip extends GenSkillTipUI {
  private static shown: GenSkillTip | null = null;

  static create(skillId: number, anchor: Node): void {
    GenSkillTip.shown?.destroy();
    const tip = TipsRootHelp.getTipsRoot().addChild(new GenSkillTip());
    const { x, y } = anchor.localToGlobal({ x: 0, y: 0 });
    GenSkillTip.shown = tip;
    // Kept within the stage's width: an anchor at x 40 would give -45 and lands at 0. The height
    // isn't limited.
    tip.pos(Math.max(0, Math.min(x + PLACE.x, stage.width - tip.width)), y + PLACE.y);
    tip.lb_name.text = TableMng.v_s('skillsys', skillId, 'name');
    tip.lb_name.color = GameColor.getColor(TableMng.v_n('skillsys', skillId, 'pinzhi'));
    tip.lb_attr.html = TableMng.v_s('skillsys', skillId, 'des');
    // The touch that opens it must not close it.
    clock.afterFrames(1, tip, () => {
      for (const type of ENDS) stage.once(type, tip, tip.destroy);
    });
  }

  override destroy(): void {
    // Only the listener that fired is gone by now; the others still hold this tip and must be
    // taken off.
    stage.offAllCaller(this);
    super.destroy();
  }
}
