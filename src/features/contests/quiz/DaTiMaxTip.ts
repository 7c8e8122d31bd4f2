import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { DaTiMaxTipUI } from './DaTiMax.ui';

/** The system of the palace exam; its row names the hour. */
const EXAM = 178;

/** The player has qualified for the palace exam. */
export class DaTiMaxTip extends UILayer<DaTiMaxTipUI> {
  private constructor(private readonly done: () => void) {
    super(DaTiMaxTipUI);
  }

  static create(done: () => void = () => {}): void {
    new DaTiMaxTip(done).open();
  }

  override init(): void {
    super.init();
    const hour = TableMng.v_s('open', EXAM, 'time').split('_')[1] ?? '';
    this.ui.lb_msg.html = GameUtil.format(Lang.v('dati', 'mag_tip_go'), hour);
    UIHelp.AddClick(this.ui.btn_ok, this, this.close, [], true);
  }

  override dispose(): void {
    super.dispose();
    this.done();
  }
}
