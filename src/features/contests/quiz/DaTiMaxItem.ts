import { TableMng } from '../../../core/data/TableMng';
import { UIHelp } from '../../../framework/UIHelp';
import { PBdati, QuizState } from '../../../state/quiz/PBdati';
import { DaTiMaxItemUI } from './DaTiMax.ui';

export interface ExamOption {
  readonly key: number;
  /** The mark of the right answer; it shows when the time is up. */
  readonly isRight: boolean;
}

/** An option of the palace exam; the player may change his mind until the time is up. */
export class DaTiMaxItem extends DaTiMaxItemUI {
  private keyId = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => {
      if (PBdati.state === QuizState.answering) PBdati.reqMaxKey(this.keyId);
    });
  }

  refreshData({ key, isRight }: ExamOption): void {
    this.keyId = key;
    this.lb_msg.text = TableMng.v_s('palacekey', key, 'right');
    this.img_bg.visible = key === PBdati.maxKey;
    this.img_status.visible = isRight && PBdati.state >= QuizState.revealed;
  }
}
