import { EventMng } from '../../../../core/data/registry/EventMng';
import { TableMng } from '../../../../core/data/TableMng';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { ReachTarget } from '../../../../framework/ReachTarget';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { buffText } from './buffs';
import { PBtoplight } from './PBtoplight';
import { TopLightSelectUI, TopLightSelectUnitUI } from './TopLightSelect.ui';

const STEP = 280;
/** The middle one is chosen at first. */
const FIRST_CHOICE = 1;

class TopLightSelectUnit extends TopLightSelectUnitUI {
  constructor(readonly buffId: number) {
    super();
    this.img_type.skin = `res/toplight/${TableMng.v_s('summit_ability', buffId, 'tipmc')}.png`;
    this.lb_text.text = buffText(buffId);
  }

  choose(on: boolean): void {
    this.img_chosen.visible = this.btn_choose.visible = on;
  }
}

/** After a stage the player takes one of the buffs offered; there is no way around it. */
export class TopLightSelect extends view(TopLightSelectUI) {
  override clickBlankUnClose = true;

  /** What a fight has promised may have been taken before the fight was over: after a lost line the server offers it anew. */
  static offer(): void {
    if (PBtoplight.msg_GC_3791?.wait.length) TopLightSelect.create();
    else ReachTarget.showNextOutFb();
  }

  override init(): void {
    super.init();
    const units = (PBtoplight.msg_GC_3791?.wait ?? []).map((id) => new TopLightSelectUnit(id));
    const choose = (chosen: number) => {
      for (const [index, unit] of units.entries()) unit.choose(index === chosen);
    };
    for (const [index, unit] of units.entries()) {
      this.ui.spr_units.addChild(unit).x = STEP * (index - 1);
      UIHelp.AddClick(unit.box_click, this, choose, [index]);
      UIHelp.AddClick(unit.btn_choose, this, this.take, [unit.buffId], true);
    }
    choose(Math.min(FIRST_CHOICE, units.length - 1));
  }

  override dispose(): void {
    if (!this.isdelete) {
      EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TopLightSelectDis);
    }
    super.dispose();
  }

  private take(buffId: number): void {
    PBtoplight.jcSelct(buffId);
    this.close();
  }
}
