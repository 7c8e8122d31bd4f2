import { TableMng } from '../../../../core/data/TableMng';
import { PBjingjie } from '../../../../state/scenes/PBjingjie';
import { JingJieHelp, JingJieTaskState } from './JingJieHelp';

/** What the present task asks for. */
export class JingJieTaskHelp {
  /** The person that the task sends the player to; 0 when there is nothing to do. */
  static getTarNpc(): number {
    if (JingJieHelp.getTaskStatus() === JingJieTaskState.finish) return 0;
    return TableMng.v_n('jingjrenwu', JingJieHelp.getTaskId(), 'renwnpc');
  }

  static toFinish(): void {
    PBjingjie.saveTaskPro(JingJieHelp.getTaskId());
  }
}
