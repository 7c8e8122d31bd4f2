import { TableMng } from '../../../../core/data/TableMng';
import { Unanswered } from '../../../../core/net/Unanswered';
import { PBjingjie } from '../../../../state/scenes/PBjingjie';
import { JingJieHelp, JingJieTaskState } from './JingJieHelp';

/** What the present task asks for. */
export class JingJieTaskHelp {
  /** The task whose story is told, or was told last. On a slow line the next one may have come meanwhile. */
  static told = 0;

  /** The person that the task sends the player to; 0 when there is nothing to do, or the server still counts it. */
  static getTarNpc(): number {
    const renWuId = JingJieHelp.getTaskId();
    if (JingJieHelp.getTaskStatus() === JingJieTaskState.finish || Unanswered.has(5582, { renWuId })) return 0;
    return TableMng.v_n('jingjrenwu', renWuId, 'renwnpc');
  }

  static toFinish(): void {
    PBjingjie.saveTaskPro(JingJieTaskHelp.told);
  }
}
