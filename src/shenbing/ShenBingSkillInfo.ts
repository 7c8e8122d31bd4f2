/*
 * Opens a small note about a skill near the node that was pressed and removes it at the next
 * click, release or move out on the stage. A static field remembers the latest note so that a new
 * one replaces it.
 */
import { GameColor } from '../core/GameColor';
import { TableMng } from '../core/TableMng';
import { clock, type Node, stage } from '../engine';
import { TipsRootHelp } from '../ui/framework/TipsRootHelp';
import { ShenBingSkillInfoUI } from './ShenBingTips.ui';

const PLACE = { x: -85, y: -240 };
const ENDS = ['click', 'mouseup', 'mouseout'] as const;

/** What a skill does, beside its button, until the next touch. */
export class ShenBingSkillInfo extends ShenBingSkillInfoUI {
  private static shown: ShenBingSkillInfo | null = null;

  static create(skillId: number, anchor: Node): void {
    ShenBingSkillInfo.shown?.destroy();
    const info = TipsRootHelp.getTipsRoot().addChild(new ShenBingSkillInfo());
    const { x, y } = anchor.localToGlobal({ x: 0, y: 0 });
    ShenBingSkillInfo.shown = info;
    // Keeps the note within the stage sideways: an anchor at x 50 would give -35, which becomes 0.
    info.pos(Math.max(0, Math.min(x + PLACE.x, stage.width - info.width)), y + PLACE.y);
    info.lb_name.text = TableMng.v_s('skillsys', skillId, 'name');
    info.lb_name.color = GameColor.getColor(TableMng.v_n('skillsys', skillId, 'pinzhi'));
    info.lb_attr.html = TableMng.v_s('skillsys', skillId, 'des');
    // The touch that opens it must not close it.
    clock.afterFrames(1, info, () => {
      for (const type of ENDS) stage.once(type, info, info.destroy);
    });
  }

  override destroy(): void {
    // One event ends the note, so the listeners for the other two must go with it.
    stage.offAllCaller(this);
    super.destroy();
  }
}
