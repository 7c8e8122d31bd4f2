/*
 * Opens a window that tells by how much the guards have grown, and closes it with its button. The
 * number goes from create through the constructor into the text that init sets.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { JiangHuPlusBuffUI } from './tips.ui';

/** The guards of all powers have become stronger. */
export class JiangHuPlusBuff extends UILayer<JiangHuPlusBuffUI> {
  constructor(private readonly percent: number) {
    super(JiangHuPlusBuffUI);
  }

  static create(percent: number): void {
    new JiangHuPlusBuff(percent).open();
  }

  override init(): void {
    super.init();
    // The number is passed on as it came, without rounding.
    this.ui.lb_msg.html = JiangHuPlusHelp.getLangStr('tip_7', this.percent);
    UIHelp.AddClick(this.ui.btn_ok, this, this.close, [], true);
  }
}
