/*
 * Pops up a single skill and closes on a click on `btn_box`. The constructor is private, so
 * `create` is the way in; the skill is kept until `init` draws it.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { YJPlusUpTipUI } from './cultivation.ui';
import { showSkill } from './showSkill';

/** The reinforcement has learned a skill. */
export class YJPlusUpTip extends UILayer<YJPlusUpTipUI> {
  private constructor(private readonly skill: number) {
    super(YJPlusUpTipUI);
  }

  static create(skill: number): void {
    new YJPlusUpTip(skill).open();
  }

  override init(): void {
    super.init();
    showSkill(this.ui, this.skill);
    UIHelp.AddClick(this.ui.btn_box, this, this.close);
  }
}
