/*
 * Shows the spirit levels that are active or open to cultivation, each with its slots, and below
 * them either the activation button or what the next level asks for. `update` reads the state
 * afresh through the helpers and fills nested lists, from window to level to slot. Touching a slot
 * opens its own window or names the slots that must come first. Activation only sends a request;
 * message 4052 then scrolls to the last level and opens the announcement.
 */
import { say } from '../../../../../core/data/registry/prompts';
import { TableMng } from '../../../../../core/data/TableMng';
import { UIHelp } from '../../../../../framework/UIHelp';
import { view } from '../../../../../framework/view';
import { PBpet } from '../../../../../state/cultivation/PBpet';
import { tellRules } from '../../../../../ui/widgets/tellRules';
import { getcurPetid, getPetSkinID } from '../petGrowth';
import { PetLingZhiUI, PetLZItemViewUI, PetLZXiuLianItemUI } from './PetLingZhi.ui';
import {
  calIsJiHuo,
  calIsLingzhiOpen,
  calIsUnLockC,
  canCultivate,
  getIdArrByKwId,
  getJieIdData,
  getLastKongDataByLzId,
  getXiuLianData,
  nodesReached,
  premisesOf,
} from './PetLingZhiHelp';
import { PetLZUnlockShow } from './PetLZUnlockShow';
import { PetLZXiuLianSys } from './PetLZXiuLianSys';
import { slotNames, spiritText } from './spiritTexts';

const RULES = 77;

class PetLZXiuLianItem extends PetLZXiuLianItemUI {
  refreshData(slot: number): void {
    const isOpen = calIsUnLockC(slot);
    this.img_icon.skin = `res/pet/petlingzhi/xlIcon/${TableMng.v_s('cwexercise', slot, 'icon')}.png`;
    this.img_icon.gray = !isOpen;
    this.lb_msg.text = TableMng.v_s('cwexercise', slot, 'name');
    this.sp.visible = isOpen;
    // Three of four nodes show as 75%. Slots of an active level show 100%, because `nodesReached`
    // counts all their nodes as reached.
    this.lb_num.text = `${(nodesReached(slot) / getIdArrByKwId(slot).length) * 100}%`;
    this.img_red.visible = canCultivate(slot);
    UIHelp.AddClick(this.img_icon, this, () => {
      // The lock state is the one from when the row was filled, not from the moment of the touch.
      if (isOpen) PetLZXiuLianSys.create(slot);
      else say(spiritText('kwTips', slotNames(premisesOf(slot))));
    });
  }
}

class PetLZItemView extends PetLZItemViewUI {
  refreshData(level: number): void {
    this.lb_name.text = TableMng.v_s('cwgnosis', level, 'name');
    UIHelp.fillList(this.list_item, PetLZXiuLianItem, getXiuLianData(level));
  }
}

/** The pet's spirit: its levels and their slots. */
export class PetLingZhi extends view(PetLingZhiUI) {
  override init(): void {
    super.init();
    this.hear(4052, () => {
      this.ui.list_item.scrollTo(getJieIdData().length - 1);
      PetLZUnlockShow.create();
    });
    UIHelp.AddClick(this.ui.btn_peiyang, this, this.activate, [], true);
    tellRules(this.ui.btn_sm, RULES);
    this.shows(() => this.update());
    this.ui.list_item.scrollTo(getJieIdData().length - 1);
  }

  private update(): void {
    const { ui } = this;
    const { boo, openId, unlock } = calIsLingzhiOpen();
    // Without a skin the id is 0, and the face comes from the pet's base model.
    const face = getPetSkinID() || TableMng.v_n('cwbase', getcurPetid(), 'model');
    UIHelp.fillList(ui.list_item, PetLZItemView, getJieIdData());
    ui.img_icon.skin = `res/icon/head/round/${face}.png`;
    ui.msgSp.visible = boo;
    ui.tipsSp.visible = !boo;
    if (boo) {
      ui.lb_tips.text = TableMng.v_s('cwgnosis', openId, 'iconName');
      ui.lb_msg.html = TableMng.v_s('cwgnosis', openId, 'des');
      // The gray button still has its handler: `activate` checks again and, if slots are missing,
      // names the ones that the level requires.
      ui.btn_peiyang.gray = !calIsJiHuo();
      ui.img_red.visible = calIsJiHuo();
      return;
    }
    // No level can be cultivated here. An `unlock` above 0 means that the pet's stage is too low
    // for the next level, which is `openId + 1` because `openId` is then the highest active one.
    // With 0 there is no further level.
    ui.lb_nextTips.color = unlock > 0 ? '#a62e24' : '#27693c';
    ui.lb_nextTips.text =
      unlock > 0
        ? spiritText('nextTips1', unlock, TableMng.v_s('cwgnosis', openId + 1, 'name'))
        : spiritText('nextTips2');
  }

  private activate(): void {
    if (calIsJiHuo()) PBpet.reqJiHuoLZ(getcurPetid());
    else say(spiritText('jhTips', slotNames(getLastKongDataByLzId())));
  }
}
